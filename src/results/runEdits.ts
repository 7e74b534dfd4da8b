import {getMaxHRList} from '@/records/heartRate/summaries';
import type {WatchActivity} from '@/records/RunDataUtil';
import type {AnyRun} from '@/records/runStore';
import {getSummaryResult} from '@/records/storedForm/summary';
import {GetPace, isEmpty, rpadDecimalByZero, ToPaceFormat} from '@/shell/CommonUtil';
import type {HeartRateZone} from '@/types/heartRate';
import type {Lap, RunDetail, StoredRunDetail} from '@/types/run';

/** What a detail screen corrected in a run with laps. */
export type RunEdit = {
  /** Left out, they stay. */
  name?: string;
  comment?: string;
  laps: Lap[];
  /**
   * Only when the running time has changed: the new time, and all that was counted anew in the heart rate. A whole run
   * when it was read again from its source; then its series and its track count too.
   */
  totals?: Partial<RunDetail & WatchActivity>;
};

/** A new heart-rate series, or an empty one, which takes every trace of the heart rate out of the run. */
export type HeartRateEdit = Required<Pick<RunDetail, 'heartRateData'>> &
  Pick<
    RunDetail,
    | 'startTimeMilliSecond'
    | 'heartRate_run'
    | 'heartRate_rest'
    | 'zoneCountRun'
    | 'zoneCountRest'
    | 'maxHeartSecond_run'
    | 'maxHeartSecond_rest'
  > & {
    /** The laps with their own heart rates, under the name that they have in a run of its kind. */
    laps: Pick<RunDetail, 'resultList'> | Pick<RunDetail, 'paceList'> | Pick<RunDetail, 'runList'>;
  };

const metresOf = ({realDistance, realDistanceGPS}: Lap) =>
  Number(isEmpty(realDistanceGPS) ? realDistance : realDistanceGPS) || 0;

const sumOf = (laps: readonly Lap[] = []) => laps.reduce((sum, lap) => sum + metresOf(lap), 0);

/**
 * The run with its corrected laps, and its distance and pace as they follow from these. Both stay without laps, and when only
 * a text has changed: each lap's metres are rounded down, which would cost a marathon a tenth of a kilometre.
 */
export function editRun(
  run: StoredRunDetail,
  {name = run.name, comment = run.comment, laps, totals}: RunEdit,
): AnyRun {
  const totalSecond = totals?.totalSecond || getSummaryResult(run).totalSecond || 0;
  const metres = sumOf(laps);
  const isSameLength = !totals && metres === sumOf(run.resultList);
  const edited = {
    ...run,
    name,
    comment,
    resultList: laps,
    ...(laps.length > 0 &&
      !isSameLength && {
        ...(run.totalMeter === undefined ? {distance: metres} : {totalMeter: metres}),
        totalDistance: rpadDecimalByZero(metres / 1000, 1),
        averagePace: GetPace(totalSecond, metres, ' '),
      }),
  };
  return totals ? withTotals({...edited, totalSecond, totalTime: ToPaceFormat(totalSecond)}, totals) : edited;
}

function withTotals(run: StoredRunDetail, totals: Partial<RunDetail>): AnyRun {
  const {heartRateData, heartRateGroup, heartRateLength, maxHRList, polylines, max_cadence} = totals;
  const edited = {
    ...run,
    heartRate_run: totals.heartRate_run,
    heartRate_rest: totals.heartRate_rest,
    zoneCountRun: totals.zoneCountRun,
    zoneCountRest: totals.zoneCountRest,
    maxHeartSecond_run: totals.maxHeartSecond_run,
    maxHeartSecond_rest: totals.maxHeartSecond_rest,
    max_cadence: max_cadence ?? run.max_cadence,
    ...(heartRateData && {heartRateData, heartRateGroup, heartRateLength, maxHRList}),
  };
  // What was worked out from the old track is worked out anew from the new one.
  return polylines
    ? {...edited, polylines, gpsCompressed: undefined, ele: undefined, kmMarkers: undefined}
    : edited;
}

export function editHeartRate(run: StoredRunDetail, edit: HeartRateEdit, zone: HeartRateZone[]): AnyRun {
  const {laps, startTimeMilliSecond, ...heartRate} = edit;
  const edited = {
    ...run,
    ...laps,
    startTimeMilliSecond: isEmpty(startTimeMilliSecond) ? run.startTimeMilliSecond : startTimeMilliSecond,
    heartRateGroup: undefined,
    heartRateLength: undefined,
  };
  if (heartRate.heartRateData.length === 0) {
    return {
      ...edited,
      heartRateData: undefined,
      heartRate_run: undefined,
      heartRate_rest: undefined,
      zoneCountRun: undefined,
      zoneCountRest: undefined,
      zone: undefined,
      maxHRList: undefined,
      maxHeartSecond_run: undefined,
      maxHeartSecond_rest: undefined,
    };
  }
  return {
    ...edited,
    ...heartRate,
    zoneCountRest: heartRate.zoneCountRest ?? run.zoneCountRest,
    maxHRList: getMaxHRList(heartRate.heartRateData),
    zone,
  };
}
