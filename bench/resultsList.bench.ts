/*
 * Sets two tasks on a list of 5,000 runs against plain JSON work: loading the list against parsing
 * its text, and renaming a run against reading and writing the whole list. The list is stored
 * first, and the detail of the run to be renamed before the second comparison.
 */
import {test} from 'vitest';
import * as kv from '@/platform/kv';
import {changeRun, readList} from '@/records/runStore';
import {SetAllRunResult, SetRunDetail} from '@/shell/LocalStore';
import type {RunSummary} from '@/types/run';
import {compare} from './compare';

const LIST = 'STORAGE_KEY_ALL_RUN_1';
const FIRST = Date.UTC(2010, 0, 1, 12);
const rows = Array.from({length: 5000}, (_, i): RunSummary => {
  // Newest first: row 0 lies 5,000 days after `FIRST`, row 4999 one day after it.
  const startTimeMilliSecond = FIRST + (5000 - i) * 86_400_000;
  return {
    kbn: 'time',
    key: String(startTimeMilliSecond),
    date: new Date(startTimeMilliSecond).toISOString().slice(0, 10),
    startTimeMilliSecond,
    name: `上海市黄浦区中山东一路 ${i}`,
    totalDistance: (5 + (i % 200) / 10).toFixed(1),
    totalSecond: 1500 + i,
    totalTime: '25:00',
    averagePace: '5:00',
    gpsMode: true,
    heartRate_run: {total: 225_000, count: 1500, average: 150, max: 171},
    zoneCountRun: [0, 300, 900, 300, 0],
  };
});

test('a results list of 5,000 runs', async () => {
  await SetAllRunResult(rows);
  const text = (await kv.get(LIST)) ?? '';
  // Each field of each row is checked while it is read.
  await compare('loading 5,000 rows against parsing their text', 4, () => JSON.parse(text), readList, 31);

  // The oldest run, last in the list. `JSON.stringify` leaves out an undefined `key`, so the
  // detail is stored without one.
  await SetRunDetail(FIRST + 86_400_000, JSON.stringify({...rows[4999], key: undefined}));
  let count = 0;
  // The counter makes each name a new one, so every go really changes the run.
  const rename = () => changeRun(FIRST + 86_400_000, run => ({...run, name: `晨跑 ${count++}`}));
  // By hand: the app's own reader and writer would hide how slow they are.
  const rewrite = async () => {
    const list = JSON.parse((await kv.get(LIST)) ?? '');
    await kv.set([[LIST, JSON.stringify(list)]]);
  };
  await compare('renaming one of 5,000 runs against reading and writing the list', 2, rewrite, rename, 31);
});
