/*
 * Checks that the time of `CompressRoute` grows in step with the track. Both sides handle 144,000
 * points in all, so linear work gives a ratio near 1, while quadratic work would give about 10.
 */
import {test} from 'vitest';
import {ALPHA_MAX, CompressRoute} from '@/records/GeoUtil';
import type {TrackPoint} from '@/types/track';
import {compare} from './compare';

/** A winding track with a point every 3 m. */
function track(points: number): TrackPoint[] {
  let [latitude, longitude] = [30.25, 120.15];
  return Array.from({length: points}, (_, i) => {
    // Slow bends with a jitter on top, without chance, so every start measures the same track.
    const heading = Math.sin(i / 40) * 3 + Math.sin(i * i);
    latitude += 0.00003 * Math.cos(heading);
    longitude += 0.00003 * Math.sin(heading);
    return {latitude, longitude};
  });
}

test('simplifying a track', async () => {
  const short = track(14_400);
  const long = track(144_000);
  await compare(
    'simplifying 144,000 points against ten times 14,400',
    1.5,
    () => Array.from({length: 10}, () => CompressRoute(short, ALPHA_MAX)),
    () => CompressRoute(long, ALPHA_MAX),
  );
});
