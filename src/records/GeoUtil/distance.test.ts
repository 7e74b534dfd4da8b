/*
 * Checks distances against known lengths on a sphere of radius 6378137 m, and `towards` by
 * measuring with `GetDistance` where it arrives.
 */
import {expect, test} from 'vitest';
import type {Place} from '@/types/track';
import {GetDistance, towards} from './distance';

const place = (latitude: number, longitude: number): Place => ({latitude, longitude});

// A degree of a great circle is 6378137 × π / 180 = 111,319.49 m, so the 0.001 degrees across the
// date line make 111.32 m.
test.each([
  ['a degree along a meridian', place(30, 120), place(31, 120), 111_319.49],
  [
    'a degree along the 60th parallel is half as long, the great circle a little less',
    place(60, 10),
    place(60, 11),
    55_659.22,
  ],
  ['a step across the date line', place(0, 179.9995), place(0, -179.9995), 111.32],
  ['a runner standing still', place(39.9, 116.4), place(39.9, 116.4), 0],
])('%s', (_, from, to, metres) => {
  expect(GetDistance(from, to, true)).toBeCloseTo(metres, 2);
  // Without `exact` the rounded line is shortened by half a percent.
  expect(GetDistance(from, to)).toBeCloseTo(metres * 0.995, 2);
});

test('steps are rounded to the accuracy that is asked for, but to centimetres at most', () => {
  const step = [place(39.9, 116.4), place(39.90002, 116.40002)] as const;
  // Accuracies coarser than 0.01 are held at that value, so only 0.001 brings out the third
  // decimal.
  expect([1, 0.1, 0.01, 0.001].map(accuracy => GetDistance(...step, true, accuracy))).toEqual([
    2.81, 2.81, 2.81, 2.806,
  ]);
});

test.each([
  ['north', place(31, 121), place(32, 121)],
  ['south-west', place(31, 121), place(30.5, 120.2)],
  ['east across the date line', place(-17, 179.999), place(-17, -179.9)],
])('going 2500 m %s and on to the end is as long as going there at once', (_, start, end) => {
  const reached = towards(start, end, 2500);
  expect(GetDistance(start, reached, true)).toBeCloseTo(2500, 1);
  // Close to 0 only if the point lies on the way. In the opposite direction it would be about 5000
  // m.
  const detour = 2500 + GetDistance(reached, end, true) - GetDistance(start, end, true);
  expect(Math.abs(detour)).toBeLessThan(0.5);
});
