import {beforeEach, describe, expect, test} from 'vitest';
import * as kv from '@/platform/kv';
import {GlobalState} from '@/shell/GlobalState';
import type {RunDetail, RunSummary, Shoe} from '@/types/run';
import {changeShoe, mergeServerShoes, reCreateShoe} from '../shoes/shoeList';
import {getKeyType} from '../storedForm/keys';
import {getSummaryResult} from '../storedForm/summary';
import {addRun, changeShoes, readList, readRun, removeRun} from '.';
import {checkStartTime, checkStartTime_10min, deleteResultFilePath} from './upkeep';

beforeEach(async () => {
  await kv.remove(await kv.keys());
  Object.assign(GlobalState.config, {storage_key_all_run: undefined, iUnique: 0});
  GlobalState.storageMyShoeJson = [];
});

const start = new Date(2024, 4, 1, 12).getTime();
const run: RunDetail = {
  kbn: 'time',
  date: '2024-05-01',
  startTimeMilliSecond: start,
  name: '跑步',
  totalDistance: '10.0',
  totalSecond: 3000,
};

test.each([
  ['STRIDON_KEY_PLAN_LIST_1', 'ZIZ PLAN'],
  ['STORAGE_KEY_PLAN_STRIDON_TAB_1', 'Stridon tab'],
  ['STORAGE_KEY_ALL_RUN_re_3', 'RUN result'],
  ['STORAGE_KEY_PROCESS_1_fixes_1', 'run PROCESS'],
  ['1714564800000', 'run'],
  ['2020-07-123', 'run'],
  ['1714564800000_damaged_1', 'none!!!'],
  ['abc', 'none!!!'],
  ['-', 'none!!!'],
])('the document under %s is "%s"', (key, type) => {
  expect(getKeyType(key)).toBe(type);
});

test('a start time is taken to the millisecond, or to the minute', () => {
  const list: RunSummary[] = [{kbn: 'time', date: '2024-05-01'}, run];
  expect([start, start + 1, null].map(time => checkStartTime(list, time))).toEqual([false, true, true]);
  expect(checkStartTime_10min(list, start - 60_000)).toEqual({key: start, same: true});
  expect(checkStartTime_10min(list, start + 60_001)).toEqual({key: null, same: false});
  expect(checkStartTime_10min(list, null)).toEqual({key: null, same: false});
});

test('a run forgets its file', async () => {
  await addRun({...run, filePath: '2024/run.gpx'});
  await addRun({...run, startTimeMilliSecond: start + 90_000});
  expect(await deleteResultFilePath()).toEqual({count: 1, failed: 0});
  expect(await readRun(start)).toEqual(run);
});

test('a row takes the highest heart rate of the whole run, and cadence from the laps that have one', () => {
  const lap = {realDistanceGPS: 1000, realRunSecond: 300};
  const row = getSummaryResult({
    ...run,
    heartRate_run: {total: 300, count: 2, max: '---'},
    heartRate_rest: {total: 100, count: 1, max: 171},
    maxHRList: [{val: 165, sec: 1}],
    resultList: [{...lap, cadence: 90}, lap],
    colorNameE: 'Volt',
  });
  expect(row).toMatchObject({cadence: 180, stepLength: 1.11, heartRate_run: {max: 171}});
  expect(row.colorNameE).toBeUndefined();
  expect(getSummaryResult({...run, totalSecond: 0}).totalDistance).toBe(0);
  expect(getSummaryResult({...run, totalSecond: undefined, totalTime: '50:00'}).totalSecond).toBe(3000);
  expect(getSummaryResult({...run, startTimeMilliSecond: null}, 7).key).toBe('2024-05-017');
});

describe('shoes', () => {
  const shoe = (id: number, more: Partial<Shoe> = {}): Shoe => ({
    id,
    name: `鞋${id}`,
    meter: 0,
    second: 0,
    count: 0,
    minDate: '',
    maxDate: '',
    maxDis: '',
    maxSec: '',
    ...more,
  });
  const totals = () =>
    Object.fromEntries(
      GlobalState.storageMyShoeJson.map(({name, meter, second, count}) => [name, [meter, second, count]]),
    );

  test('gain and lose their runs', async () => {
    await changeShoes(() => [shoe(1), shoe(2)]);
    await addRun({...run, shoeId: 1});
    await addRun({
      ...run,
      startTimeMilliSecond: start + 90_000,
      totalDistance: '5.0',
      totalSecond: 1500,
      shoeId: '1',
    });
    expect(totals()).toEqual({鞋1: [15_000, 4500, 2], 鞋2: [0, 0, 0]});

    expect(await changeShoe(start, 2, '鞋2')).toMatchObject({code: 0});
    expect(await changeShoe(start, 2, '鞋2')).toMatchObject({code: 1});
    expect(totals()).toEqual({鞋1: [5000, 1500, 1], 鞋2: [10_000, 3000, 1]});
    expect(GlobalState.storageMyShoeJson.map(({maxDis, minDate}) => [maxDis, minDate])).toEqual([
      [10_000, '2024-05-01'],
      [5000, '2024-05-01'],
    ]);

    expect(await changeShoe(start, '', '')).toMatchObject({code: 0});
    expect(await readRun(start)).toEqual(run);
    await removeRun(start + 90_000);
    expect(totals()).toEqual({鞋1: [0, 0, 0], 鞋2: [0, 0, 0]});
    expect((await readList()).map(row => row.shoeId)).toEqual([undefined]);
  });

  test('are added up anew from their start and the stored runs', async () => {
    await kv.set([[String(start), JSON.stringify({...run, shoeName: '红鞋'})]]);
    await kv.set([
      ['2024-05-029', JSON.stringify({...run, startTimeMilliSecond: null, date: '2024-05-02', shoeId: 9})],
    ]);
    await changeShoes(() => [shoe(1, {meter: 77, initMeter: 500, initCount: 2, name: ''})]);
    expect(await reCreateShoe()).toBe(0);
    expect(totals()).toEqual({未命名9: [10_000, 3000, 1], 红鞋: [10_000, 3000, 1], 未命名1: [500, 0, 2]});
    const red = GlobalState.storageMyShoeJson.find(({name}) => name === '红鞋');
    expect((await readRun(start))?.shoeId).toBe(red?.id);
  });

  test('of a backup are added when they are new, without a picture that lies elsewhere', async () => {
    await changeShoes(() => [shoe(1, {meter: 100, lastUse: 5})]);
    const shoeList = [
      shoe(1),
      shoe(2, {lastUse: 9, imageName: '../../store.db'}),
      shoe(3, {imageName: '3.jpg'}),
    ];
    expect(await mergeServerShoes({kbn: 'plan', shoeList})).toBe(-1);
    expect(await mergeServerShoes({kbn: 'shoe', shoeList})).toBe(0);
    const merged = GlobalState.storageMyShoeJson.map(({id, meter, imageName}) => [id, meter, imageName]);
    expect(merged).toEqual([
      [2, 0, undefined],
      [1, 100, undefined],
      [3, 0, '3.jpg'],
    ]);
  });
});
