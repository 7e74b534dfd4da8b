import {beforeEach, describe, expect, test} from 'vitest';
import * as kv from '@/platform/kv';
import {GlobalState} from '@/shell/GlobalState';
import type {RunDetail} from '@/types/run';
import {addRun, readList, readRun} from '.';
import {saveDetail2LocalResult} from './importRun';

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

describe('a run from a file', () => {
  test('is there already when one starts within a minute, and may bring its shoe', async () => {
    await addRun(run);
    const file = {...run, startTimeMilliSecond: start + 60_000, shoeName: '红鞋'};
    expect(await saveDetail2LocalResult(file)).toBe(1);
    expect(await saveDetail2LocalResult({...file, shoeName: '蓝鞋'})).toBe(1);
    expect(await readRun(start)).toMatchObject({shoeName: '红鞋', name: '跑步'});
    expect(GlobalState.storageMyShoeJson).toMatchObject([{name: '红鞋', meter: 10_000, count: 1}]);
    expect(await saveDetail2LocalResult({...run, startTimeMilliSecond: start + 60_001})).toBe(0);
  });

  test('and its false start are two runs, whichever comes first', async () => {
    const falseStart = {...run, totalDistance: '0.1', totalSecond: 30};
    const runs = [falseStart, {...run, startTimeMilliSecond: start + 45_000}];
    for (const files of [runs, [...runs].reverse()]) {
      await kv.remove(await kv.keys());
      for (const file of files) expect(await saveDetail2LocalResult(file)).toBe(0);
      for (const file of files) expect(await saveDetail2LocalResult(file)).toBe(1);
    }
  });

  test('without a start time is there already when it agrees in all that the list shows', async () => {
    const untimed = {...run, startTimeMilliSecond: null};
    expect(await saveDetail2LocalResult(untimed)).toBe(0);
    expect(await saveDetail2LocalResult({...untimed, totalDistance: '10'})).toBe(1);
    expect(await saveDetail2LocalResult({...untimed, totalSecond: 3001})).toBe(0);
    expect(await saveDetail2LocalResult({...untimed, kbn: 'hand-time'})).toBe(0);
    expect((await readList()).map(row => row.key)).toEqual(['2024-05-012', '2024-05-011', '2024-05-010']);
  });

  test('without a start time keeps its day when it is added up', async () => {
    const resultList = [{realDistanceGPS: 1000, realRunSecond: 300}];
    const added = {kbn: 'time', date: '2020-02-03', gpsMode: true, distance: 1000, resultList} as const;
    expect(await saveDetail2LocalResult({...added, resultList})).toBe(0);
    expect(await readList()).toMatchObject([{date: '2020-02-03', totalDistance: '1.0'}]);
  });

  test('that nobody has added up gets its totals', async () => {
    const recorded: RunDetail = {
      kbn: 'free',
      date: '2024-05-01',
      startTimeMilliSecond: start,
      comment: '顺风',
      resultList: [{realDistance: 6000, realRunSecond: 1800, realRestSecond: 0}],
    };
    expect(await saveDetail2LocalResult(recorded)).toBe(0);
    const totals = {name: 'FreeStyle 节奏跑', totalDistance: '6.0', totalTime: '30:00', averagePace: '5:00'};
    expect(await readRun(start)).toMatchObject({...totals, comment: '顺风'});
  });
});
