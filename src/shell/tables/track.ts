import type {LatLng, PackedLine, PackedPoint, RouteRow, TrackLine, TrackPoint, WayPoint} from '@/types/track';
import {flag, type Kind, key, list, needed, number, or, record, text} from '../shapes';

const measured: Kind<number | null | undefined> = value => (value === null ? null : number(value));

const openPoint = record<TrackPoint>({
  latitude: needed(number),
  longitude: needed(number),
  time: measured,
  ele: measured,
  hr: measured,
  name: text,
});

function packedPoint(parts: unknown[]): PackedPoint | undefined {
  const isSound = parts.every(part => typeof part === 'number' || part === null);
  const read = isSound ? parts : parts.map(part => number(part) ?? null);
  return typeof read[0] === 'number' && typeof read[1] === 'number' ? (read as PackedPoint) : undefined;
}

/** A point of a track in either form. */
const point: Kind<PackedPoint | TrackPoint | undefined> = value =>
  Array.isArray(value) ? packedPoint(value) : openPoint(value);

/** Others refer to points by their places: an odd one lies where the one before it does. */
function points(value: unknown): (PackedPoint | TrackPoint)[] | undefined {
  if (!Array.isArray(value)) return undefined;
  const read = value.map(point);
  if (read.every((part, place) => part !== undefined && part === value[place])) return value;
  let last = read.find(part => part !== undefined);
  if (!last) return [];
  return read.map(part => {
    last = part ?? last;
    return last as PackedPoint | TrackPoint;
  });
}

/** The line of a run or a route. Old documents hold either form of it, whatever their type says. */
export const trackLine = list(value => points(value) ?? []) as Kind<(PackedLine & TrackLine) | undefined>;
export const markers = points as Kind<LatLng[] | undefined>;

export const wayPoints = list(
  record<WayPoint>({
    i: number,
    j: number,
    name: or(text, ''),
    latitude: needed(number),
    longitude: needed(number),
  }),
);

const row = {
  key: needed(key),
  name: or(text, ''),
  totalDistance: or(number, 0),
  shareStr: or(text, ''),
  trackId: or(text, ''),
  isSample: flag,
};
export const routeRow = record<RouteRow>(row);
export const route = record({...row, polylines: trackLine, wayPoints});
