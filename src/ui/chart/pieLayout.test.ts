/*
 * Checks where the labels of a pie go when room is short: they must neither overlap nor leave the
 * picture, and break only where their letters would get too small.
 */
import {expect, test} from 'vitest';
import {roomFor} from '../textWidth';
import {layoutPie} from './pieLayout';

const slice = (value: number) => ({value, color: 'blue', label: `${value} km@5:30♡150\r\n35%  `});

test('the labels of many narrow slices stand one under the other, all within the picture', () => {
  const {size, slices} = layoutPie([...Array(5).fill(slice(1)), slice(300)], 300, 240, 11);
  // Slices start at the left and go clockwise, so the five narrow ones have their labels on the
  // left side, anchored at the end: 5 labels of 2 lines.
  const heights = slices.flatMap(({anchor, texts}) => (anchor === 'end' ? texts.map(({y}) => y) : []));
  heights.sort((a, b) => a - b);
  expect(heights).toHaveLength(10);
  // `index` counts from 0 in the shortened array, so it points to the line before.
  for (const [index, y] of heights.slice(1).entries())
    expect(y - heights[index]).toBeGreaterThan(size - 0.01);
  expect(heights[0]).toBeGreaterThan(0);
  expect(heights[9]).toBeLessThan(240);
});

test('an empty slice is left out, the others keep their places', () => {
  const {slices} = layoutPie([slice(0), slice(3), {value: 1, color: 'red'}], 300, 240, 11);
  expect(slices.map(({index, texts}) => [index, texts.length])).toEqual([
    [1, 2],
    [2, 0],
  ]);
});

test.each([
  ['stay whole where they fit', 410, ['1835 km@5:01♡153', '43%']],
  ['take one more line before they get too small to read', 300, ['1835 km', '@5:01♡153', '43%']],
])('long labels %s, with room for wider digits', (_, width, expected) => {
  const label = '1835 km\u200b@5:01♡153\r\n43%';
  // The middle of a single slice is at the right. A width of 300 leaves 300 / 2 - 12 - 60 = 78
  // points for its text, one of 410 leaves 133.
  const {size, slices} = layoutPie([{value: 3, color: 'red', label}], width, 240, 16);
  const [{texts}] = slices;
  expect(texts.map(({text}) => text)).toEqual(expected);
  expect(size).toBeGreaterThan(10);
  for (const {text, x} of texts) expect(x + roomFor(text, size)).toBeLessThan(width + 0.01);
});
