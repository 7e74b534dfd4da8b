/*
 * Checks how fetched events join those of before and how many are shown. A document is made from
 * its highest and lowest number, newest first.
 */
import {expect, test} from 'vitest';
import type {PlanDocument} from '@/types/catalog';
import {joinEvents, newestOf} from './events';

/** Events from one number down to another. */
const events = (max: number, min: number): PlanDocument => ({
  updateDate: '',
  max,
  min,
  plans: Array.from({length: max - min + 1}, (_, place) => ({day: '2024-05-10', no: max - place, plan: ''})),
});

// 11 follows directly on 10, so those two join. With 12 as the lowest, 11 is missing, and the
// older events are dropped.
test.each([
  ['that reach into each other', events(10, 5), events(12, 6), events(12, 5)],
  ['that touch', events(10, 5), events(17, 11), events(17, 5)],
  ['with one missing between them', events(10, 5), events(18, 12), events(18, 12)],
  ['that are all there', events(10, 5), events(10, 4), events(10, 4)],
])('events %s', (_, before, fetched, expected) => expect(joinEvents(before, fetched)).toEqual(expected));

test('six events are shown of a long document', () =>
  expect(newestOf(events(20, 8))).toMatchObject({max: 20, min: 15, plans: {length: 6}}));
