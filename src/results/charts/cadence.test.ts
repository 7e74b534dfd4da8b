/*
 * Checks how laps become cadence and step length lines: which laps count, how averages are
 * weighted, and how labels and axis behave when values stay the same.
 */
import {expect, test} from 'vitest';
import type {Lap} from '@/types/run';
import {cadenceLines} from './cadence';

/**
 * Cadence counts one foot, so 86 here is drawn as 172.
 */
const lap = (realDistance: number, realRunSecond: number, cadence?: number): Lap => ({
  realDistance,
  realRunSecond,
  cadence,
});

test('laps without cadence leave a gap and do not count in the averages', () => {
  const lines = cadenceLines([lap(1000, 300, 86), lap(1000, 300), lap(0, 60, 50), lap(1000, 250, 90)], {
    byDistance: false,
  });
  // 860 steps in 300 s and 750 in 250 s: 1610 steps in 550 s are 175.6 a minute, cut to 175, and
  // 2000 m / 1610 is 1.24.
  expect(lines?.average).toEqual({cadence: 175, stepLength: '1.24'});
  expect(lines?.cadence.points).toEqual([
    {x: 1, y: 172, label: '172'},
    {x: 3, y: 180, label: '180'},
  ]);
  expect(lines?.stepLength.points.map(({y}) => y)).toEqual([1.16, 1.33]);
});

test('equal cadences: one label, and an axis of at least four steps', () => {
  const lines = cadenceLines([lap(1000, 300, 86), lap(1000, 290, 86)], {byDistance: true});
  expect(lines?.cadence.points.map(({x, label}) => [x, label])).toEqual([
    [1000, '172'],
    [2000, ''],
  ]);
  expect(lines?.stepLength.points.map(({label}) => label)).toEqual(['1.16', '1.20']);
  const {min = 0, max = 0} = lines?.cadence.axis ?? {};
  // 171 to 172.1 spans less than 4, so it is widened by 1 below and 2 above.
  expect([min, max]).toEqual([170, 174.1]);
});

test('a single lap with cadence is no chart', () => {
  expect(cadenceLines([lap(1000, 300, 86), lap(1000, 300)], {byDistance: false})).toBeNull();
});
