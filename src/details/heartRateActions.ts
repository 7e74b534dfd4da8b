import {showMessage} from '@/platform/message';
import {setHeartRate} from '@/records/formats';
import {readRun} from '@/records/runStore';
import {resetHeartRate} from '@/results/runChanges';
import {GlobalState} from '@/shell/GlobalState';
import type {Lap} from '@/types/run';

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
  const {kbn, paceList, resultList = []} = stored;
  const isRace = kbn === 'race';
  // The heart rate of a race belongs to all of it, not to its kilometres.
  const laps = isRace ? [{realRunSecond: heartRateData.length}] : resultList;
  const counted = setHeartRate({resultList: laps}, heartRateData, GlobalState.config.zone);
  const {resultList: countedLaps, ...ofRun} = counted;
  const edit = {heartRateData, ...ofRun, laps: isRace ? {paceList} : {resultList: countedLaps}};
  await resetHeartRate(runKey, edit);
}
