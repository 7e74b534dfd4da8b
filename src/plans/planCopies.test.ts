/*
 * Checks the way of plan days from a shown week or month to other dates and into the runner's
 * list. Copies are made first, without touching the list; copyToMyPlans then merges and stores
 * them, and deletePlanDays removes a range. The list lives both in the store and in GlobalState,
 * so the tests seed and inspect both.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import * as kv from '@/platform/kv';
import {showMessage} from '@/platform/message';
import {GlobalState} from '@/shell/GlobalState';
import type {EventRecord} from '@/types/catalog';
import type {PlanDay} from '@/types/plan';
import {copyToMyPlans, deletePlanDays, monthCopies, weekCopies} from './planCopies';
import {changePlan2Week, groupWeeks} from './planWeeks';

vi.mock('../platform/message', () => ({showMessage: vi.fn()}));

const plan = (day: string, name = day): PlanDay => ({
  day,
  name,
  kind: '放松跑',
  point: false,
  kbn: 'free',
  plan: [],
});
const dates = (days: readonly PlanDay[]) => days.map(({day}) => day.slice(5)).join(' ');

// The recorded messages must be emptied, or an OK from one test would break the check for its
// absence in another. Mocks are restored before the store is written, so that this write reaches
// the real kv.set.
beforeEach(async () => {
  vi.clearAllMocks();
  vi.restoreAllMocks();
  await kv.set([['STORAGE_KEY_MY_WEEK_PLAN_LIST_1_', '[]']]);
  GlobalState.storageMyWeekPlanJson = [];
});

// The distance counts from the Monday of the week, not from its first planned day. Monday 6 May
// goes to 30 May, so Tuesday the 7th lands on the 31st and Sunday the 12th on 5 June.
test('a week keeps its distances from whatever day it is moved to, and rest days take nobody’s place', () => {
  const [week] = changePlan2Week([plan('2024-05-12'), plan('2024-05-07')], '2024-05-08');
  expect(dates(weekCopies(week.dayList, '2024-05-30'))).toBe('05-31 06-05');
});

test('a day without a midnight is a day like others', () => {
  vi.stubEnv('TZ', 'Africa/Cairo');
  // Proves that the time zone took effect: clocks in Cairo jump from midnight to one o'clock on
  // this date.
  expect(new Date(2025, 3, 25).getHours()).toBe(1);
  const [week] = changePlan2Week([plan('2025-05-12'), plan('2025-05-18')], '2025-05-12');
  expect(dates(weekCopies(week.dayList, '2025-04-25'))).toBe('04-25 05-01');
  vi.unstubAllEnvs();
});

test('of an event its workout is copied, not its times and its teams', () => {
  const event: EventRecord = {
    day: '2024-05-07',
    kind: '间歇跑',
    no: 7,
    startTime: '2024-05-07 19:00:00',
    teamList: [],
    memo: '一起跑',
    plan: {paceMode: 'MARATHON', planList: [{count: 1, distance: 400}]},
  };
  // The six other slots hold rest days of the kind 黑练日, which weekCopies drops, so the event is
  // the only copy. It is a Tuesday, hence one day after the given Monday.
  const [copy] = weekCopies(groupWeeks([event])[0].dayList, '2024-06-03');
  expect(copy).toMatchObject({day: '2024-06-04', kbn: 'ziz', memo: '一起跑', plan: {paceMode: 'MARATHON'}});
  expect(Object.keys(copy)).not.toEqual(expect.arrayContaining(['startTime']));
  expect(copy).not.toHaveProperty('no');
});

test('a month moves as a whole and takes the place of what was planned there', async () => {
  GlobalState.storageMyWeekPlanJson = [plan('2024-07-02', 'old'), plan('2024-06-20', 'stays')];
  await kv.set([['STORAGE_KEY_MY_WEEK_PLAN_LIST_1_', JSON.stringify(GlobalState.storageMyWeekPlanJson)]]);
  // From 1 May to 2 June is 32 days, so 31 May lands on 2 July, where it replaces "old". 1 June is
  // not of the month and is left out. Names keep the former dates and so tell where a copy came
  // from.
  const month = [plan('2024-06-01'), plan('2024-05-31'), plan('2024-05-01')];
  expect(await copyToMyPlans(monthCopies(month, '2024-05', '2024-06-02'))).toBe(true);
  const stored: PlanDay[] = JSON.parse((await kv.get('STORAGE_KEY_MY_WEEK_PLAN_LIST_1_')) ?? '');
  expect(stored.map(({day, name}) => `${day.slice(5)} ${name}`)).toEqual([
    '07-02 2024-05-31',
    '06-20 stays',
    '06-02 2024-05-01',
  ]);
  expect(showMessage).toHaveBeenCalledWith('\r\nOK\n');
  await deletePlanDays('2024-06-01', '2024-06-30');
  expect(dates(GlobalState.storageMyWeekPlanJson)).toBe('07-02');
});

test('nothing is called copied that the store refused', async () => {
  vi.spyOn(kv, 'set').mockRejectedValueOnce(new Error('disk full'));
  expect(await copyToMyPlans([plan('2024-05-07')])).toBe(false);
  // Only the OK is ruled out, since a failed save may show a message of its own.
  expect(showMessage).not.toHaveBeenCalledWith('\r\nOK\n');
  expect(GlobalState.storageMyWeekPlanJson).toEqual([]);
});
