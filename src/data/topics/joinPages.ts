import {articles, isWhole, pageOf, type TopicPage} from '@/cloud/clients/articles';
import {inJson, record} from '@/shell/shapes';
import type {TopicTab} from '@/types/tools';

/*
 * A tab shows its articles by their numbers, the newest first ("desc") or last ("asc"). What is held has no gap that the
 * next request would skip.
 */

type Order = Pick<TopicTab, 'sort' | 'all'>;

/** Joins the newest articles to those held. When others must lie between them, only the new ones stay. */
export function joinNewest(held: TopicPage, page: TopicPage, {sort, all}: Order): TopicPage {
  const isDesc = sort === 'desc';
  // With the oldest first a page begins where the held articles end, whatever numbers are left out.
  const joins = !isWhole(all) && (!isDesc || held.max >= page.min - 1);
  if (!joins) return page;
  const older = held.topics.filter(({sortNo}) => sortNo < page.min);
  return pageOf(isDesc ? [...page.topics, ...older] : [...older, ...page.topics]);
}

/** Puts the articles that follow those held behind them. */
export function joinNext(held: TopicPage, page: TopicPage, {sort}: Order): TopicPage {
  const next = page.topics.filter(({sortNo}) => (sort === 'desc' ? sortNo < held.min : sortNo > held.max));
  return pageOf([...held.topics, ...next]);
}

/** Whether the articles held reach down to the oldest one. */
export const isAtEnd = ({min}: TopicPage, {sort}: Order) => sort === 'desc' && min === 1;

const cache = inJson(record({topics: articles}));
export const readCache = (text: string): TopicPage => pageOf(cache(text)?.topics ?? []);
