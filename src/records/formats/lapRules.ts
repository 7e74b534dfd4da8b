import {parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import {MIN_LAP_DIS, MIN_LAP_SEC} from '@/shell/Constants';
import type {LinkSettings} from '@/types/config';

/** How an imported track becomes laps and the rests between them. A limit that nothing reaches is a rule switched off. */
export type LapRules = {
  /** False: files that have laps of their own keep them. */
  isCut: boolean;
  /** Seconds: a longer step is a pause. */
  pause: number;
  /** km/h: so many steps in a row below this speed are a rest. */
  slowSpeed: number;
  slowSteps: number;
  /** Metres after which a lap ends. */
  distance: number;
  /** Where the track breaks off, or the watch began a new lap, a lap ends. */
  isCutBySegment: boolean;
  bySeconds?: Fartlek;
  byMetres?: Fartlek;
};

/** Laps of changing length between warm-up and cool-down, in seconds or in metres. */
export type Fartlek = {warmUp: number; loop: number[]; coolDown: number};

export function getLapRules(settings: LinkSettings): LapRules {
  return {
    isCut: settings.isLapStridon,
    pause: limit(settings.isLapInterval, settings.lapInterval),
    slowSpeed: settings.isLapSlowSpeed ? Number(settings.lapSlowSpeed) : 0,
    slowSteps: Number(settings.lapSlowCount),
    distance: limit(settings.isLapDistance, settings.lapDistance),
    isCutBySegment: settings.isLapOrignal,
    bySeconds: settings.isFartletSec
      ? fartlek(settings.fartletWarmUpSec, settings.fartletLoopSec, settings.fartletCoolDownSec, MIN_LAP_SEC)
      : undefined,
    byMetres: settings.isFartletDis
      ? fartlek(settings.fartletWarmUpDis, settings.fartletLoopDis, settings.fartletCoolDownDis, MIN_LAP_DIS)
      : undefined,
  };
}

/** A field that was left empty is stored as 0, which would make a lap of every step. */
const limit = (isOn: boolean, value: number | string) =>
  isOn && Number(value) >= 1 ? Number(value) : Number.POSITIVE_INFINITY;

/** Files opened with the app keep their laps; a track without any is cut by distance alone. */
export const keepOwnLaps = (rules: LapRules): LapRules => ({
  ...rules,
  isCut: false,
  pause: Number.POSITIVE_INFINITY,
  slowSpeed: 0,
});

function fartlek(warmUp?: string, loop = '', coolDown?: string, shortest = 0): Fartlek {
  const laps = loop.split(',').map(parseWholeNumber);
  return {
    warmUp: parseWholeNumber(warmUp),
    loop: laps.filter(length => length >= shortest),
    coolDown: parseWholeNumber(coolDown),
  };
}
