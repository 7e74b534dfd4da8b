import {recoveryZipHR, zipHeartGraphData} from '@/shell/CommonUtil';
import {LOCAL_POLYLINE_MAX_LENGTH} from '@/shell/Constants';
import type {HeartRateStats} from '@/types/heartRate';
import type {Lap, RunDetail, StoredRunDetail} from '@/types/run';
import type {PackedLine, TrackLine} from '@/types/track';
import {ALPHA_MAX_SAVE, CompressRouteS} from '../GeoUtil';
import {getMaxHRList} from '../heartRate/summaries';
import {getElevation} from '../track/elevation';
import {GetKmMarkersArray} from '../track/kmMarkers';
import {CompressGPSLine_Array2Array, CompressGPSLine_Json2Array, isPacked} from '../track/line';
import {toImportPath} from './filePaths';

/** A run on its way to the store: its track as points or packed, and perhaps working values that don't stay. */
export type AnyRun = Omit<RunDetail, 'polylines'> & {
  polylines?: TrackLine | PackedLine;
  route?: unknown;
  weather?: unknown;
};

export type StoringSettings = {
  compressPolyline: boolean;
  compressHeartRate: boolean;
  /** Values of a heart-rate series that charts can show. */
  longestSeries: number;
  gpsDistanceAccuracy: number;
};

/**
 * The one form in which runs are stored. What a change of the stored run `before` handed back untouched (track, heart
 * rate, source file) stays as it lies there.
 */
export function toStoredRun(
  run: AnyRun,
  settings: StoringSettings,
  before?: StoredRunDetail,
): StoredRunDetail {
  const {route, weather, ...kept} = run;
  const hasOldTrack = before && run.polylines === before.polylines;
  const hasOldSeries = before && run.heartRateData === before.heartRateData;
  return {
    ...kept,
    author: run.author || undefined,
    isTreadmill: run.isTreadmill === true || undefined,
    filePath: run.filePath === before?.filePath ? run.filePath : toImportPath(run.filePath),
    ...(hasOldSeries ? {} : toStoredHeartRate(run, settings)),
    heartRate_run: measured(run.heartRate_run),
    heartRate_rest: measured(run.heartRate_rest),
    ...toStoredLaps(run),
    ...(hasOldTrack ? {polylines: before.polylines} : toStoredTrack(run, settings)),
  };
}

const measured = (stats: HeartRateStats | undefined) => (stats && stats.total !== 0 ? stats : undefined);

/** Laps carry working values of the detail screens. */
type WorkingLap = Lap & {paceSec?: unknown};

function toStoredLaps({kbn, resultList, paceList, runList}: AnyRun): Partial<StoredRunDetail> {
  if (kbn === 'race') return {paceList: paceList?.map(withoutPaceSec)};
  if (kbn === 'handmade') return {runList: runList?.map(withoutPaceSec)};
  return {
    resultList: resultList?.map((lap: WorkingLap) => ({
      ...withoutPaceSec(lap),
      heartRate_run: measured(lap.heartRate_run),
      heartRate_rest: measured(lap.heartRate_rest),
    })),
  };
}

function withoutPaceSec<Row extends object>(row: Row & {paceSec?: unknown}) {
  return {...row, paceSec: undefined};
}

/** A summary typed by hand stands without a series; the zones and the seconds at the top come from one. */
function toStoredHeartRate(run: AnyRun, {compressHeartRate, longestSeries}: StoringSettings) {
  if (!run.heartRateData?.length) return WITHOUT_SERIES;
  const elapsed = getElapsedSecond(run);
  return {
    maxHRList: run.maxHRList ?? getMaxHRList(recoveryZipHR(elapsed, run, longestSeries)),
    ...(compressHeartRate ? zipHeartGraphData(run, elapsed, longestSeries) : {}),
  };
}

const WITHOUT_SERIES = {
  heartRateData: undefined,
  heartRateGroup: undefined,
  heartRateLength: undefined,
  maxHeartSecond_run: undefined,
  maxHeartSecond_rest: undefined,
  zoneCountRun: undefined,
  zoneCountRest: undefined,
  zone: undefined,
};

export type Timed = Pick<RunDetail, 'totalSecond' | 'gpsMode' | 'resultList'>;

/** Seconds from start to end. Of a run with GPS, the time of laps without distance isn't in the total. */
export function getElapsedSecond({totalSecond, gpsMode, resultList = []}: Timed): number {
  return resultList.reduce((elapsed, lap) => {
    const {realRunSecond, realRestSecond, realDistanceGPS, realDistance} = lap;
    const isLeftOut = gpsMode && !Number(realDistanceGPS ?? realDistance);
    return elapsed + Math.max(0, toSeconds(realRestSecond)) + (isLeftOut ? toSeconds(realRunSecond) : 0);
  }, toSeconds(totalSecond));
}

/** Old runs hold some numbers as texts. */
const toSeconds = (value: number | undefined) => Number(value) || 0;

/** `gpsCompressed` tells that a track was stored before: it is packed again, but neither thinned nor simplified. */
function toStoredTrack(run: AnyRun, {compressPolyline, gpsDistanceAccuracy}: StoringSettings) {
  const {polylines: line, gpsCompressed, heartRateData = []} = run;
  if (!line?.length) return {polylines: line && []};
  const isNew = gpsCompressed === undefined;
  // The heart rate of many hours needs more room than the store has beside the longest track.
  const longest = LOCAL_POLYLINE_MAX_LENGTH - heartRateData.length * '150,'.length;
  const packed = CompressGPSLine_Array2Array(
    CompressGPSLine_Json2Array(line, isNew ? longest : Number.POSITIVE_INFINITY),
    longest,
  );
  return {
    ele: run.ele ?? getElevation(line),
    kmMarkers:
      run.kmMarkers ?? (isPacked(line) ? undefined : GetKmMarkersArray(line, false, gpsDistanceAccuracy)),
    polylines: isNew && compressPolyline ? CompressRouteS(packed, ALPHA_MAX_SAVE) : packed,
    gpsCompressed: gpsCompressed ?? compressPolyline,
  };
}
