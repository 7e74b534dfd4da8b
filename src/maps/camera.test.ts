/*
 * Checks the opening camera and the thinning of kilometre signs by numbers alone, without a map.
 * Where a line must be in sight, the test projects each place with `toPixel` and measures it from
 * the camera's centre, so it rests on the same projection that `fitCamera` uses.
 */
import {expect, test} from 'vitest';
import type {Place} from '@/types/track';
import {fitCamera, signsToShow, toPixel} from './camera';
import type {Provider} from './canvas/types';

const SIZE = {width: 390, height: 300};
const SHIFT = {mapbox: 0, amap: 1};
const at = (latitude: number, longitude: number): Place => ({latitude, longitude});

// Both single points start from 19.8; the offset of 1.8 leaves 18.
test.each<[string, Provider, number, Place[], number]>([
  ['one point', 'amap', 0, [at(31.2, 121.4)], 19.8],
  ['one point on the other map', 'mapbox', 1.8, [at(31.2, 121.4)], 18],
  ['two points 500 m apart', 'mapbox', 1.8, [at(31.2, 121.4), at(31.2045, 121.4)], 14],
])('opens on %s at the zoom for its length', (_, provider, offset, line, zoom) => {
  expect(fitCamera([line], {provider, size: SIZE, offset}).zoom).toBeCloseTo(zoom);
});

test.each<[string, Provider, Place[][]]>([
  ['a marathon', 'mapbox', [[at(31.1, 121.2), at(31.3, 121.5)]]],
  ['a line to the north', 'amap', [[at(31.2, 121.4), at(31.2131, 121.4)]]],
  ['runs on two continents', 'mapbox', [[at(52.5, 13.4)], [], [at(-33.9, 151.2)]]],
])('%s is in sight as a whole, beside what covers the edges', (_, provider, line) => {
  const insets = {top: 36, right: 64, bottom: 76, left: 20};
  const {center, zoom} = fitCamera(line, {provider, size: SIZE, insets});
  const middle = toPixel(center, zoom - SHIFT[provider]);
  for (const place of line.flat()) {
    const {x, y} = toPixel(place, zoom - SHIFT[provider]);
    const [left, top] = [x - middle.x + SIZE.width / 2, y - middle.y + SIZE.height / 2];
    // One point of play on each side leaves room for rounding.
    expect(left).toBeGreaterThan(insets.left - 1);
    expect(left).toBeLessThan(SIZE.width - insets.right + 1);
    expect(top).toBeGreaterThan(insets.top - 1);
    expect(top).toBeLessThan(SIZE.height - insets.bottom + 1);
  }
});

test('kilometres give way to each other, the round ones last', () => {
  const signs = Array.from({length: 42}, (_, km) => at(31, 121 + km * 0.0105));
  expect(signsToShow(signs, 16)).toHaveLength(42);
  // At zoom 9 neighbours lie about 7.6 points apart, under the 26 that a sign needs. The fives are
  // 38 apart and stay, and 1 still fits, 31 points from 5.
  expect(signsToShow(signs, 9).map(index => index + 1)).toEqual([1, 5, 10, 15, 20, 25, 30, 35, 40]);
  // The marker without a place is dropped, but the third keeps its index 2.
  expect(signsToShow([at(31, 121), {} as Place, at(31, 122)], 12)).toEqual([0, 2]);
  expect(signsToShow([at(31, 121), at(31, 122)], 12, [at(31, 122)])).toEqual([0]);
});
