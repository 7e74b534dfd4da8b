import {expect, test} from 'vitest';
import type {Lap} from '@/types/run';
import {
  canCorrectHandLaps,
  canCorrectToPlan,
  correctHandLaps,
  correctToPlan,
  type EditedLaps,
  openLaps,
  setDistance,
  setRestTime,
  setRunTime,
} from './lapEdits';

/** Metres, run and rest seconds. */
type Short = [number, number, number];
const free = ([realDistanceGPS, realRunSecond, realRestSecond]: Short): Lap => ({
  realDistanceGPS,
  realRunSecond,
  realRestSecond,
});
const open = (laps: Short[], totalSecond: number, gpsMode = true) =>
  openLaps('free', laps.map(free), {gpsMode, totalSecond});
const read = ({laps, totalSecond}: EditedLaps) => [
  ...laps.map(lap => [lap.realDistanceGPS, lap.realRunSecond, lap.realRestSecond]),
  totalSecond,
];

const two: Short[] = [
  [400, 95, 60],
  [400, 100, 0],
];

test.each<[string, (edited: EditedLaps) => EditedLaps, (Short | number)[]]>([
  [
    'another distance leaves the total alone',
    laps => setDistance(laps, 0, 380),
    [[380, 95, 60], [400, 100, 0], 195],
  ],
  [
    'a lap without distance leaves the total',
    laps => setDistance(laps, 0, 0),
    [[0, 95, 60], [400, 100, 0], 100],
  ],
  ['and comes back', laps => setDistance(setDistance(laps, 0, 0), 0, 4), [[4, 95, 60], [400, 100, 0], 195]],
  ['run time goes to the rest', laps => setRunTime(laps, 0, 90), [[400, 90, 65], [400, 100, 0], 190]],
  ['no run time, no distance', laps => setRunTime(laps, 0, 0), [[0, 0, 155], [400, 100, 0], 100]],
  ['no more than run and rest', laps => setRunTime(laps, 0, 156), [...two, 195]],
  ['rest goes to the next run', laps => setRestTime(laps, 0, 50), [[400, 95, 50], [400, 110, 0], 205]],
  ['no more than the rest and the next run', laps => setRestTime(laps, 0, 161), [...two, 195]],
  ['the last rest has nobody to take from', laps => setRestTime(laps, 1, 5), [...two, 195]],
])('%s', (_, edit, expected) => expect(read(edit(open(two, 195)))).toEqual(expected));

test('values that are typed again as they were change nothing', () => {
  const edited = open([[0, 95, 60], ...two], 195);
  expect(setDistance(edited, 0, 0)).toBe(edited);
  expect(setRunTime(edited, 0, 95)).toBe(edited);
  expect(setRestTime(edited, 0, 155)).toBe(edited);
});

test.each<[string, number, Short[]]>([
  [
    'longer',
    165,
    [
      [0, 95, 70],
      [400, 90, 0],
    ],
  ],
  [
    'shorter than its rest',
    100,
    [
      [0, 95, 5],
      [400, 155, 0],
    ],
  ],
  [
    'shorter than its run seconds',
    80,
    [
      [0, 80, 0],
      [400, 175, 0],
    ],
  ],
])('the rest of a lap without distance is all its time: %s', (_, second, expected) => {
  const edited = setRestTime(
    open(
      [
        [0, 95, 60],
        [400, 100, 0],
      ],
      100,
    ),
    0,
    second,
  );
  expect(read(edited)).toEqual([...expected, expected[1][1]]);
});

test.each([
  ['counts already where the clock ran on', 195, 195],
  ['enters the total where it stood still', 100, 195],
])('a lap that gets a distance %s', (_, totalSecond, expected) => {
  const edited = open(
    [
      [0, 95, 0],
      [400, 100, 0],
    ],
    totalSecond,
    false,
  );
  expect(setDistance(edited, 0, 400).totalSecond).toBe(expected);
  expect(setDistance(setDistance(edited, 0, 4), 0, 0).totalSecond).toBe(totalSecond);
});

test('laps of a workout go as far as planned, but for those planned by time', () => {
  const lap = {distance: 400, realRunSecond: 95};
  const laps: Lap[] = [
    {...lap, realDistance: 380},
    {...lap, realDistance: 380, timeMode: true},
    {...lap, realDistance: 12, realRunSecond: 0},
  ];
  const corrected = correctToPlan(openLaps('workout', laps, {totalSecond: 190}));
  expect(corrected.laps.map(({realDistance}) => realDistance)).toEqual([400, 380, 0]);
  expect(corrected.totalSecond).toBe(190);
  expect([canCorrectToPlan(laps), canCorrectToPlan(corrected.laps)]).toEqual([true, false]);
});

test.each([
  [true, [398, 405, 391, 260]],
  [false, [400, 200]],
  [true, [399, 201]],
  [true, [399, 599]],
  [false, [399, 600]],
  [false, [400, 400, 400, 312]],
  [true, [400, 400, 401, 312]],
  [false, [400, 400]],
  [true, [400, 398]],
  [false, [400]],
])('offers to correct hand laps on a loop of 400 m: %s for %j', (expected, distances) => {
  const laps = distances.map(metres => free([metres, 90, 0]));
  expect(canCorrectHandLaps(laps, 400)).toBe(expected);
  if (expected) {
    const corrected = correctHandLaps(openLaps('free', laps, {gpsMode: true}), 400);
    expect(corrected.laps.every(lap => lap.realDistanceGPS === 400)).toBe(true);
    expect(canCorrectHandLaps(corrected.laps, 400)).toBe(false);
  }
});
