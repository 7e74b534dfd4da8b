import {expect, test} from 'vitest';
import {addRun, readRun} from '@/records/runStore';
import type {ResultDetailParams} from '../detailParams';
import {replaceHeartRate} from '../heartRateActions';
import {kilometreRows, reachedOf} from './kilometreRows';

const times = [370, 0, 970, 1270, 1570, 1599];
const race: ResultDetailParams = {
  from: 'RESULT_LIST',
  kbn: 'race',
  date: '2026-05-01',
  startTimeMilliSecond: Date.parse('2026-05-01T09:00:00+08:00'),
  distance: 5.0975,
  distanceName: '短马',
  curK: 6,
  paceList: times.map((realSecond, index) => ({
    Nk: Math.min(index + 1, 5.0975),
    name: index < 5 ? `${index + 1}Km` : '半马',
    planTime: `${5 * (index + 1)}:00`,
    realSecond,
    realTime: realSecond ? `${Math.floor(realSecond / 60)}:10` : '',
    delay: realSecond ? '1:10' : '',
    delayFlag: realSecond ? '慢 ' : '',
  })),
};

test('the first split counts from the gun, and one behind a missed sign covers both kilometres', () => {
  const rows = kilometreRows(race, false);
  expect(rows.map(({distance, split}) => [distance, split])).toEqual([
    ['1km', '6:10'],
    ['2km', ''],
    ['3km', '10:00'],
    ['4km', '5:00'],
    ['5km', '5:00'],
    ['短马', '0:29'],
  ]);
  expect(rows[1]).toMatchObject({planTime: '10:00', realTime: '', delay: ''});
  expect(kilometreRows(race, true).map(({distance}) => distance)).toEqual(['5km', '短马']);
});

test.each([
  [1, '1Km', '0 Km'],
  [6, '5Km', '5 Km'],
  [6, '半马', '半马'],
  [3, undefined, '0 Km'],
])('before sign %s, with %s behind, the time belongs to %s', (curK, name, expected) => {
  expect(reachedOf({...race, curK, last1k: {Nk: 0, name}})).toBe(expected);
});

test('another heart rate counts for the whole race, and leaves its kilometres alone', async () => {
  const {date, startTimeMilliSecond, paceList} = race;
  const times = {totalDistance: '5.1', totalSecond: 1599};
  const {key} = await addRun({kbn: 'race', date, startTimeMilliSecond, paceList, ...times});
  await replaceHeartRate(key, [0, 0, 150, 160, 170]);
  const stored = await readRun(key);
  expect(stored).toMatchObject({
    heartRateData: [0, 0, 150, 160, 170],
    heartRate_run: {count: 3, average: 160},
  });
  expect(stored?.paceList).toHaveLength(6);
  expect(stored?.zoneCountRun?.reduce((sum, seconds) => sum + seconds)).toBe(3);
  await replaceHeartRate(key, []);
  const cleared = await readRun(key);
  expect([cleared?.heartRate_run, cleared?.heartRateData, cleared?.paceList?.length]).toEqual([
    undefined,
    undefined,
    6,
  ]);
});
