import type {LngLat, Place} from '@/types/track';
import type {Datum, MapLine} from './types';

/** Points that a growing line sends again with each new one. */
const END = 500;

export type Shape = {
  type: 'Feature';
  properties: Record<string, never>;
  geometry: {type: 'MultiLineString'; coordinates: LngLat[][]};
};

type Dots = {
  type: 'FeatureCollection';
  features: {type: 'Feature'; properties: null; geometry: {type: 'Point'; coordinates: LngLat}}[];
};

/** A line as the map has it: what is settled, and the end, so that a new point costs the same on a long line. */
export type DrawnLine = {
  segments: Place[][];
  datum: Datum;
  points: number;
  settledPoints: number;
  settled: Shape;
  end: Shape;
  /** Where the settled segments begin. */
  starts: Dots;
};

/** What of a line is a source and a layer of its own. */
export const PARTS = ['settled', 'end', 'starts'] as const;

/** From further away the engine leaves short lines out, and others are specks: a dot stands where each begins. */
const FAR = 8;

/** How a part of a line is drawn, by the engine of the browser and that of phones. */
export function layerOf(
  part: (typeof PARTS)[number],
  {color, width = 3, isDashed = false}: Pick<MapLine, 'color' | 'width' | 'isDashed'>,
) {
  if (part === 'starts') {
    return {type: 'circle', maxzoom: FAR, paint: {'circle-color': color, 'circle-radius': 4}} as const;
  }
  return {
    type: 'line',
    layout: {'line-cap': 'round', 'line-join': 'round'},
    paint: {'line-color': color, 'line-width': width, ...(isDashed && {'line-dasharray': [1, 2]})},
  } as const;
}

export const countPoints = (segments: readonly (readonly unknown[])[]) =>
  segments.reduce((sum, {length}) => sum + length, 0);

const shape = (coordinates: LngLat[][]): Shape => ({
  type: 'Feature',
  properties: {},
  geometry: {type: 'MultiLineString', coordinates: coordinates.filter(({length}) => length > 1)},
});

const dots = (places: LngLat[]): Dots => ({
  type: 'FeatureCollection',
  features: places.map(coordinates => ({
    type: 'Feature',
    properties: null,
    geometry: {type: 'Point', coordinates},
  })),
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
  const starts = dots(settled.geometry.coordinates.map(([first]) => first));
  return {segments, datum, points, settledPoints: points, settled, end: shape([]), starts};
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
