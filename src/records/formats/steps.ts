import type {PackedPoint} from '@/types/track';
import {GetDistance} from '../GeoUtil';

const placeOf = ([latitude, longitude]: PackedPoint) => ({latitude, longitude});

/** Metres from point to point. The watch has smoothed the track already, so nothing is taken off. */
export function getDistance(from: PackedPoint, to: PackedPoint, accuracy: number): number {
  return GetDistance(placeOf(from), placeOf(to), true, accuracy);
}

/** Seconds between two points, with fractions, whichever comes first. */
export function getSecond(from: PackedPoint, to: PackedPoint): number {
  return Math.abs((to[2] ?? 0) - (from[2] ?? 0)) / 1000;
}

/** km/h; not a number for a step that goes nowhere in no time. */
export function getSpeed(metres: number, seconds: number): number {
  return (metres / seconds) * 3.6;
}

/** Metres since the start as the watch itself counted them, for the points where it says so. */
export type OwnMetres = Map<PackedPoint, number>;

/** km/h. A watch that was paused for a part of the gap counts less. */
const RUNNING = 6;

/** What the watch went on measuring without a position between two points; null when the runner had a rest there. */
export function metresThroughGap(from: PackedPoint, to: PackedPoint, ownMetres: OwnMetres): number | null {
  const metres = (ownMetres.get(to) ?? 0) - (ownMetres.get(from) ?? Number.POSITIVE_INFINITY);
  return getSpeed(metres, getSecond(from, to)) >= RUNNING ? metres : null;
}
