/*
 * Checks the points and ticks of the two race charts: signed delays, round axis steps, and paces
 * spread over signs that were missed.
 */
import {expect, test} from 'vitest';
import type {RaceKmRow} from '@/types/run';
import {delayPoints, delayTicks, racePacePoints} from './racePoints';

/**
 * The flags in the rows end in a blank, and delayPoints compares with it, so '慢' alone would not
 * count as late.
 */
const row = (Nk: number, cur1kTime = '', delayFlag = '', delay = ''): RaceKmRow => ({
  Nk,
  realTime: '',
  cur1kTime,
  delayFlag,
  delay,
});

test('delays stand at the recorded signs, and at the start', () => {
  const rows = [
    row(1, '5:00', '慢 ', '0:12'),
    row(2),
    row(3, '9:30', '快 ', '1:00:05'),
    row(4, '5:00', '★ ', '0:00'),
  ];
  // The wait of 12.7 s is cut to -12 for the height, while its label is rounded to 0:13. Kilometre
  // 2 has no delay and gets no point.
  expect(delayPoints(rows, 12.7, false).map(({x, y, label}) => [x, y, label])).toEqual([
    [0, -12, '0:13'],
    [1, -12, '0:12'],
    [3, 3605, '1:00:05'],
    [4, 0, '0:00'],
  ]);
  // 0 is a multiple of 5, and 4 stays as the last point.
  expect(delayPoints(rows, 0, true).map(({x}) => x)).toEqual([0, 4]);
});

// The step is the first that covers the span in six: 678 s need 120, 53 s need 10.
test.each([
  ['behind by minutes', [-118, -66, -744], [-840, -720, -600, -480, -360, -240, -120, 0]],
  ['always by the same', [-12, -12], [-12]],
  ['ahead and behind', [-12, 41], [-20, -10, 0, 10, 20, 30, 40, 50]],
])('%s: the axis has round times', (_, delays, ticks) => {
  expect(delayTicks(delays.map((y, x) => ({x, y})))).toEqual(ticks);
});

test('the pace is level over missed signs, and an even race is a level line', () => {
  // 14:42 covers kilometres 2 to 4: 882 s / 3 is 294 s, or 4:54. The last row is half a kilometre
  // in 147 s, the same pace.
  const rows = [row(1, '5:00'), row(2), row(3), row(4, '14:42'), row(5, '4:54'), row(5.5, '2:27')];
  expect(racePacePoints(rows, false).map(({x, label}) => [x, label])).toEqual([
    [1, '5:00'],
    [2, '4:54'],
    [4, '4:54'],
    [5, '4:54'],
    [5.5, '4:54'],
  ]);
  // Without the first row, 882 s are spread over 4 km, so one other speed remains beside 4:54.
  expect(new Set(racePacePoints(rows.slice(1), false).map(({y}) => y.toFixed(6))).size).toBe(2);
});

test('groups of 5 km end at the last sign', () => {
  const rows = Array.from({length: 7}, (_, index) => row(index + 1, index < 5 ? '5:00' : '4:00'));
  // The groups are 0 to 5 and 5 to 7; each starts one kilometre in and has its label there only.
  expect(racePacePoints(rows, true)).toEqual([
    {x: 1, y: 12, label: '5:00'},
    {x: 5, y: 12},
    {x: 6, y: 15, label: '4:00'},
    {x: 7, y: 15},
  ]);
  expect(racePacePoints([], true)).toEqual([]);
});
