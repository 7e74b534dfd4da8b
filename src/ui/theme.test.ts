import {afterEach, expect, test} from 'vitest';
import {type FontSize, fixedFontSize, fontSize, setFontSize} from './theme';

afterEach(() => setFontSize(10));

test.each<[string | number, FontSize, number]>([
  [10, 14, 14],
  ['12', 10, 12],
  ['12', 7, 9],
  [12, 60, 72],
  [12, 70, 82],
  [12, 200, 202],
  [12, 23, 23],
  [7, 5, 2],
  ['', 14, 14],
])('with base %s the size %i is %i', (base, name, size) => {
  setFontSize(base);
  expect(fontSize(name)).toBe(size);
});

test('fixed sizes stay when the user changes the base', () => {
  setFontSize(15);
  expect(([13, 19, 20, 60] as const).map(fixedFontSize)).toEqual([14, 20, 20, 70]);
});
