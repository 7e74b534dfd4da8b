import {GetDistance as metresBetween} from '@/records/GeoUtil';
import {numberFromZero} from '@/shell/CommonUtil';
import {RDP_CLEAR_BUFFER_DIS, RDP_CLEAR_BUFFER_LEN, RDP_EPSLION} from '@/shell/Constants';
import type {Config} from '@/types/config';
import type {Place} from '@/types/track';
import type {GpsFix} from './engine';

/**
 * Draws the live track without the zigzag of GPS noise, and measures it: the latest fixes lie in a short buffer that is
 * simplified anew at each fix, and a fix adds the metres by which the simplified piece grew.
 */
export type TrackSmoother = {
  buffer: GpsFix[];
  /** The buffer simplified: the piece under way. */
  newPolyline: GpsFix[];
  /** Length of that piece. */
  preTotalDis: number;
  /** No piece has been handed out yet. */
  firstFlg: boolean;
};

export const Init = (): TrackSmoother => ({buffer: [], newPolyline: [], preTotalDis: 0, firstFlg: true});

/** Metres per second that nobody runs: half of such a step is noise. */
const TOO_FAST = 6.8;

const limits = (config: Config) => ({
  tolerance: numberFromZero(config.RDP_EPSLION) ?? RDP_EPSLION,
  points: numberFromZero(config.RDP_CLEAR_BUFFER_LEN) ?? RDP_CLEAR_BUFFER_LEN,
  metres: numberFromZero(config.RDP_CLEAR_BUFFER_DIS) ?? RDP_CLEAR_BUFFER_DIS,
});

/** The piece under way, without the joint that the piece before it ended with. */
export const GetLastPolyline = ({newPolyline, firstFlg}: TrackSmoother) =>
  firstFlg ? newPolyline : newPolyline.slice(1);

/** Takes the next fix; `newPolyline` is the piece that this finished, if it did. */
export function GetDistance(smoother: TrackSmoother, fix: GpsFix, config: Config) {
  const {tolerance, points, metres} = limits(config);
  const isFull =
    (points > 1 && smoother.buffer.length > points) || (metres > 1 && smoother.preTotalDis > metres);
  const buffer = [...(isFull ? smoother.buffer.slice(-1) : smoother.buffer), fix];
  const newPolyline = RDPsd(buffer, tolerance);
  const length = lengthOf(buffer, newPolyline, config.gpsDistanceAccuracy);
  return {
    smoother: {buffer, newPolyline, preTotalDis: length, firstFlg: smoother.firstFlg && !isFull},
    newPolyline: isFull ? GetLastPolyline(smoother) : null,
    distance: growth(buffer, length - (isFull ? 0 : smoother.preTotalDis)),
  };
}

function growth(buffer: GpsFix[], grown: number): number {
  const [before, fix] = buffer.slice(-2);
  if (!fix) return 0;
  const step = metresBetween(before, fix, true);
  const metres = grown < 0 ? step / 2 : grown;
  // A corner that is found late brings metres of earlier seconds: they are no sign of speed.
  const isNoise = Math.min(metres, step) / ((fix.time - before.time) / 1000) >= TOO_FAST;
  return isNoise ? metres / 2 : metres;
}

function lengthOf(buffer: GpsFix[], corners: GpsFix[], accuracy: number): number {
  let length = 0;
  let from = 0;
  for (const corner of corners.slice(1)) {
    const to = buffer.indexOf(corner, from + 1);
    const straight = metresBetween(buffer[from], corner, false, accuracy);
    length += straight + bend(buffer.slice(from, to + 1), straight);
    from = to;
  }
  return length;
}

/**
 * Metres by which a bend is longer than its chord. Without them a slow lap of a running track would lose 1.5 %. A mean
 * distance of less than a metre from the chord is noise.
 */
function bend(points: GpsFix[], chord: number): number {
  const end = points[points.length - 1];
  let sum = 0;
  for (const point of points) sum += besideLine(point, points[0], end).aside;
  const mean = sum / (points.length - 1);
  return chord > 0 && Math.abs(mean) >= 1 ? (6 * mean * mean) / chord : 0;
}

/** The Ramer-Douglas-Peucker simplification, with the tolerance in metres. */
export function RDPsd<Point extends Place>(points: Point[], tolerance: number): Point[] {
  const last = points.length - 1;
  let farthest = 0;
  let at = 0;
  for (let i = 1; i < last; i++) {
    const {distance} = besideLine(points[i], points[0], points[last]);
    if (distance > farthest) {
      farthest = distance;
      at = i;
    }
  }
  if (last < 2) return points;
  if (!(farthest > tolerance)) return [points[0], points[last]];
  return [...RDPsd(points.slice(0, at + 1), tolerance).slice(0, -1), ...RDPsd(points.slice(at), tolerance)];
}

const METRES_PER_DEGREE = 111_319.5;

/** Metres from the point to the line between two others, and how far it lies to the left (+) or right (-) of it. */
function besideLine(point: Place, start: Place, end: Place) {
  const [x, y] = offset(start, point);
  const [lineX, lineY] = offset(start, end);
  const length = Math.hypot(lineX, lineY);
  if (length === 0) return {distance: Math.hypot(x, y), aside: 0};
  const along = Math.min(1, Math.max(0, (x * lineX + y * lineY) / length ** 2));
  return {
    distance: Math.hypot(x - along * lineX, y - along * lineY),
    aside: (lineX * y - lineY * x) / length,
  };
}

/** The few metres of a piece are flat. */
const offset = (from: Place, to: Place) => [
  (to.longitude - from.longitude) * METRES_PER_DEGREE * Math.cos((from.latitude * Math.PI) / 180),
  (to.latitude - from.latitude) * METRES_PER_DEGREE,
];
