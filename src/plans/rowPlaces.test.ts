/*
 * Checks the offsets of list rows whose heights are partly known, and how far a row shifts when
 * the list changes.
 */
import {expect, test} from 'vitest';
import {movedBy, rowPlaces} from './rowPlaces';

test('rows are as high as they were drawn, the others as high as most', () => {
  const places = rowPlaces(['c', 'b', 'a'], new Map([['c', 150]]), 100);
  places.measure('b', 120);
  expect([0, 1, 2].map(places.of)).toEqual([
    {index: 0, offset: 0, length: 150},
    {index: 1, offset: 150, length: 120},
    {index: 2, offset: 270, length: 100},
  ]);
});

test.each([
  ['a row was added above', ['d', 'c', 'b', 'a'], 100],
  ['one was taken away above', ['b', 'a'], -150],
  ['a row was added below', ['c', 'b', 'a', '0'], 0],
  ['the row itself has gone', ['c', 'a'], 0],
])('what is seen moves when %s', (_, keys, by) => {
  // The tops are 0, 150 and 250, so offset 160 lies in row b. A new row of 100 above moves it from
  // 150 to 250.
  const heights = new Map([['c', 150]]);
  expect(movedBy(rowPlaces(['c', 'b', 'a'], heights, 100), rowPlaces(keys, heights, 100), 160)).toBe(by);
});
