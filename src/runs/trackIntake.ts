import {GetDistance as metresBetween} from '@/records/GeoUtil';
import {GetPaceBySpeed} from '@/shell/CommonUtil';
import type {Config} from '@/types/config';
import type {TrackLine} from '@/types/track';
import type {GpsFix, RunState} from './engine';
import * as TrackSmoother from './gpsSmoother';
import {NO_PACE} from './pace';

/** How fixes become metres and a track, in every kind of run. */
export type TrackState = Pick<RunState, 'polylines' | 'newPolylines'> & {
  smoother: TrackSmoother.TrackSmoother;
  /** The last fix that counted, from which the next one is measured; null where a new stretch begins. */
  lastFix: GpsFix | null;
  /** The stretch has its first metres. Until then its first fix may prove wrong, and is no part of the track. */
  isStretchBegun: boolean;
  /** The next metres join the last segment of the track. */
  isLineOpen: boolean;
  /** "m:ss" per km between the last two fixes that counted. */
  realtimePace: string;
};

export const newTrack = (): TrackState => ({
  polylines: [],
  newPolylines: [],
  smoother: TrackSmoother.Init(),
  lastFix: null,
  isStretchBegun: false,
  isLineOpen: false,
  realtimePace: NO_PACE,
});

/**
 * Milliseconds of standing still, or with the app closed, after which distances are measured anew. Judged from before
 * the stop, the runner would be too slow for many metres after it.
 */
const STANDSTILL = 60_000;

/** From the last fix that counted to a new one: metres, and metres per second. */
export type Step = {metres: number; speed: number};

/** Null for a stretch's first fix, and for one that repeats the last place or is older than it. */
export function stepTo({lastFix}: TrackState, fix: GpsFix, config: Config): Step | null {
  if (!lastFix || fix.time <= lastFix.time) return null;
  if (fix.latitude === lastFix.latitude && fix.longitude === lastFix.longitude) return null;
  const metres = metresBetween(lastFix, fix, false, config.gpsDistanceAccuracy);
  return {metres, speed: (metres * 1000) / (fix.time - lastFix.time)};
}

/** Answers the metres that the fix adds to the run. What can't be true adds none, and leaves no trace. */
export function takeFix(
  track: TrackState,
  fix: GpsFix,
  config: Config,
  step = stepTo(track, fix, config),
): number {
  if (!track.lastFix) {
    track.lastFix = fix;
    track.realtimePace = NO_PACE;
  }
  if (!step) return 0;
  const kmh = step.speed * 3.6;
  const isTooFast = config.checkGpsMaxSpeed && kmh >= config.gpsMaxSpeed;
  if (kmh <= 1 || isTooFast) {
    track.realtimePace = NO_PACE;
    if (isTooFast && !track.isStretchBegun) track.lastFix = fix;
    if (kmh <= 1 && fix.time - track.lastFix.time > STANDSTILL) {
      endStretch(track, {brokenLine: false});
      track.lastFix = fix;
    }
    return 0;
  }
  track.realtimePace = GetPaceBySpeed(kmh);
  if (!track.isStretchBegun) {
    track.isStretchBegun = true;
    if (!track.isLineOpen) {
      track.isLineOpen = true;
      track.polylines.push([]);
      track.newPolylines.push([]);
    }
    addPoint(track, track.lastFix, config);
  }
  track.lastFix = fix;
  return addPoint(track, fix, config) ?? step.metres;
}

/** With the smoother on, answers the metres as it sees them. */
function addPoint(track: TrackState, fix: GpsFix, config: Config): number | undefined {
  track.polylines[track.polylines.length - 1].push(fix);
  if (!config.isRDP) {
    handOutPiece(track);
    track.newPolylines.at(-1)?.push(fix);
    return undefined;
  }
  const {smoother, newPolyline, distance} = TrackSmoother.GetDistance(track.smoother, fix, config);
  track.smoother = smoother;
  if (newPolyline) track.newPolylines.at(-1)?.push(...newPolyline);
  return distance;
}

/** The smoother's piece under way joins the track, and the smoother starts anew. */
function handOutPiece(track: TrackState) {
  if (!track.smoother.buffer.length) return;
  track.newPolylines.at(-1)?.push(...TrackSmoother.GetLastPolyline(track.smoother));
  track.smoother = TrackSmoother.Init();
}

/** After a rest nothing is measured from the fix before it; the line ends there too if the runner wants it broken. */
export function endStretch(track: TrackState, {brokenLine}: Pick<Config, 'brokenLine'>) {
  handOutPiece(track);
  track.lastFix = null;
  track.isStretchBegun = false;
  if (brokenLine) track.isLineOpen = false;
}

/** The track for a map, with the piece that is still being smoothed; the run goes on with its own lists. */
export function getShownTrack({
  newPolylines,
  smoother,
}: Pick<TrackState, 'newPolylines' | 'smoother'>): TrackLine {
  const track = newPolylines.map(segment => [...segment]);
  track.at(-1)?.push(...TrackSmoother.GetLastPolyline(smoother));
  return track.filter(({length}) => length > 0);
}
