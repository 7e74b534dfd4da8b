/*
 * Checks that stored places reach a Mapbox map where they were taken, and that both providers'
 * conversions can be undone within a small distance.
 */
import {expect, test} from 'vitest';
import {GetDistance, gcj_encrypt} from '@/records/GeoUtil';
import {datumOf} from './datum';

test.each([
  ['Shanghai', 31.2304, 121.4737],
  ['Urumqi', 43.8256, 87.6168],
  ['Singapore', 1.3521, 103.8198],
  ['Berlin', 52.52, 13.405],
])(
  'a fix in %s lies on the map where it was taken, and comes back as it was stored',
  (_, latitude, longitude) => {
    const stored = gcj_encrypt(latitude, longitude);
    expect(GetDistance(datumOf('mapbox').toMap(stored), {latitude, longitude}, true)).toBeLessThan(0.01);
    for (const provider of ['mapbox', 'amap'] as const) {
      const {toMap, fromMap} = datumOf(provider);
      expect(GetDistance(fromMap(toMap(stored)), stored, true)).toBeLessThan(0.01);
    }
    // Compared exactly, not by distance: for AMap the numbers pass through unchanged.
    expect(datumOf('amap').toMap(stored)).toEqual(stored);
  },
);
