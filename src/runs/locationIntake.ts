import type {Position} from '@/platform/location';
import {gcj_encrypt} from '@/records/GeoUtil';
import {toShortEle} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import type {Config} from '@/types/config';
import type {GpsFix} from './engine';

/** Errors without a good fix for so many milliseconds are worth a word. */
const PATIENCE = 10_000;
/** Phones say nothing when they lose the signal. A runner who stands gets no fix either, until some steps are made. */
const SILENCE = 60_000;
export const NO_SIGNAL = '没有定位信号';
/** Milliseconds by which the usual delay may grow from fix to fix: a clock that was set is followed in the end. */
const DRIFT = 10;
/** A position that is so much older than the one before comes after the phone's clock was set back. */
const SET_BACK = 60_000;

/** What the intake of one run remembers of the location service. */
export type LocationIntake = {
  discardCount: number;
  lastTime: number;
  /** What the times of positions lack since the phone's clock was set back. */
  missing: number;
  /** From the time that a fix carries to its arrival, when it isn't late: the clocks differ by some seconds, too. */
  delay: number;
  /** When the last good fix came, and when the runner last rested. */
  goodAt: number | null;
  restedAt: number;
  troubleSince: number | null;
  reason: string;
  hasTold: boolean;
};

/** `lastTime` is that of the last fix in a run that is under way. */
export const newIntake = ({waitingGPS}: Config, lastTime = 0): LocationIntake => ({
  discardCount: waitingGPS ? GlobalState.GPS_READY_COUNT : 0,
  lastTime,
  missing: 0,
  delay: Number.POSITIVE_INFINITY,
  goodAt: null,
  restedAt: 0,
  troubleSince: null,
  reason: '',
  hasTold: false,
});

type Taken = {fix: GpsFix; madeAt: number; accuracy: number | null; speed: number | null};

/** Turns a position that arrives `at` into a fix in the stored coordinates; null when it is to be dropped. */
export function takePosition(
  intake: LocationIntake,
  position: Position,
  at: number,
  config: Config,
): Taken | null {
  const {latitude, longitude, altitude, accuracy, speed} = position;
  if (config.checkGpsMaxSpeed && speed !== null && speed >= config.gpsMaxSpeed) return null;
  if (intake.discardCount > 0) {
    intake.discardCount--;
    return null;
  }
  if (!(Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180)) return null;
  if (position.time + intake.missing < intake.lastTime - SET_BACK) {
    intake.missing = at - position.time - (Number.isFinite(intake.delay) ? intake.delay : 0);
  }
  const time = position.time + intake.missing;
  // Few sources keep to an interval of more than a second by themselves.
  if (config.locationInterval > 1000 && Math.abs(time - intake.lastTime) < config.locationInterval - 500) {
    return null;
  }
  intake.lastTime = time;
  intake.goodAt = at;
  intake.troubleSince = null;
  intake.hasTold = false;
  intake.delay = Math.min(at - time, intake.delay + DRIFT);
  const fix = {...gcj_encrypt(latitude, longitude), ele: toShortEle(altitude), time};
  return {fix, madeAt: time + intake.delay, accuracy, speed};
}

export function takeError(intake: LocationIntake, reason: string, at: number) {
  intake.troubleSince ??= at;
  intake.reason = reason;
}

/** What to tell the runner, once for each loss: the signal has been missing for a while. */
export function troubleToTell(intake: LocationIntake, at: number, isRunning: boolean): string | null {
  if (!isRunning) intake.restedAt = at;
  const {troubleSince, goodAt, restedAt, hasTold, reason} = intake;
  const isFailing = troubleSince !== null && at - troubleSince >= PATIENCE;
  const isSilent = goodAt !== null && at - goodAt >= SILENCE && at - restedAt >= PATIENCE;
  if (hasTold || (!isFailing && !isSilent)) return null;
  intake.hasTold = true;
  return `\r\n${NO_SIGNAL}\n${isFailing ? reason : ''}`;
}
