import type {PackedPoint, TrackPoint} from '@/types/track';

type Point = TrackPoint | PackedPoint;

export const latitudeOf = (point: Point) => (Array.isArray(point) ? point[0] : point.latitude);
export const longitudeOf = (point: Point) => (Array.isArray(point) ? point[1] : point.longitude);

const FULL_TURN = 2 * Math.PI;

/**
 * The heading of a step in radians, clockwise from north. A degree of longitude counts as much as one of latitude: the
 * angles at which routes turn were chosen that way.
 */
export function GetAlpha(from: Point, to: Point): number {
  const north = latitudeOf(to) - latitudeOf(from);
  const east = longitudeOf(to) - longitudeOf(from);
  const heading = Math.atan2(east, north);
  return heading < 0 ? heading + FULL_TURN : heading;
}

/** The angle between two headings, 0 to π. */
export function GetAbsDiffAlpha(heading1: number, heading2: number): number {
  const turn = Math.abs(heading1 - heading2);
  return turn > Math.PI ? FULL_TURN - turn : turn;
}
