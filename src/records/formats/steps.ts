import type {PackedPoint} from '@/types/track';
import {GetDistance} from '../GeoUtil';

/** km/h. Nobody runs faster: what says so is wrong. */
export const TOO_FAST = 30;

const placeOf = ([latitude, longitude]: PackedPoint) => ({latitude, longitude});

/** Metres from point to point. The watch has smoothed the track already, so nothing is taken off. */
export function getDistance(from: PackedPoint, to: PackedPoint, accuracy?: number): number {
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
