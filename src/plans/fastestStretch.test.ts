/*
 * Pins down the search for the fastest stretch with small runs whose results can be reckoned by
 * hand. Laps are given as metres, seconds and rest, and `fastest` answers the seconds with the
 * first and last row. Races and typed-in rows come in their own shapes, and the last test goes on
 * to the race times that a workout promises.
 */
import {expect, test} from 'vitest';
import type {Lap, RaceKmRow} from '@/types/run';
import {getFastTime, getFullTimeByPlan} from './fastestStretch';

/**
 * Both distances are equal, so it makes no difference which of them a kind of run is searched by.
 */
const laps = (...rows: [metres: number, seconds: number, rest?: number][]): Lap[] =>
  rows.map(([metres, realRunSecond, realRestSecond], index) => ({
    no: `${index + 1}/${rows.length}`,
    group: 1,
    realDistance: metres,
    realDistanceGPS: metres,
    realRunSecond,
    realRestSecond,
  }));

const fastest = (rows: Lap[], dist: number, options = {}, totals = {}) => {
  const {sec, from, to} = getFastTime({kbn: 'time', rows, ...totals}, dist, options);
  return [sec, from, to];
};

test('what a stretch has too much comes off its slower end', () => {
  // These are 2400 m in 660 s, 400 m too many. Cut from the second lap they save 400 × 300 / 1200
  // = 100 s, from the first 400 × 360 / 1200 = 120 s, so 540 wins.
  const rows = laps([1200, 360], [1200, 300]);
  expect(getFastTime({kbn: 'time', rows}, 2000)).toEqual({
    dist: 2000,
    sec: 540,
    time: '9:00',
    pace: '4:30',
    from: 1,
    to: 2,
  });
  // The laps have `group: 1`, and labels add one to it.
  expect(getFastTime({kbn: 'free', rows}, 2000, {groupLabels: true})).toMatchObject({
    from: '2-1/2',
    to: '2-2/2',
  });
});

test.each([
  ['one row is enough', laps([1000, 300], [3000, 900]), 2000, {}, [600, 2, '']],
  ['too short a run', laps([1000, 300]), 2000, {}, [undefined, undefined, undefined]],
  [
    'a lap without distance is no part of a stretch',
    laps([1000, 300], [0, 90], [1000, 300]),
    2000,
    {},
    [600, 1, 3],
  ],
  ['unless rests count', laps([1000, 300], [0, 90], [1000, 300]), 2000, {includeRest: true}, [690, 1, 3]],
  [
    'nor is a lap that was nothing but a rest lost then',
    laps([1000, 300], [0, 0, 90], [500, 0, 90], [1000, 300]),
    2000,
    {includeRest: true},
    [690, 1, 4],
  ],
  [
    'the rest behind the end never counts',
    laps([1000, 300, 60], [1000, 300, 500]),
    2000,
    {includeRest: true},
    [660, 1, 2],
  ],
  [
    'the same when the faster cut is at the start',
    laps([1200, 360, 60], [1200, 300, 500], [0, 9]),
    2000,
    {includeRest: true},
    [600, 1, 2],
  ],
  ['a lap that nobody can run', laps([1000, 300], [1000, 119], [1000, 290]), 1000, {}, [290, 3, '']],
  [
    'a jump of the positions on the way',
    laps([1000, 300], [1000, 4], [1000, 290], [500, 145], [9, 1]),
    1500,
    {},
    [433, 3, 5],
  ],
  ['a sprint may be faster', laps([500, 300], [500, 59]), 500, {}, [59, 2, '']],
  ['rows that make no sense', laps([Number.NaN, 5], [-100, 5], [2000, 600]), 2000, {}, [600, 3, '']],
])('%s', (_, rows, dist, options, expected) => expect(fastest(rows, dist, options)).toEqual(expected));

test('with the tolerance a run that is a little too long keeps its own time', () => {
  const rows = laps([1000, 300], [1000, 300], [1000, 300], [1000, 300], [1030, 309]);
  const totals = {totalSecond: 1508, totalDistance: '5.0'};
  // The laps make 5030 m in 1509 s; the 30 m too many take off 30 × 309 / 1030 = 9 s.
  expect(fastest(rows, 5000, {}, totals)[0]).toBe(1500);
  // 5030 m are within 1 % and round to the run's own 5.0 km, so its total counts in place of the
  // sum of its laps.
  expect(fastest(rows, 5000, {tolerance: true}, totals)[0]).toBe(1508);
  // The stretch is not the whole of a 12.0 km run, so the sum of the laps stands.
  expect(fastest(rows, 5000, {tolerance: true}, {totalSecond: 9999, totalDistance: '12.0'})[0]).toBe(1509);
});

test('older typed-in rows have only a distance and a time', () => {
  // Half of 10:00 is 300 s; `pace` plays no part in the search.
  const rows = [{distance: 2000, pace: '5:00', realTime: '10:00'}];
  expect(getFastTime({kbn: 'handmade', rows}, 1000)).toMatchObject({sec: 300, from: 1, to: ''});
});

test('a missed kilometre sign lends its time to the next, and no stretch ends there', () => {
  // Seconds run from the start of the race, and 0 is the missed sign. Row 5 therefore carries 1190
  // − 720 = 470 s for two kilometres, 235 s each.
  const kilometres: RaceKmRow[] = [240, 480, 720, 0, 1190, 1440].map((realSecond, index) => ({
    Nk: index + 1,
    realSecond,
    realTime: '',
  }));
  expect(getFastTime({kbn: 'race', rows: kilometres}, 1000)).toMatchObject({sec: 235, from: 4, to: 5});
});

test('the last row of a half marathon counts its 98 m', () => {
  const kilometres: RaceKmRow[] = Array.from({length: 21}, (_, index) => ({
    Nk: index + 1,
    realSecond: 240 * (index + 1),
    realTime: '',
  }));
  // The last 98 m take 20 s, which makes 21 × 240 + 20 = 5060 s in all.
  kilometres.push({Nk: 21.0975, name: '半马', realSecond: 240 * 21 + 20, realTime: ''});
  expect(getFastTime({kbn: 'race', rows: kilometres}, 21_098)).toMatchObject({sec: 5060, from: 1, to: 22});
  expect(getFastTime({kbn: 'race', rows: kilometres}, 1000)).toMatchObject({sec: 240});
});

test('a workout promises the times of its best stretch, without its rests', () => {
  const {maxVOT, timeList} = getFullTimeByPlan(laps(...Array(5).fill([1000, 240, 120])));
  expect([maxVOT, timeList[5].time]).toEqual([49.86, '3:11:17']);
  // 3000 m fall short of 5000, the shortest distance tried, so no VDOT is found.
  expect(getFullTimeByPlan(laps([3000, 720]))).toEqual({maxVOT: null, timeList: []});
});
