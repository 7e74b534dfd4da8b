import type {PackedLine, PackedPoint} from '@/types/track';
import type {Step} from './cutLap';
import {getLongGap} from './longGap';
import {getDistance, getSecond, getSpeed} from './steps';

/** Metres since the start as the watch itself counted them, for the points where it says so. */
export type OwnMetres = Map<PackedPoint, number>;

export type Measure = {
  accuracy: number;
  ownMetres?: OwnMetres;
  /** Only its corners are left, so that no step inside a segment is a pause. */
  hasCornersOnly?: boolean;
};

/** What lies between two points. A pause has metres, too: as far as the runner was from where it began. */
type JudgedStep = Step & {isPause: boolean};

/** km/h by the watch's own metres. One that was paused for a part of the gap counts less. */
const RUNNING = 6;

/**
 * Tells which steps of a track are pauses: those of `pause` seconds or more, unless the watch measured on, or writes so
 * seldom that this one is like the others and the runner got on in it. Where the track breaks off nothing else counts.
 */
export function judgeSteps(
  segments: PackedLine,
  pause: number,
  {accuracy, ownMetres = new Map(), hasCornersOnly = false}: Measure,
) {
  const longGap = getLongGap(segments.map(points => points.map(([, , time]) => time ?? 0)));

  return (from: PackedPoint, to: PackedPoint, isBreak = false): JudgedStep => {
    const seconds = getSecond(from, to);
    const metres = isBreak ? 0 : getDistance(from, to, accuracy);
    if (seconds < pause) return {metres, seconds, isPause: false};
    const measured = (ownMetres.get(to) ?? Number.NaN) - (ownMetres.get(from) ?? Number.NaN);
    if (getSpeed(measured, seconds) >= RUNNING) return {metres: measured, seconds, isPause: false};
    const isLikeOthers = hasCornersOnly || (seconds < longGap && metres >= seconds);
    return {metres, seconds, isPause: isBreak || !Number.isNaN(measured) || !isLikeOthers};
  };
}
