import type {LngLat, Place} from '@/types/track';
import type {Datum} from './types';

/** Points that a growing line sends again with each new one. */
const END = 500;

export type Shape = {
  type: 'Feature';
  properties: Record<string, never>;
  geometry: {type: 'MultiLineString'; coordinates: LngLat[][]};
};

/** A line as the map has it: what is settled, and the end, so that a new point costs the same on a long line. */
export type DrawnLine = {
  segments: Place[][];
  datum: Datum;
  points: number;
  settledPoints: number;
  settled: Shape;
  end: Shape;
};

export const countPoints = (segments: readonly (readonly unknown[])[]) =>
  segments.reduce((sum, {length}) => sum + length, 0);

const shape = (coordinates: LngLat[][]): Shape => ({
  type: 'Feature',
  properties: {},
  geometry: {type: 'MultiLineString', coordinates: coordinates.filter(({length}) => length > 1)},
});

/**
 * Brings a line up to date. Lists grow in place, so lengths tell what is new; a part that needn't be sent again is the
 * same object as before.
 */
export function drawLine(segments: Place[][], datum: Datum, before?: DrawnLine): DrawnLine {
  const points = countPoints(segments);
  const known = before?.segments === segments && before.datum === datum ? before : undefined;
  if (known?.points === points) return known;
  const toPair = (place: Place): LngLat => {
    const {latitude, longitude} = datum.toMap(place);
    return [longitude, latitude];
  };
  if (known && known.points < points && points - known.settledPoints <= END) {
    return {...known, points, end: shape(from(segments, known.settledPoints).map(part => part.map(toPair)))};
  }
  const settled = shape(segments.map(segment => segment.map(toPair)));
  return {segments, datum, points, settledPoints: points, settled, end: shape([])};
}

/** What follows after so many points, joined to the last of them. */
function from(segments: Place[][], settledPoints: number): Place[][] {
  const rest: Place[][] = [];
  let before = countPoints(segments);
  for (let i = segments.length - 1; i >= 0 && before > settledPoints; i--) {
    before -= segments[i].length;
    rest.unshift(segments[i].slice(Math.max(0, settledPoints - before - 1)));
  }
  return rest;
}
