import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {openCloudClient} from '@/cloud';
import {sender} from '@/cloud/request';
import {takeStamp} from '@/cloud/stamp';
import {standInCloud} from '@/cloud/testCloud';
import * as kv from '@/platform/kv';
import {GlobalState} from '@/shell/GlobalState';
import {GetPlanList, GetPlanTabs, SetPLanList, SetPlanTabs} from '@/shell/LocalStore';
import {changeSettings} from '@/shell/settings';
import {movedPlan} from './movePlan';
import {haveChanged, refreshTabs} from './tabs';

vi.mock('../../platform/message', () => ({showMessage: vi.fn()}));

const days = ['2024-03-04', '2024-03-06', '2024-03-10'].map(day => ({day, plan: {planList: []}}));
const dates = (moved: typeof days | undefined) => moved?.map(({day}) => day.slice(5));

test.each<[string, 'startDate' | 'raceDate', string, string[] | undefined]>([
  ['to its first day', 'startDate', '2024-05-10', ['05-10', '05-12', '05-16']],
  ['to the race tomorrow', 'raceDate', '2024-05-02', ['04-26', '04-28', '05-02']],
  ['to a race of today', 'raceDate', '2024-05-01', undefined],
  ['to no date', 'startDate', '', undefined],
])('a plan moves %s', (_, anchor, date, expected) =>
  expect(dates(movedPlan(days, anchor, date, '2024-05-01') as typeof days)).toEqual(expected),
);

test('a row without a date stays as it is, and the others move all the same', () => {
  const rows = [{day: '', plan: {planList: []}}, ...days, {day: '待定', plan: {planList: []}}];
  const moved = movedPlan(rows, 'raceDate', '2024-05-02', '2024-05-01');
  expect(moved?.map(({day}) => day)).toEqual(['', '2024-04-26', '2024-04-28', '2024-05-02', '待定']);
});

const cloud = openCloudClient(sender());
const summary = (id: string, sortNo: number) => ({id, name: id, isStridon: false, sortNo});

beforeEach(async () => {
  await SetPlanTabs(false, [{planId: 'half', isReStart: true}, {planId: 'gone'}]);
  await SetPLanList('gone', days);
});
afterEach(() => vi.restoreAllMocks());

test('new tabs keep the dates that were set here, and plans that are gone take their days along', async () => {
  standInCloud({zizPlanSummary: [summary('full', 1), summary('half', 2)]});
  const tabs = await refreshTabs(cloud, false);
  expect(tabs).toMatchObject([
    {planId: 'full', isReStart: false},
    {planId: 'half', isReStart: true},
  ]);
  expect(await GetPlanTabs(false)).toEqual(tabs);
  expect(await GetPlanList('gone')).toEqual([]);
});

test('without an answer, and when the store refuses, all stays as it was', async () => {
  standInCloud({});
  expect(await refreshTabs(cloud, false)).toBeUndefined();
  standInCloud({zizPlanSummary: [summary('full', 1)]});
  vi.spyOn(kv, 'set').mockRejectedValueOnce(new Error('disk full'));
  expect(await refreshTabs(cloud, false)).toBeUndefined();
  expect(await GetPlanTabs(false)).toHaveLength(2);
  expect(await GetPlanList('gone')).toHaveLength(3);
});

test('the greater stamp counts, so that an iPhone doesn’t refresh for ever', async () => {
  standInCloud({app: [{os: 'android', version: '6', zizTabUpdateDate: '2024-05-01'}]});
  changeSettings({zizTabUpdateDate: '2024-04-01'});
  GlobalState.zizTabUpdateDate = '2024-05-02';
  expect(haveChanged()).toBe(true);
  await takeStamp(cloud, 'zizTabUpdateDate');
  expect(haveChanged()).toBe(false);
  expect(GlobalState.config.zizTabUpdateDate).toBe('2024-05-02');
});
