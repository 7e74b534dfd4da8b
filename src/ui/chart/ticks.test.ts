/*
 * Checks the values at which an axis gets its ticks.
 */
import {expect, test} from 'vitest';
import {evenTicks, roundTicks} from './ticks';

test('even ticks reach from end to end', () => {
  expect(evenTicks(12, 14, 4)).toEqual([12, 12.5, 13, 13.5, 14]);
});

// In 200 points, steps of 10 000 are 47 apart, less than the 50 needed, so steps of 20 000 are
// taken.
test.each([
  ['plenty of room', 400, 30, [0, 5000, 10_000, 15_000, 20_000, 25_000, 30_000, 35_000, 40_000]],
  ['room for a few', 200, 50, [0, 20_000, 40_000]],
  ['hardly any room', 60, 50, [0]],
])('round ticks with %s', (_, length, room, expected) => {
  expect(roundTicks(0, 42_195, length, () => room)).toEqual(expected);
});
