import {flag, line, list, needed, number, or, type Read, record} from '@/shell/shapes';
import type {TopicTab, TopicTabs} from '@/types/tools';
import {type Answer, map, none, readAs} from '../answer';
import type {Bmob} from '../bmob';
import type {OwnServer} from '../ownServer';

export type TopicRecord = {title: string; subTitle?: string; url?: string; sortNo: number};
/** Articles as they come, and as the phone keeps them. */
export const articles = list(
  record<TopicRecord>({title: needed(line), subTitle: line, url: line, sortNo: or(number, 0)}),
);
/** Articles with the highest and the lowest of their numbers, by which the next ones are found. */
export type TopicPage = {max: number; min: number; topics: TopicRecord[]};

/** The mark of tabs that are read whole comes as a number, a text or a flag. */
export const isWhole = (all: unknown): boolean => flag(all) === true;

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
const KEYS = 'title,subTitle,sortNo,url';

const categories = list(
  record({
    className: or(line, ''),
    classId: needed(line),
    amount: or(number, 0),
    sortKbn: or(line, ''),
    all: flag,
  }),
);

const toTabs = (read: Read<typeof categories>): TopicTabs => ({
  tabs: read.map(
    ({className, classId, amount, sortKbn, all}): TopicTab => ({
      name: className,
      classId,
      amount,
      sort: sortKbn,
      all: all ? 1 : 0,
      update: '',
    }),
  ),
});

export function pageOf(topics: TopicRecord[]): TopicPage {
  const numbers = topics.map(({sortNo}) => sortNo);
  return {max: Math.max(0, ...numbers), min: Math.min(99_999, ...numbers), topics};
}

function toPage(answer: Answer<unknown>): Answer<TopicPage> {
  return map(readAs(answer, articles), rows => {
    return pageOf(rows.map(({title, subTitle, url, sortNo}) => ({title, subTitle, url, sortNo})));
  });
}

export function bmobArticles(bmob: Bmob): ArticleClient {
  const read = async (classId: string, all: unknown, sort: string, sortNo: object) => {
    const query = {keys: KEYS, order: sort === 'desc' ? '-sortNo' : 'sortNo'};
    return toPage(
      isWhole(all)
        ? await bmob.findAll('topic', {...query, where: {classId, sortNo: {$gt: 0}}})
        : await bmob.find('topic', {...query, limit: PAGE, where: {classId, sortNo}}),
    );
  };

  return {
    GetTabList: async () =>
      map(
        readAs(await bmob.find('category', {order: 'sortNo', where: {sortNo: {$gt: 0}}}), categories),
        toTabs,
      ),
    GetTopicListTop: (classId, all, sort, max) => read(classId, all, sort, {$gt: max}),
    GetTopicListBottom: (classId, all, sort, min, max) =>
      read(classId, all, sort, sort === 'desc' ? {$lt: min} : {$gt: max}),
  };
}

export const ownArticles = (server: OwnServer): ArticleClient => ({
  GetTabList: async () => map(readAs(await server.getList('/getCategoryList'), categories), toTabs),
  GetTopicListTop: async (classId, _all, sort) =>
    toPage(await server.getList('/getTopicList', {classId, isDesc: sort === 'desc'})),
  GetTopicListBottom: async () => none,
});
