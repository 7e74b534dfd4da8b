import {ALPHA_MAX_SAVE, CompressRouteS, nameLine} from '@/records/GeoUtil';
import {DecompressGPSLine_Array2Json} from '@/records/RunDataUtil';
import {BMOB_MAX_LENGTH, SERVER_POLYLINE_MAX_LENGTH} from '@/shell/Constants';
import {needed, number, or, record, text} from '@/shell/shapes';
import {trackLine, wayPoints} from '@/shell/tables/track';
import type {LatLng, Place, TrackLine, WayPoint} from '@/types/track';

/*
 * A route on its way through the cloud: its places and names, and nothing of the run that it was made from.
 */

export type SharedRoute = {
  name: string;
  totalDistance: number;
  polylines: TrackLine;
  wayPoints?: WayPoint[];
};

const place = ({latitude, longitude}: Place): Place => ({latitude, longitude});

/** The route as a text; the number of its characters when they are too many. */
export function writeSharedRoute(route: SharedRoute, nickName: string): string | number {
  const {name, totalDistance, wayPoints} = route;
  const whole = route.polylines.map(segment => segment.map(place));
  const isShort = JSON.stringify(whole).length < BMOB_MAX_LENGTH / 2;
  const polylines = isShort ? whole : pack(route.polylines, wayPoints);
  const {length} = JSON.stringify(polylines);
  if (length > BMOB_MAX_LENGTH) return length;
  return JSON.stringify({nickName, trackName: name, totalDistance, polylines, wayPoints});
}

/** Fewer points, but the named ones, which carry the way points, and the ends. */
function pack(line: TrackLine, wayPoints: WayPoint[] = []): LatLng[][] {
  const simple = CompressRouteS(nameLine(line, wayPoints), ALPHA_MAX_SAVE);
  const {length} = JSON.stringify(simple.map(segment => segment.map(place)));
  const step = Math.floor(length / SERVER_POLYLINE_MAX_LENGTH) + 1;
  return simple.map(segment =>
    segment
      .filter(({name}, index) => index % step === 0 || index === segment.length - 1 || name)
      .map(({latitude, longitude}): LatLng => [latitude, longitude]),
  );
}

const body = record({
  nickName: or(text, ''),
  nikeName: or(text, ''),
  trackName: or(text, ''),
  totalDistance: or(number, 0),
  polylines: needed(trackLine),
  wayPoints,
});

const isOnEarth = ({latitude, longitude}: Place) => Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180;

/** As many characters as can be typed into the field. */
const LONGEST_NAME = 50;

/** A route out of the cloud, with the name of who shared it; null when it is none. */
export function readSharedRoute(value: unknown): (SharedRoute & {shareName: string}) | null {
  const route = body(value);
  if (!route) return null;
  const {nickName, nikeName, trackName, totalDistance, wayPoints = []} = route;
  const polylines = DecompressGPSLine_Array2Json(route.polylines)
    .map(segment => segment.map(place))
    .filter(({length}) => length > 0);
  if (polylines.length === 0 || !polylines.flat().every(isOnEarth)) return null;
  return {
    shareName: (nickName || nikeName).slice(0, LONGEST_NAME),
    name: trackName.slice(0, LONGEST_NAME),
    totalDistance,
    polylines,
    wayPoints: wayPoints.map(point => ({name: point.name.slice(0, LONGEST_NAME), ...place(point)})),
  };
}
