import {fits} from '@/records/formats/shapes';
import type {TopicTab, TopicTabs} from '@/types/tools';
import {type Answer, check, isList, map, none} from '../answer';
import type {Bmob} from '../bmob';
import type {OwnServer} from '../ownServer';
import {isNumber, lines} from '../shapes';

export type TopicRecord = {title: string; subTitle?: string; url?: string; sortNo: number};
/** Articles with the highest and the lowest of their numbers, by which the next ones are found. */
export type TopicPage = {max: number; min: number; topics: TopicRecord[]};

export type ArticleClient = {
  GetTabList(): Promise<Answer<TopicTabs>>;
  /** Articles of a tab beyond the number `max`. A tab whose `all` is 1 comes whole. */
  GetTopicListTop(classId: string, all: unknown, sort: string, max: number): Promise<Answer<TopicPage>>;
  /** The articles that come after those between `min` and `max`. */
  GetTopicListBottom(
    classId: string,
    all: unknown,
    sort: string,
    min: number,
    max: number,
  ): Promise<Answer<TopicPage>>;
};

const PAGE = 20;
const KEYS = 'title,subTitle,sortNo,url';

type Category = {className: string; classId: string; amount?: number; sortKbn?: string; all?: number};

const areCategories = (value: unknown): value is Category[] =>
  fits(value, [lines('className', 'classId', 'sortKbn')]);
const areTopics = (value: unknown): value is TopicRecord[] =>
  fits(value, [{...lines('title', 'subTitle', 'url'), sortNo: isNumber}]);

const toTabs = (categories: Category[]): TopicTabs => ({
  tabs: categories.map(
    ({className, classId, amount = 0, sortKbn = '', all}): TopicTab => ({
      name: className,
      classId,
      amount,
      sort: sortKbn,
      all,
      update: '',
    }),
  ),
});

function toPage(answer: Answer<unknown>): Answer<TopicPage> {
  return map(check(answer, areTopics), rows => {
    const topics = rows.map(({title, subTitle, url, sortNo}) => ({title, subTitle, url, sortNo}));
    const numbers = topics.map(({sortNo}) => sortNo);
    return {max: Math.max(0, ...numbers), min: Math.min(99_999, ...numbers), topics};
  });
}

export function bmobArticles(bmob: Bmob): ArticleClient {
  const orderOf = (sort: string) => (sort === 'desc' ? '-sortNo' : 'sortNo');
  const read = async (classId: string, all: unknown, sort: string, sortNo: object) =>
    toPage(
      await bmob.find(
        'topic',
        all === 1
          ? {order: orderOf(sort), where: {classId}}
          : {limit: PAGE, keys: KEYS, order: orderOf(sort), where: {classId, sortNo}},
      ),
    );
  return {
    GetTabList: async () =>
      map(
        check(await bmob.find('category', {order: 'sortNo', where: {sortNo: {$gt: 0}}}), areCategories),
        toTabs,
      ),
    GetTopicListTop: (classId, all, sort, max) => read(classId, all, sort, {$gt: max}),
    GetTopicListBottom: (classId, all, sort, min, max) =>
      read(classId, all, sort, sort === 'desc' ? {$lt: min} : {$gt: max}),
  };
}

export const ownArticles = (server: OwnServer): ArticleClient => ({
  GetTabList: async () => map(check(await server.get('/getCategoryList'), areCategories), toTabs),
  GetTopicListTop: async (classId, _all, sort) =>
    toPage(check(await server.get('/getTopicList', {classId, isDesc: sort === 'desc'}), isList)),
  GetTopicListBottom: async () => none,
});
