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
  const {resultList = []} = stored;
  const {resultList: laps, ...counted} = setHeartRate({resultList}, heartRateData, GlobalState.config.zone);
  await resetHeartRate(runKey, {heartRateData, ...counted, laps: {resultList: laps}});
}
