import {isAt} from '@/records/track/wayPoints';
import type {Place, WayPoint} from '@/types/track';

/** A point of a line by its place: its segment, and where it stands in it. */
export type PointAt = {i: number; j: number};

/** The place of the point with that number, counted from 1 over all segments. */
export function pointAt(line: readonly (readonly unknown[])[], step: number): PointAt {
  let before = 0;
  for (const [i, {length}] of line.entries()) {
    if (before + length >= step) return {i, j: step - before - 1};
    before += length;
  }
  return {i: 0, j: 0};
}

/** The number of a point, counted from 1 over all segments. */
export const stepOf = (line: readonly (readonly unknown[])[], {i, j}: PointAt) =>
  line.slice(0, i).reduce((sum, {length}) => sum + length, 0) + j + 1;

/** The same line, beginning and ending at one of its points; nothing joins its old ends. */
export function startAt<Point extends Place>(line: readonly Point[][], {i, j}: PointAt): Point[][] {
  return [line[i].slice(j), ...line.slice(i + 1), ...line.slice(0, i), line[i].slice(0, j + 1)];
}

/**
 * The way points of a line whose segments may have changed places. Each stays where it was if its coordinates are still
 * there, or goes to the first point that has them. No point gets two: the names of a joint lie on both of its ends.
 */
export function findWayPoints(
  line: readonly (readonly Place[])[],
  wayPoints: readonly WayPoint[],
): WayPoint[] {
  const taken = new Set<string>();
  const found = wayPoints.flatMap((wayPoint): WayPoint[] => {
    const places = line.flatMap((segment, i) =>
      segment.flatMap((point, j) => (isAt(point, wayPoint) ? [{i, j}] : [])),
    );
    if (places.length === 0) return [wayPoint];
    const free = places.filter(({i, j}) => !taken.has(`${i} ${j}`));
    const place = free.find(({i, j}) => i === wayPoint.i && j === wayPoint.j) ?? free[0];
    if (!place) return [];
    taken.add(`${place.i} ${place.j}`);
    return [{...wayPoint, ...place}];
  });
  return found.sort((a, b) => (a.i ?? 0) - (b.i ?? 0));
}

/** The way points once a point has got another name, or none. The other end of a joint follows. */
export function withName(wayPoints: readonly WayPoint[], named: WayPoint): WayPoint[] {
  const {i, j, name} = named;
  const before = wayPoints.find(point => point.i === i && point.j === j);
  if (!before) return name ? [...wayPoints, named] : [...wayPoints];
  return wayPoints.map(point =>
    isAt(point, before) && point.name === before.name ? {...point, name} : point,
  );
}
