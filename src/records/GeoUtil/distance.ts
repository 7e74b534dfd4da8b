import type {Place} from '@/types/track';

const EARTH_RADIUS = 6378137;
export const radians = (degrees: number) => (degrees * Math.PI) / 180;
const degrees = (angle: number) => (angle * 180) / Math.PI;

/** A run measures a little shorter than the line through its fixes, which zigzags. */
const RUN_PER_LINE = 0.995;

/** Metres to which a step may be rounded. Whole ones would make 4.4 or 6 km of 5. */
const COARSEST = 0.01;

/** Metres between two points as a run counts them, or `exact`, rounded to multiples of `accuracy`, or to centimetres. */
export function GetDistance(from: Place, to: Place, exact = false, accuracy = 0.01): number {
  const line = greatCircle(from.latitude, from.longitude, to.latitude, to.longitude);
  // Dividing by 100 keeps the decimals clean, where multiplying by 0.01 would not.
  const perMetre = 1 / Math.min(accuracy, COARSEST);
  const rounded = Math.round(line * perMetre) / perMetre;
  return exact ? rounded : rounded * RUN_PER_LINE;
}

export function greatCircle(latitude1: number, longitude1: number, latitude2: number, longitude2: number) {
  const north = Math.sin(radians(latitude2 - latitude1) / 2);
  const east = Math.sin(radians(longitude2 - longitude1) / 2);
  const haversine = north * north + Math.cos(radians(latitude1)) * Math.cos(radians(latitude2)) * east * east;
  return 2 * EARTH_RADIUS * Math.asin(Math.sqrt(Math.min(1, haversine)));
}

/** The point so many metres from `start` on the course of constant bearing to `end`; a negative distance lies behind. */
export function towards(start: Place, end: Place, metres: number): Place {
  const bearing = rhumbBearing(start, end);
  const angle = metres / EARTH_RADIUS;
  const phi = radians(start.latitude);
  const sinLatitude = Math.sin(phi) * Math.cos(angle) + Math.cos(phi) * Math.sin(angle) * Math.cos(bearing);
  const east = Math.atan2(
    Math.sin(bearing) * Math.sin(angle) * Math.cos(phi),
    Math.cos(angle) - Math.sin(phi) * sinLatitude,
  );
  return {
    latitude: degrees(Math.asin(sinLatitude)),
    longitude: within180(start.longitude + degrees(east)),
  };
}

function rhumbBearing(start: Place, end: Place): number {
  const stretched = (latitude: number) => Math.log(Math.tan(radians(latitude) / 2 + Math.PI / 4));
  const east = radians(within180(end.longitude - start.longitude));
  return Math.atan2(east, stretched(end.latitude) - stretched(start.latitude));
}

function within180(longitude: number): number {
  if (longitude > 180) return longitude - 360;
  return longitude < -180 ? longitude + 360 : longitude;
}

/** Metres of a line as a run counts them; the gaps between segments don't count. */
export function lineLength(line: readonly (readonly Place[])[], accuracy?: number): number {
  let metres = 0;
  for (const segment of line) {
    for (let i = 1; i < segment.length; i++)
      metres += GetDistance(segment[i - 1], segment[i], false, accuracy);
  }
  return metres;
}
