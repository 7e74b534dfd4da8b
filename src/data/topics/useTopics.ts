/*
 * Holds a tab's articles and keeps screen, memory and store in step. Readings go through read,
 * which runs its steps in order and one reading at a time; take merges an answer into the held
 * page, shows it and stores it.
 */
import {useEffect, useRef, useState} from 'react';
import {type Answer, explain, hasFailed} from '@/cloud';
import {isWhole, pageOf, type TopicPage} from '@/cloud/clients/articles';
import {useCloud} from '@/cloud/useCloud';
import {showMessage} from '@/platform/message';
import {GetTopicList, SetTopicList} from '@/shell/LocalStore';
import type {TopicTab} from '@/types/tools';
import {isAtEnd, joinNewest, joinNext, readCache} from './joinPages';

/** The articles of a tab: those that are kept on the phone at once, then what is new. */
export function useTopics(tab: TopicTab) {
  const {classId, all, sort} = tab;
  const {articles} = useCloud();
  // Async steps outlive the render that started them, so they read the current page from this ref
  // and not from the state.
  const held = useRef<TopicPage>(pageOf([]));
  const [topics, setTopics] = useState(held.current.topics);
  const [isLoading, setIsLoading] = useState(true);
  const isBusy = useRef(false);

  function show(page: TopicPage) {
    held.current = page;
    setTopics(page.topics);
  }

  async function take(answer: Answer<TopicPage>, join: typeof joinNewest) {
    // A failed or empty answer leaves both the list and the store untouched.
    if (answer.is !== 'found' || answer.value.topics.length === 0) return;
    show(join(held.current, answer.value, tab));
    await SetTopicList(classId, JSON.stringify(held.current));
  }

  async function readNewest() {
    const answer = await articles.GetTopicListTop(classId, all, sort, held.current.max);
    // Without a network the articles on the phone do.
    if (hasFailed(answer) && answer.is !== 'unreachable') showMessage(explain(answer));
    await take(answer, joinNewest);
  }

  async function readNext() {
    if (isWhole(all) || isAtEnd(held.current, tab)) return;
    const {min, max} = held.current;
    await take(await articles.GetTopicListBottom(classId, all, sort, min, max), joinNext);
  }

  /** One reading at a time; what is asked for meanwhile is dropped. */
  async function read(...steps: (() => Promise<void>)[]) {
    // A ref and not state, so that a second call in the same render sees it at once.
    if (isBusy.current) return;
    isBusy.current = true;
    setIsLoading(true);
    for (const step of steps) await step();
    isBusy.current = false;
    setIsLoading(false);
  }

  useEffect(() => {
    const readKept = async () => show(readCache(await GetTopicList(classId)));
    // The order matters: the kept articles set the max that readNewest sends and joins to. A
    // failure to read them is swallowed, so the newest are still fetched.
    void read(() => readKept().catch(() => {}), readNewest);
  }, []);

  return {
    topics,
    isLoading,
    isWholeHeld: topics.length > 0 && isAtEnd(held.current, tab),
    // Both steps belong to one reading; as two calls the second would be dropped.
    refresh: () => void read(readNewest, readNext),
    readOn: () => void read(readNext),
  };
}
