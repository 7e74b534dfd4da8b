/*
 * Adds up the laps to the totals of the run, with running and resting kept apart. A lap marked as
 * rest gives no distance or pace, and its heart rate goes to the resting side.
 */
import {addUpHeartRate} from '@/records/ResultBuilder';
import {GetPace} from '@/shell/CommonUtil';
import type {LapFacts} from './lapFacts';
import {toNumber} from './lapRules';
import type {LapKind, TableRun, TableTotals} from './types';

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

export function getTotals(laps: readonly LapFacts[], kind: LapKind, run: TableRun): TableTotals {
  const ran = laps.filter(lap => !lap.isRest);
  const distance = sum(ran.map(lap => lap.distance));
  // A given total wins even if it is 0; the laps are summed only where there is none.
  const runSecond = run.totalSecond ?? sum(ran.map(lap => lap.runSecond));
  // Without GPS the time of a free run goes on through laps without distance.
  const restsInLaps = kind === 'workout' || run.gpsMode;
  // Negative rests count as 0, so they can't shorten the sum.
  const rests = laps.map(
    ({ranAsRest, lap}) => Math.max(0, toNumber(lap.realRestSecond)) + (restsInLaps ? ranAsRest : 0),
  );
  /** Seconds for a metre. */
  const paces = ran.map(lap => lap.runSecond / lap.distance);
  // The lap paces are already seconds for one metre, hence the 1: 590 s over 2000 m give 0.295, or
  // 4:55 per km. The last lap is cut off for the resting heart rate, and a rest under 1 s adds no
  // reading.
  return {
    distance,
    runSecond,
    restSecond: sum(rests),
    averagePace: GetPace(runSecond, distance),
    slowestPace: GetPace(Math.max(...paces), 1),
    fastestPace: GetPace(Math.min(...paces), 1),
    heartRate_run: addUpHeartRate(ran.map(({lap}) => lap.heartRate_run)),
    heartRate_rest: addUpHeartRate(
      laps
        .slice(0, -1)
        .flatMap(({isRest, lap}) => [
          isRest ? lap.heartRate_run : undefined,
          Number(lap.realRestSecond) >= 1 ? lap.heartRate_rest : undefined,
        ]),
    ),
  };
}
