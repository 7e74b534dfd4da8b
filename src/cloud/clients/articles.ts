import {fits} from '@/records/formats/shapes';
import type {TopicTab, TopicTabs} from '@/types/tools';
import {type Answer, check, found, isList, map, none} from '../answer';
import type {Bmob} from '../bmob';
import type {OwnServer} from '../ownServer';
import {isNumber, lines} from '../shapes';

export type TopicRecord = {title: string; subTitle?: string; url?: string; sortNo: number};
/** Articles with the highest and the lowest of their numbers, by which the next ones are found. */
export type TopicPage = {max: number; min: number; topics: TopicRecord[]};

/** The mark of tabs that are read whole comes as a number, a text or a flag. */
export const isWhole = (all: unknown): boolean => all === 1 || all === '1' || all === true;

export type ArticleClient = {
  GetTabList(): Promise<Answer<TopicTabs>>;
  /** Articles of a tab beyond the number `max`, or the whole tab when `all` says so. */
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
const FULL_PAGE = 100;
const KEYS = 'title,subTitle,sortNo,url';

type Category = {className: string; classId: string; amount?: number; sortKbn?: string; all?: unknown};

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
      all: isWhole(all) ? 1 : 0,
      update: '',
    }),
  ),
});

export function pageOf(topics: TopicRecord[]): TopicPage {
  const numbers = topics.map(({sortNo}) => sortNo);
  return {max: Math.max(0, ...numbers), min: Math.min(99_999, ...numbers), topics};
}

function toPage(answer: Answer<unknown>): Answer<TopicPage> {
  return map(check(answer, areTopics), rows => {
    return pageOf(rows.map(({title, subTitle, url, sortNo}) => ({title, subTitle, url, sortNo})));
  });
}

export function bmobArticles(bmob: Bmob): ArticleClient {
  const orderOf = (sort: string) => (sort === 'desc' ? '-sortNo' : 'sortNo');
  const readPage = async (classId: string, sort: string, sortNo: object, limit = PAGE) =>
    toPage(await bmob.find('topic', {limit, keys: KEYS, order: orderOf(sort), where: {classId, sortNo}}));

  /** The cloud gives no more than a full page at a time. */
  async function readAll(
    classId: string,
    sort: string,
    before: TopicRecord[] = [],
  ): Promise<Answer<TopicPage>> {
    const last = before.at(-1)?.sortNo;
    const beyond = last === undefined ? {$gt: 0} : sort === 'desc' ? {$lt: last} : {$gt: last};
    const page = await readPage(classId, sort, beyond, FULL_PAGE);
    if (page.is !== 'found') return page;
    const topics = [...before, ...page.value.topics];
    return page.value.topics.length < FULL_PAGE ? found(pageOf(topics)) : readAll(classId, sort, topics);
  }
  const read = (classId: string, all: unknown, sort: string, sortNo: object) =>
    isWhole(all) ? readAll(classId, sort) : readPage(classId, sort, sortNo);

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
