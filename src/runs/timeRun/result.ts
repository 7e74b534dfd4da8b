/*
 * Turns the state of a free run into the record that is stored or shown. `finish` drops empty laps
 * from the end, rounds the rest for storage and lets `getTimeResult` build the detail, then puts
 * its own totals, track and name over it. It takes the laps as they stand, so one still being run
 * has to be closed first, as `soFar` does on a copy.
 */
import {getTimeResult} from '@/records/ResultBuilder';
import {GetPace, ToPaceFormat} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import type {Lap, RunDetail} from '@/types/run';
import type {FinishedRun, RunSettings} from '../engine';
import {storedHeartRate} from '../heartRate';
import {closeLap} from './laps';
import type {TimeRunLap, TimeRunState} from './state';

/** The run up to its last running second: the rest before the end is no part of it. */
export function finish(state: TimeRunState, {config}: RunSettings): FinishedRun {
  const {startTimeMilliSecond, distanceGPS, gpsMode, name} = state;
  const laps = withoutEmptyEnd(state.speedList);
  const start = startTimeMilliSecond ?? 0;
  // Clock time, with the rests between laps: running until 420, resting until 550 and running
  // until 710 gives 710 here, but 580 in `totalSecond`.
  const ranSeconds = Math.round(((laps.at(-1)?.ranUntil ?? start) - start) / 1000);
  const recorded = {
    startTimeMilliSecond: start,
    gpsMode,
    distance: Math.round(distanceGPS * 100) / 100,
    resultList: laps.map((lap, index) => toStoredLap(lap, index === laps.length - 1)),
    ...storedHeartRate(state, ranSeconds, config.zone),
  };
  const built = getTimeResult(recorded, true);
  const totalSecond = Math.round(state.totalRunSecond);
  const polylines = state.polylines.filter(segment => segment.length > 0);
  const detail: RunDetail = {
    ...built,
    totalSecond,
    totalTime: ToPaceFormat(totalSecond),
    averagePace: GetPace(totalSecond, distanceGPS, built.averagePace),
    polylines,
    kmMarkers: state.kmMarkers,
    name: name || built.name,
    ver: GlobalState.DETAIL_DATA_VER,
  };
  return {detail, isNamedByPlace: !name && polylines.length > 0};
}

/**
 * `closeLap` assigns fields and replaces list entries, so a shallow copy with its own list keeps
 * the live run unchanged. Closing the live lap at 60 seconds without restarting its clock would
 * count those 60 again later.
 */
export function soFar(state: TimeRunState, at: number, settings: RunSettings): RunDetail {
  const now = {...state, speedList: [...state.speedList]};
  if (now.mode === 'running') closeLap(now, at);
  return finish(now, settings).detail;
}

/** A start that led nowhere is no lap; the first lap always stays. */
function withoutEmptyEnd(laps: TimeRunLap[]): TimeRunLap[] {
  // Short laps before the last real one stay. With none of a metre or more the index is -1, and
  // the first lap is kept.
  const last = laps.findLastIndex(lap => lap.realDistanceGPS >= 1);
  return laps.slice(0, Math.max(1, last + 1));
}

function toStoredLap(lap: TimeRunLap, isLast: boolean): Lap {
  const realRunSecond = Math.round(lap.realRunSecond);
  const realRestSecond = Math.round(lap.realRestSecond);
  return {
    realRunSecond,
    ...(realRestSecond > 0 && {realRestSecond}),
    ...(isLast && {realRestSecond: 0}),
    realDistanceGPS: Math.floor(lap.realDistanceGPS),
    ...(realRunSecond >= 1 && {heartRate_run: lap.heartRate_run}),
    ...(realRestSecond >= 1 && {heartRate_rest: lap.heartRate_rest}),
  };
}
