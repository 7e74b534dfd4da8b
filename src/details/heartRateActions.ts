import {showMessage} from '@/platform/message';
import {lapByLap, setHeartRate} from '@/records/formats/heartRateOfLaps';
import {readRun} from '@/records/runStore';
import {resetHeartRate} from '@/results/runChanges';
import {GlobalState} from '@/shell/GlobalState';
import type {Lap, RunDetail} from '@/types/run';
import {withHeartRate} from './handmadeRows';

/** Seconds of running and resting. */
export const secondsOf = (laps: readonly Lap[]): number =>
  laps.reduce(
    (sum, {realRunSecond, realRestSecond}) =>
      sum + Math.max(0, Number(realRunSecond) || 0) + Math.max(0, Number(realRestSecond) || 0),
    0,
  );

/** Counts a stored run anew with another heart rate, one value a second; an empty one clears it. */
export async function replaceHeartRate(runKey: string, heartRateData: number[]) {
  const stored = await readRun(runKey);
  if (!stored) return showMessage('\r\n请从数据一览重新进入明细，再次修改\n\n');
  await resetHeartRate(runKey, {heartRateData, ...countHeartRate(stored, heartRateData)});
}

function countHeartRate(stored: RunDetail, series: number[]) {
  const {kbn, paceList, runList = [], resultList = []} = stored;
  const {zone} = GlobalState.config;
  if (kbn === 'handmade') {
    const {runList: rows, ...counted} = withHeartRate(runList, series, zone);
    return {...counted, laps: {runList: rows}};
  }
  const isRace = kbn === 'race';
  // The heart rate of a race belongs to all of it, not to its kilometres.
  const laps = isRace ? [{realRunSecond: series.length}] : resultList;
  const {resultList: countedLaps, ...counted} = setHeartRate(
    {resultList: laps},
    series,
    zone,
    lapByLap(stored),
  );
  return {...counted, laps: isRace ? {paceList} : {resultList: countedLaps}};
}
