import type {TopicTab, TopicTabs} from '@/types/tools';
import {inJson, line, list, needed, number, or, record} from '../shapes';

/** The tabs of the articles, kept as a text. */
export const topicTabs = inJson(
  record<Partial<TopicTabs>>({
    tabs: list(
      record<TopicTab>({
        name: or(line, ''),
        classId: needed(line),
        amount: or(number, 0),
        update: or(line, ''),
        sort: or(line, ''),
        all: number,
      }),
    ),
  }),
);
