import {describe, expect, test} from 'vitest';
import type {LapSplit} from '@/types/run';
import {splitLines} from './splits';

/** Splits from the seconds of each 100 m, the last one perhaps shorter. */
function splits(seconds: number[], metres = 100 * seconds.length): LapSplit[] {
  let sec = 0;
  return seconds.map((each, index) => {
    sec += each;
    return {dis: Math.min(metres, 100 * (index + 1)), sec};
  });
}
const even = (count: number, metres?: number) =>
  splits(
    Array.from({length: count}, (_, i) => 24 + (i % 2)),
    metres,
  );
const real = (list: LapSplit[], inSeconds = false) =>
  splitLines(list, inSeconds)?.real.map(({x, label}) => [x, label]);

describe('by 100 m', () => {
  test('equal paces in a row are a level stretch with one label', () => {
    expect(real(splits([24, 25, 25, 25, 24, 24]))).toEqual([
      [100, '4:00'],
      [200, '4:10'],
      [400, ''],
      [500, '4:00'],
      [600, ''],
    ]);
  });

  test('in seconds the average counts the pieces', () => {
    const lines = splitLines(splits([24, 25, 12], 250), true);
    expect(lines?.real.map(({y}) => y)).toEqual([24, 25, 12]);
    expect(lines?.average.map(({x, label}) => [x, label])).toEqual([
      [100, '20.3'],
      [250, '20.3'],
    ]);
  });

  test('the few metres until the lap button is pressed have no pace of their own', () => {
    const list = splits([24, 24, 25, 24]);
    expect(real([...list, {dis: 403, sec: 99}])).toEqual([
      [100, '4:00'],
      [200, ''],
      [300, '4:10'],
      [403, '4:12'],
    ]);
  });

  test('a lap of 1950 m is not yet cut into kilometres', () => {
    expect(real(even(20, 1950))?.at(-1)?.[0]).toBe(1950);
    expect(real(even(20, 1950))?.length).toBeGreaterThan(10);
  });
});

test.each([
  [2000, [1000, 2000]],
  [2350, [1000, 2000, 2350]],
])('a lap of %i m is cut into kilometres', (metres, ends) => {
  const list = splits(
    Array.from({length: Math.ceil(metres / 100)}, (_, i) => (i < 10 ? 24 : 25)),
    metres,
  );
  expect(real(list)?.map(([x]) => x)).toEqual(ends);
});

test.each([
  ['nothing', []],
  ['one split', splits([24])],
  ['a lap without time', splits([0, 0])],
])('%s is no chart', (_, list) => expect(splitLines(list, false)).toBeNull());
