/*
 * Checks, by tables of laps, when subtotals can be offered for full 5 km and for groups. Each case
 * runs with its setting on, where the laps decide, and off, where the answer is false whatever the
 * laps.
 */
import {expect, test} from 'vitest';
import {canDisFiveK, canDisFiveK_NoPace, canDispGroup} from './subtotals';

// A single lap of 5000 doesn't start the sum afresh, so 1000 more makes 6000 and fails. 3000 stays
// below the mark and passes, though no 5 km is complete.
test.each([
  ['ten laps of 1 km', Array(10).fill(1000), true],
  ['the same in an old run, which holds texts', Array(10).fill('1000'), true],
  ['laps that pass the mark', [3000, 3000], false],
  ['a lap that is 5 km by itself, and more', [5000, 1000], false],
  ['less than 5 km', [3000], true],
])('subtotals of 5 km: %s', (_, distances, can) => {
  const planned = distances.map(realDistance => ({realDistance}));
  const free = distances.map(realDistanceGPS => ({realDistanceGPS}));
  expect([canDisFiveK(planned, {result_5k: true}), canDisFiveK_NoPace(free, {result_5k: true})]).toEqual([
    can,
    can,
  ]);
  expect([canDisFiveK(planned, {result_5k: false}), canDisFiveK_NoPace(free, {result_5k: false})]).toEqual([
    false,
    false,
  ]);
});

test.each([
  [
    'repeated laps',
    [
      {group: 1, no: '1/2'},
      {group: 1, no: '2/2'},
    ],
    true,
  ],
  [
    'single laps only',
    [
      {group: 1, no: '1/1'},
      {group: 2, no: '1/1'},
    ],
    false,
  ],
  ['laps without groups', [{group: 0, no: '1/2'}], false],
  ['no laps', [], false],
])('subtotals of groups: %s', (_, laps, can) => {
  expect(canDispGroup(laps, {result_group: true})).toBe(can);
  expect(canDispGroup(laps, {result_group: false})).toBe(false);
});
