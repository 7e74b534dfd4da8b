/*
 * Checks planned and real pace as two lines, each with its own points but on one axis. Laps go
 * through lapBlocks first; one test hands in blocks directly, for a speed that lapBlocks does not
 * produce.
 */
import {expect, test} from 'vitest';
import type {Lap} from '@/types/run';
import {lapBlocks, planPaceLines} from './planPace';

/**
 * Without the last two arguments the lap is planned but not run.
 */
const lap = (distance: number, planRunSecond: number, realDistance?: number, realRunSecond = 0): Lap => ({
  distance,
  planRunSecond,
  realDistance,
  realRunSecond,
});
const chart = (laps: Lap[], byDistance = false) => planPaceLines(lapBlocks(laps), byDistance);

test('a lap that was not run is only on the plan, and the axis reaches down to the slowest that was', () => {
  const lines = chart([lap(1000, 300, 1000, 400), lap(1000, 240, 1000, 238), lap(1000, 240)]);
  expect(lines?.plan.map(({x, y, label}) => [x, y, label])).toEqual([
    [1, 12, '5:00'],
    [2, 15, '4:00'],
    [3, 15, ''],
  ]);
  // 400 s per km are 9 km/h. The third lap has real speed 0 and is filtered out, or it would pull
  // the axis down to below 0.
  expect(lines?.real.map(({x, y, label}) => [x, y.toFixed(3), label])).toEqual([
    [1, '9.000', '6:40'],
    [2, '15.126', '3:58'],
  ]);
  expect(lines?.axis.min).toBeCloseTo(8.8);
});

test('by distance plan and run each have their own, from a common start', () => {
  const lines = chart([lap(2000, 600, 2050, 600), lap(8000, 2400, 7900, 2400)], true);
  // The start is the least of 100, 2050 / 10 and 9950 / 50, taken from the real metres for both
  // lines.
  expect(lines?.plan.map(({x}) => x)).toEqual([100, 2000, 10_000]);
  expect(lines?.real.map(({x}) => x)).toEqual([100, 2050, 9950]);
});

test('a block without time, whose speed is endless, stays out', () => {
  const block = {
    no: 1,
    distance: 5000,
    realDistance: 5000,
    planPace: '5:00',
    planSpeed: 12,
    realPace: '4:48',
    realSpeed: 12.5,
  };
  const lines = planPaceLines(
    [block, {...block, no: 2, realPace: '0:00', realSpeed: Number.POSITIVE_INFINITY}],
    false,
  );
  expect(lines?.real).toHaveLength(1);
  // 12.5 + 0.001; an endless speed left in would have made the axis endless too.
  expect(lines?.axis.max).toBeCloseTo(12.501);
});

test('one lap is no chart', () => expect(chart([lap(1000, 300, 1000, 300)])).toBeNull());
