/*
 * Compares the conversions between datums with those of the gcoord library, an independent
 * reference, and tries the border of the box within which places are shifted.
 */
import gcoord from 'gcoord';
import {expect, test} from 'vitest';
import {bd_encrypt, gcj_decrypt, gcj_decrypt2, gcj_encrypt, isInChina} from './coordinates';
import {GetDistance} from './distance';

const {transform, WGS84, GCJ02, BD09} = gcoord;

test.each([
  ['Beijing', 39.9, 116.4],
  ['Shanghai', 31.23, 121.47],
  ['Ürümqi', 43.8, 87.6],
  ['Sanya', 18.25, 109.5],
])('%s goes to the Chinese datums and back', (_, latitude, longitude) => {
  const gcj = gcj_encrypt(latitude, longitude);
  // gcoord takes and returns longitude first, the functions here mostly latitude first.
  const [expectedLongitude, expectedLatitude] = transform([longitude, latitude], WGS84, GCJ02);
  // Six digits allow half a millionth of a degree, some 5 cm.
  expect(gcj.latitude).toBeCloseTo(expectedLatitude, 6);
  expect(gcj.longitude).toBeCloseTo(expectedLongitude, 6);
  // Guards against a place that comes back unshifted.
  expect(GetDistance({latitude, longitude}, gcj, true)).toBeGreaterThan(100);

  const back = gcj_decrypt(gcj.latitude, gcj.longitude);
  // The way back takes its offset at the shifted point, not at the original one, hence a few
  // metres of tolerance.
  expect(GetDistance({latitude, longitude}, back, true)).toBeLessThan(5);
  expect(gcj_decrypt2(gcj.longitude, gcj.latitude)).toEqual([back.longitude, back.latitude]);

  const baidu = bd_encrypt(gcj.latitude, gcj.longitude);
  const expected = transform([gcj.longitude, gcj.latitude], GCJ02, BD09);
  expect(baidu.longitude).toBeCloseTo(expected[0], 6);
  expect(baidu.latitude).toBeCloseTo(expected[1], 6);
});

test('only places inside the box are shifted, its border included; texts become numbers', () => {
  // The limits belong to the box; a ten-thousandth of a degree beyond 135 is outside.
  expect([isInChina(53.5, 135), isInChina(53.5, 135.0001), isInChina(3.8667, 73.6333)]).toEqual([
    true,
    false,
    true,
  ]);
  // Berlin lies outside and keeps its values, but they must come back as numbers even when given
  // as texts.
  expect(gcj_encrypt('52.52', '13.405')).toEqual({latitude: 52.52, longitude: 13.405});
  expect(gcj_decrypt(52.52, 13.405)).toEqual({latitude: 52.52, longitude: 13.405});
  expect(gcj_encrypt('39.9', '116.4')).toEqual(gcj_encrypt(39.9, 116.4));
});
