import {GetSecondByTime, isEmpty, parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import type {HeartRateStats} from '@/types/heartRate';
import type {Lap, RunDetail, RunSummary, StoredRunDetail} from '@/types/run';
import {reading} from '../heartRate/summaries';

/** The results list's row of a run. `counter` is the one in the key of a run without a start time. */
export function getSummaryResult(
  run: RunDetail | StoredRunDetail,
  counter: number | null = null,
): RunSummary {
  const isZiz = run.kbn === 'ziz';
  const hasStart = !isEmpty(run.startTimeMilliSecond) && run.startTimeMilliSecond !== 0;
  return {
    kbn: run.kbn,
    name: run.name,
    date: run.date,
    startTimeMilliSecond: hasStart ? run.startTimeMilliSecond : undefined,
    totalDistance: (run.totalSecond ?? 1) > 0 ? run.totalDistance : 0,
    totalSecond: isEmpty(run.totalSecond) ? GetSecondByTime(run.totalTime) : run.totalSecond,
    totalTime: run.totalTime,
    averagePace: run.averagePace,
    colorNameE: isZiz ? run.colorNameE : undefined,
    paceMode: isZiz ? run.paceMode : undefined,
    yjxId: run.yjxIds ? undefined : run.yjxId,
    yjxIds: run.yjxIds,
    yjxDesc: run.yjxDesc || undefined,
    key: hasStart || counter === null ? undefined : `${run.date}${counter}`,
    comment: run.comment || undefined,
    objectId: run.objectId || undefined,
    deviceId: run.deviceId || undefined,
    gpsMode: run.gpsMode || undefined,
    isExcept: run.isExcept || undefined,
    isTreadmill: run.isTreadmill || undefined,
    shoeId: run.shoeId || undefined,
    ...cadenceOf(run.resultList),
    max_cadence: run.max_cadence || undefined,
    heartRate_run: withHighest(run),
    zoneCountRun: run.zoneCountRun,
  };
}

/** The highest reading may lie in a rest, and laps that were taken back leave theirs in the series alone. */
function withHighest(run: RunDetail | StoredRunDetail): HeartRateStats | undefined {
  const {heartRate_run: stats, heartRate_rest, maxHRList} = run;
  if (!stats) return undefined;
  const max = Math.max(reading(stats.max), reading(heartRate_rest?.max), maxHRList?.[0]?.val ?? 0);
  return {...stats, max: max || stats.max};
}

/** Steps per minute and metres per step, over the laps that know their cadence. */
function cadenceOf(laps: Lap[] = []): Pick<RunSummary, 'cadence' | 'stepLength'> {
  let metres = 0;
  let seconds = 0;
  let steps = 0;
  for (const lap of laps) {
    const {distance, realDistance, realDistanceGPS, realRunSecond, cadence} = lap;
    if (!cadence || !realRunSecond) continue;
    if (![distance, realDistance, realDistanceGPS].some(parseWholeNumber)) continue;
    metres += Number(isEmpty(realDistanceGPS) ? (realDistance ?? 0) : realDistanceGPS);
    seconds += Number(realRunSecond);
    steps += Math.trunc((2 * cadence * realRunSecond) / 60);
  }
  if (steps === 0) return {cadence: undefined, stepLength: undefined};
  return {cadence: Math.trunc((steps * 60) / seconds), stepLength: Math.round((metres / steps) * 100) / 100};
}
