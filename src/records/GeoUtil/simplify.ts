import type {PackedPoint, TrackLine, TrackPoint, WayPoint} from '@/types/track';
import {greatCircle} from './distance';
import {GetAbsDiffAlpha, GetAlpha, latitudeOf, longitudeOf} from './heading';

/*
 * Radians by which a line has to turn at a point for the simplifier to keep it. The larger the angle, the shorter the
 * line that is left.
 */
/** For the track of a stored run that is compressed later on. */
export const ALPHA_MAX = 0.2617993877991494;
/** For a run that is being saved, and for routes. */
export const ALPHA_MAX_SAVE = 0.26166666666666666;
/** For a run that is uploaded. */
export const ALPHA_MAX_UPLOAD = 0.5233333333333333;

/** Metres between two kept points, unless one has a name. */
const MIN_STEP = 35;

/** The points at which a segment turns by `alphaMax` or more, with its first and last point and all named ones. */
export function CompressRoute<Point extends TrackPoint | PackedPoint>(
  segment: Point[],
  alphaMax: number,
): Point[] {
  if (segment.length <= 2) return segment;
  const last = segment.length - 1;
  const kept = [segment[0]];
  let keptPoint = segment[0];
  let heading = GetAlpha(segment[0], segment[1]);

  for (let k = 1; k < last; k++) {
    const point = segment[k];
    const next = GetAlpha(point, segment[k + 1]);
    const isCorner = GetAbsDiffAlpha(heading, next) >= alphaMax && isFar(keptPoint, point);
    if (isCorner || isNamed(point)) {
      kept.push(point);
      keptPoint = point;
      heading = next;
    }
  }

  if (kept.length > 1 && !isNamed(keptPoint) && !isFar(keptPoint, segment[last])) kept.pop();
  kept.push(segment[last]);
  return kept;
}

const isNamed = (point: TrackPoint | PackedPoint) => !Array.isArray(point) && !!point.name;

const isFar = (from: TrackPoint | PackedPoint, to: TrackPoint | PackedPoint) =>
  Math.round(greatCircle(latitudeOf(from), longitudeOf(from), latitudeOf(to), longitudeOf(to))) >= MIN_STEP;

/** Every segment simplified; one of fewer than two points is no line and drops out. */
export function CompressRouteS<Point extends TrackPoint | PackedPoint>(
  line: Point[][],
  alphaMax: number,
): Point[][] {
  return line.filter(segment => segment.length >= 2).map(segment => CompressRoute(segment, alphaMax));
}

/** The names of way points on the points of their line. */
export function nameLine(line: TrackLine, wayPoints: readonly WayPoint[] = []): TrackLine {
  const named = line.map(segment => [...segment]);
  for (const wayPoint of wayPoints) {
    const {i = -1, j = -1, name} = wayPoint;
    const isThere = (point?: TrackPoint) =>
      point?.latitude === wayPoint.latitude && point.longitude === wayPoint.longitude;
    if (!name || !isThere(named[i]?.[j])) continue;
    // A single point is no line, so nobody is led to it: another segment begins or ends there.
    const segment =
      named[i].length > 1 ? named[i] : named.find(other => other.length > 1 && other.some(isThere));
    const place = segment === named[i] ? j : (segment?.findIndex(isThere) ?? -1);
    if (segment) segment[place] = {...segment[place], name};
  }
  return named;
}

/** Segments of which one begins where the one before ends: a route that was drawn in pieces, or starts elsewhere now. */
function joined(line: TrackLine): TrackLine {
  const whole: TrackLine = [];
  for (const [start, ...others] of line.filter(({length}) => length > 1)) {
    const before = whole.at(-1);
    const end = before?.at(-1);
    if (!before || !end || isFar(end, start)) whole.push([start, ...others]);
    else before.splice(-1, 1, isNamed(start) && !isNamed(end) ? start : end, ...others);
  }
  return whole;
}

/** A route made ready for guidance: simplified, with the names of its way points on its points. */
export const CompressRouteS_WayPoints = (line: TrackLine, wayPoints?: readonly WayPoint[]): TrackLine =>
  CompressRouteS(joined(nameLine(line, wayPoints)), ALPHA_MAX_SAVE);
