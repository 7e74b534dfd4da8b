import {expect, test} from 'vitest';
import type {Lap} from '@/types/run';
import {getFreeResult, getRaceResult, getTimeResult, getZizResult} from './ResultBuilder';

const startTimeMilliSecond = new Date(2024, 4, 1, 23, 59, 59).getTime();
const lap = (realDistance: number, realRunSecond: number, realRestSecond = 0): Lap => ({
  realDistance,
  realRunSecond,
  realRestSecond,
});
const row = {distance: 1000, pace: '5K'};

test.each([
  ['5 km without a rest', [lap(5000, 1500)], 1, ''],
  ['more than 5 km without a rest', [lap(6000, 1800)], 1, '节奏跑'],
  ['rests between two kinds of laps', [lap(1000, 240, 60), lap(400, 90)], 2, '间歇跑'],
  ['rests between laps of one kind', [lap(1000, 240, 60), lap(1000, 240)], 1, ''],
  ['20 km, rests or not', [lap(10_000, 3000, 60), lap(10_000, 3000)], 2, '耐力跑'],
])('%s has its word in the name', (_, resultList, rows, word) => {
  const input = {startTimeMilliSecond, resultList, planList: Array(rows).fill(row)};
  expect(getFreeResult(input).name).toBe(`FreeStyle ${word}`);
  expect(getZizResult({...input, name: 'Volt'}).name).toBe(`Volt色组 ${word}`);
  expect(getZizResult({...input, name: 'Volt', planDesc: '4 × 1 km'}).name).toBe('4 × 1 km');
});

test('laps without distance add their rest, laps without time nothing', () => {
  const resultList = [
    lap(1000, 240, 60),
    lap(0, 30, 10),
    lap(500, 0, 99),
    {realRunSecond: 100, distance: 400},
  ];
  expect(getFreeResult({startTimeMilliSecond, resultList})).toMatchObject({
    date: '2024-05-01',
    distance: 1400,
    totalDistance: '1.4',
    totalSecond: 340,
    totalTime: '5:40',
    averagePace: '4:03',
  });
});

test('a run without a distance has no pace, one of 0 m a blank', () => {
  const resultList = [{realRunSecond: 600}];
  const unknown = getTimeResult({startTimeMilliSecond, resultList});
  expect([unknown.totalDistance, unknown.averagePace, unknown.totalTime]).toEqual([0, '', '10:00']);
  const none = getTimeResult({startTimeMilliSecond, gpsMode: true, distance: 0, resultList});
  expect([none.totalDistance, none.averagePace]).toEqual(['0.0', ' ']);
});

test('heart rates are summed up over the laps, but not over the rest after the last one', () => {
  const heartRate_run = {total: 300, count: 2, max: 160, min: 140};
  const heartRate_rest = {total: 130, count: 1, max: 130, min: 130};
  const resultList = [
    {...lap(400, 90, 60), heartRate_rest},
    {...lap(400, 90, 60), heartRate_run, heartRate_rest},
  ];
  const input = {startTimeMilliSecond, resultList, heartRateData: [150]};
  const built = getFreeResult(input, true);
  expect(built.heartRate_run).toEqual({...heartRate_run, average: 150});
  expect(built.heartRate_rest).toEqual({...heartRate_rest, average: 130});

  const resting = getFreeResult({...input, resultList: [resultList[0], lap(400, 90)]}, true);
  expect(resting.heartRate_run).toEqual({total: 0, count: 0, average: '---', max: '---', min: '---'});
  expect(getFreeResult(input, false)).not.toHaveProperty('heartRateData');
});

test('a race that ended before the first sign', () => {
  const race = getRaceResult({startTimeMilliSecond, distance: 42.195, paceList: [{Nk: 1, realTime: ''}]});
  expect(race).toMatchObject({
    totalDistance: '0.0',
    totalSecond: 0,
    averagePace: '0:00',
    delaySecond: '0.00',
  });
  expect([race.totalTime, race.last1k]).toEqual([undefined, {Nk: 0, totalTime: '', averagePace: ''}]);
});
