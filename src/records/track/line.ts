import {LOCAL_POLYLINE_MAX_LENGTH, SERVER_POLYLINE_MAX_LENGTH} from '@/shell/Constants';
import type {LngLat, PackedLine, PackedPoint, TrackLine, TrackPoint} from '@/types/track';
import {CompressRouteS, gcj_decrypt2} from '../GeoUtil';

/*
 * The forms of a GPS line. Screens work on points {latitude, longitude, time, ele, hr}; what is stored and uploaded has
 * points [latitude, longitude, time, ele, hr]; maps take [longitude, latitude].
 */

type AnyLine = TrackLine | PackedLine;

/** Tells the stored form by its first point. Old documents hold either. */
export function isPacked(line: AnyLine): line is PackedLine {
  return Array.isArray(line.find(segment => segment.length > 0)?.[0]);
}

function packPoint({latitude, longitude, time, ele, hr}: TrackPoint): PackedPoint {
  if (hr !== undefined) return [latitude, longitude, time ?? null, ele ?? null, hr];
  if (ele !== undefined) return [latitude, longitude, time ?? null, ele];
  return time === undefined ? [latitude, longitude] : [latitude, longitude, time];
}

function unpackPoint(packed: PackedPoint, lngFirst: boolean): TrackPoint {
  const point: TrackPoint = lngFirst
    ? {latitude: packed[1], longitude: packed[0]}
    : {latitude: packed[0], longitude: packed[1]};
  if (packed.length > 2) point.time = packed[2];
  if (packed.length > 3) point.ele = packed[3];
  if (packed.length > 4) point.hr = packed[4];
  return point;
}

/** No point has a longer text, so that most lines needn't be written out to be measured. */
const LONGEST_POINT = 200;

/** Every so many points of each segment, so that the line's text gets shorter than `maxLength`. */
function thin<Point>(line: Point[][], maxLength: number): Point[][] {
  const points = line.reduce((sum, segment) => sum + segment.length, 0);
  if (points * LONGEST_POINT < maxLength) return line;
  const step = Math.floor(JSON.stringify(line).length / maxLength) + 1;
  return step === 1 ? line : line.map(segment => segment.filter((_, index) => index % step === 0));
}

export function CompressGPSLine_Json2Array(line: AnyLine, maxLength: number): PackedLine {
  return isPacked(line) ? line : thin(line, maxLength).map(segment => segment.map(packPoint));
}

export function CompressGPSLine_Array2Array(line: PackedLine, maxLength: number): PackedLine {
  return isPacked(line) ? thin(line, maxLength) : line;
}

export const CompressGPSLine_save_Json2Array = (line: AnyLine) =>
  CompressGPSLine_Json2Array(line, LOCAL_POLYLINE_MAX_LENGTH);

export const CompressGPSLine_save_Array2Array = (line: PackedLine) =>
  CompressGPSLine_Array2Array(line, LOCAL_POLYLINE_MAX_LENGTH);

/** Uploaded lines keep only their corners: the points where they turn by `alphaMax` radians or more. */
export const CompressGPSLine_upload_Json2Array = (line: TrackLine, alphaMax: number) =>
  CompressGPSLine_Json2Array(CompressRouteS(line, alphaMax), SERVER_POLYLINE_MAX_LENGTH);

export const CompressGPSLine_upload_Array2Array = (line: PackedLine, alphaMax: number) =>
  CompressGPSLine_Array2Array(CompressRouteS(line, alphaMax), SERVER_POLYLINE_MAX_LENGTH);

export function DecompressGPSLine_Array2Json(line: AnyLine, lngFirst = false): TrackLine {
  return isPacked(line) ? line.map(segment => segment.map(point => unpackPoint(point, lngFirst))) : line;
}

/** A line for a map, converted to WGS-84 when it wants that. */
export const GPSLine_Json2MapBox = (line: AnyLine, toWgs = false): LngLat[][] =>
  line.map(segment => GPSLine_Json2MapBox_one(segment, toWgs));

export function GPSLine_Json2MapBox_one(points: (TrackPoint | PackedPoint)[], toWgs = false): LngLat[] {
  return points.map(point => {
    const [latitude, longitude] = Array.isArray(point) ? point : [point.latitude, point.longitude];
    return toWgs ? gcj_decrypt2(longitude, latitude) : [longitude, latitude];
  });
}
