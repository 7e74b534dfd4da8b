import {isEmpty, parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import type {HeartRateStats} from '@/types/heartRate';
import type {Lap} from '@/types/run';
import {lapRules, measuredDistance, toNumber} from './lapRules';
import type {LapKind} from './types';

/** A lap with what every step of the table asks of it. */
export type LapFacts = {
  lap: Lap;
  index: number;
  isLast: boolean;
  distance: number;
  marathonDistance: number;
  runSecond: number;
  /** Run seconds that count as rest: all of a lap that went nowhere. */
  ranAsRest: number;
  /** The rest after the lap, and those. */
  restSecond: number;
  /** A lap without distance or run seconds counts as a rest, its heart rate too. */
  isRest: boolean;
  /** Heart rate of a lap that was run. */
  heartRate?: HeartRateStats;
};

export function readLaps(laps: readonly Lap[], kind: LapKind, gpsMode = false): LapFacts[] {
  return laps.map((lap, index) => {
    const distance = lapRules[kind].distanceOf(lap, gpsMode);
    const runSecond = toNumber(lap.realRunSecond);
    const isRest = !(distance > 0 && runSecond > 0);
    // How far a lap has come that is being run on a track isn't known yet.
    const isOpen = kind === 'workout' && isEmpty(lap.realDistance);
    const ranAsRest = distance > 0 || isOpen ? 0 : runSecond;
    return {
      lap,
      index,
      isLast: index === laps.length - 1,
      distance,
      marathonDistance: measuredDistance(lap, gpsMode),
      runSecond,
      ranAsRest,
      restSecond: parseWholeNumber(lap.realRestSecond) + Math.trunc(ranAsRest),
      isRest,
      ...(!isRest && {heartRate: lap.heartRate_run}),
    };
  });
}
