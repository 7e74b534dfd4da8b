import type {Place, WayPoint} from '@/types/track';

/** Places are equal or not; there is no "near". */
export const isAt = (a: Place | null | undefined, b: Place | null | undefined) =>
  !!a && !!b && a.latitude === b.latitude && a.longitude === b.longitude;

/**
 * The way points of a line as they are stored: each names the points that have its coordinates, one a segment, and each
 * point has one name, that of the first. Those that lie on no point any more drop out.
 */
export function settleWayPoints(
  line: readonly (readonly Place[])[],
  wayPoints: readonly WayPoint[],
): WayPoint[] {
  const taken = new Set<string>();
  return wayPoints.flatMap(({name, latitude, longitude}) =>
    line.flatMap((segment, i): WayPoint[] => {
      const j = segment.findIndex(point => isAt(point, {latitude, longitude}));
      if (!name || j < 0 || taken.has(`${i} ${j}`)) return [];
      taken.add(`${i} ${j}`);
      return [{i, j, name, latitude, longitude}];
    }),
  );
}
