import {MIN_LAP_DIS, MIN_LAP_SEC} from '@/shell/Constants';
import type {PackedLine, PackedPoint, Place} from '@/types/track';
import {getDistance, getSecond, getSpeed, TOO_FAST} from './steps';

/** Metres since the start as the watch itself counted them, for the points where it says so. */
export type OwnMetres = Map<PackedPoint, number>;

/** The place of a point at which the watch had no position. */
export const NOWHERE: Place = {latitude: Number.NaN, longitude: Number.NaN};
export const isPlaced = ([latitude]: PackedPoint) => !Number.isNaN(latitude);

/** What of the lines can be drawn. */
export const getDrawn = (lines: PackedLine): PackedLine =>
  lines.map(points => points.filter(isPlaced)).filter(({length}) => length > 1);

/** km/h. Who got on less was waiting for the first position, or had gone indoors after the run. */
const UNDER_WAY = 3;

/**
 * The points of a recording that count: those with a position, and what was run before the first and after the last of
 * them. None when there are only stray positions, as a treadmill's watch finds them: its own laps tell more.
 */
export function pickCounted(segments: PackedLine, ownMetres: OwnMetres): PackedLine {
  const metresOf = (point: PackedPoint) => ownMetres.get(point) ?? Number.NaN;
  const speedOf = (from: PackedPoint, to: PackedPoint) =>
    getSpeed(metresOf(to) - metresOf(from), ((to[2] ?? 0) - (from[2] ?? 0)) / 1000);

  /**
   * What comes before the first position, from where the runner got under way. A few seconds stay out, as in all imports
   * before: reading a file again must not change its laps for them.
   */
  function getLead(all: PackedPoint[]): PackedPoint[] {
    const first = all.findIndex(isPlaced);
    const lead = all.slice(0, Math.max(0, first));
    const start = lead.findIndex((point, index) => {
      const speed = speedOf(point, all[first]);
      const isUnderWay = speed >= UNDER_WAY && speedOf(point, all[index + 1]) >= UNDER_WAY;
      return isUnderWay && speed <= TOO_FAST && getSecond(point, all[first]) >= MIN_LAP_SEC;
    });
    return start < 0 ? [] : lead.slice(start);
  }

  const points = segments.flat();
  const track = points.filter(isPlaced);
  const measured = points.filter(point => isPlaced(point) || ownMetres.has(point));
  // Read backwards, what comes after the last position comes before the first.
  const unplaced = [...getLead(measured), ...getLead(measured.reverse())];
  const leadsAnywhere = track.some(point => getDistance(track[0], point) >= MIN_LAP_DIS);
  if (unplaced.length > 0 && !leadsAnywhere) return [];
  const counted = new Set([...track, ...unplaced]);
  return segments
    .map(segment => segment.filter(point => counted.has(point)))
    .filter(({length}) => length > 0);
}
