import type {LatLng, LngLat, Place, TrackLine} from '@/types/track';
import {GetDistance, gcj_decrypt2, towards} from '../GeoUtil';

/** A kilometre that ends so few metres before a point of the line is marked on that point. */
const CLOSE = 10;

/**
 * Where a line passes each whole kilometre, as a run counts them; the gaps between segments don't count. Points and
 * markers are latitude first, or longitude first for maps.
 */
export function GetKmMarkersArray(
  line: TrackLine | LngLat[][] = [],
  lngFirst = false,
  accuracy?: number,
): [number, number][] {
  const markers: Place[] = [];
  /** Metres since the last marker. */
  let carried = 0;
  for (const segment of line) {
    for (let j = 1; j < segment.length; j++) {
      const end = place(segment[j]);
      let from = place(segment[j - 1]);
      let total = carried + GetDistance(from, end, false, accuracy);
      if (total >= 1000 && total <= 1000 + CLOSE) {
        markers.push(end);
        total = 0;
      }
      while (total > 1000 + CLOSE) {
        from = towards(from, end, 1000 - carried);
        markers.push(from);
        total -= 1000;
        carried = 0;
      }
      carried = total;
    }
  }
  return markers.map(({latitude, longitude}) => (lngFirst ? [longitude, latitude] : [latitude, longitude]));
}

const place = (point: Place | LngLat): Place =>
  Array.isArray(point) ? {latitude: point[1], longitude: point[0]} : point;

export const GetKmMarkers_Array2Json = (markers: LatLng[]): Place[] =>
  markers.map(([latitude, longitude]) => ({latitude, longitude}));

/** Markers for a map, converted to WGS-84 when it wants that. */
export const Markers_Array2MapBox = (markers: LatLng[] = [], toWgs = false): LngLat[] =>
  markers.map(([latitude, longitude]) => (toWgs ? gcj_decrypt2(longitude, latitude) : [longitude, latitude]));
