/*
 * Checks how one day is put into the runner's plan days. The pure function withPlanDay is tried
 * first for order and replacement; then putPlanDay is run against the key-value store, with saves
 * that overlap and with one that is refused. A list is compared as the last two digits of its
 * dates, newest first.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import * as kv from '@/platform/kv';
import {planDays} from '@/records/lists';
import {GlobalState} from '@/shell/GlobalState';
import type {PlanDay} from '@/types/plan';
import {putPlanDay, withPlanDay} from './planDays';

vi.mock('../platform/message', () => ({showMessage: vi.fn()}));

const KEY = 'STORAGE_KEY_MY_WEEK_PLAN_LIST_1_';
const planDay = (day: string, name = ''): PlanDay => ({day, name, kind: '放松跑', point: false, kbn: 'time'});
const dates = (days: readonly PlanDay[]) => days.map(({day}) => day.slice(-2)).join(' ');

test.each([
  ['the first of all', '', '2024-05-03', '03'],
  ['newer than all', '2024-05-02 2024-05-01', '2024-05-03', '03 02 01'],
  ['between two', '2024-05-03 2024-05-01', '2024-05-02', '03 02 01'],
  ['older than all', '2024-05-03 2024-05-02', '2024-05-01', '03 02 01'],
  ['in the place of another plan', '2024-05-03 2024-05-02 2024-05-01', '2024-05-02', '03 02 01'],
])('a plan day goes to its place: %s', (_, before, added, expected) => {
  // Splitting an empty string gives one empty entry; the filter removes it, so the first case
  // really starts from an empty list.
  const days = withPlanDay(
    before
      .split(' ')
      .filter(Boolean)
      .map(day => planDay(day)),
    planDay(added, 'new'),
  );
  expect(dates(days)).toBe(expected);
  // When a date is taken, the dates look the same before and after; only the name shows that the
  // new plan stands there.
  expect(days.filter(({name}) => name === 'new')).toHaveLength(1);
});

beforeEach(() => {
  vi.restoreAllMocks();
  GlobalState.storageMyWeekPlanJson = [];
});

test('days that are saved at the same time, before the list was read, are all kept', async () => {
  await kv.set([[KEY, JSON.stringify([planDay('2024-05-01')])]]);
  await planDays.load();
  // Neither save waits for the other. If both started from the same old list, the later write
  // would lose the day of the earlier one.
  const codes = await Promise.all([putPlanDay(planDay('2024-05-03')), putPlanDay(planDay('2024-05-02'))]);
  expect(codes).toEqual([0, 0]);
  expect(dates(GlobalState.storageMyWeekPlanJson)).toBe('03 02 01');
  expect(dates(JSON.parse((await kv.get(KEY)) ?? ''))).toBe('03 02 01');
});

test('what the store refuses is not shown as a plan', async () => {
  await putPlanDay(planDay('2024-05-01'));
  vi.spyOn(kv, 'set').mockRejectedValueOnce(new Error('database or disk is full'));
  expect(await putPlanDay(planDay('2024-05-09'))).toBe(-3);
  // Only the refused day is looked for, so the check does not depend on which days are there
  // already.
  expect(dates(GlobalState.storageMyWeekPlanJson)).not.toContain('09');
});
