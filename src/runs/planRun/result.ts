import {toStoredRow} from '@/records/workout';
import {GetPace, Substr, ToPaceFormat} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import type {Lap, LapSplit, RunDetail} from '@/types/run';
import type {FinishedRun, RunSettings, RunSplit} from '../engine';
import {storedHeartRate} from '../heartRate';
import {kinds} from './kinds';
import type {PlanLap} from './laps';
import type {PlanRunState} from './state';
import {closeLap} from './switches';

/** The width of a run's name, in which a Chinese character takes 2. */
const NAME_WIDTH = 40;

/** The run up to the end of its last lap: the rest before the end is no part of it, and what wasn't run has only its plan. */
export function finish(state: PlanRunState, {config}: RunSettings): FinishedRun {
  const {speedList, curNo, startTimeMilliSecond, planDesc, planList} = state;
  const start = startTimeMilliSecond ?? 0;
  const until = speedList[curNo]?.ranUntil ?? start;
  const polylines = state.polylines.filter(line => line.length > 0);
  const gpsMode = polylines.length > 0;
  const isTreadmill = state.isTreadmill && !gpsMode;
  const {treadmillName, build} = kinds[state.kbn];
  const title = Substr(planDesc.replace(/[\r\n]/g, ' '), 0, NAME_WIDTH);
  const built = build(
    {
      startTimeMilliSecond: start,
      planDesc: (isTreadmill && treadmillName) || title,
      planList: planList.map(toStoredRow),
      resultList: speedList.map((lap, place) =>
        toStoredLap(lap, place === curNo, splitsOf(state.splits, lap, place)),
      ),
      ...storedHeartRate(state, Math.round((until - start) / 1000), config.zone),
    },
    // Whether it is shown can change; what isn't kept is lost.
    true,
    state.group,
  );
  const unmeasured = speedList.filter(lap => lap.realDistance === 0);
  const totalSecond = Math.round(
    unmeasured.reduce((sum, lap) => sum - lap.realRunSecond, state.totalRunSecond),
  );
  const detail: RunDetail = {
    ...built,
    totalSecond,
    totalTime: ToPaceFormat(totalSecond),
    ...(built.distance && {averagePace: GetPace(totalSecond, built.distance)}),
    gpsMode,
    ...(isTreadmill && {isTreadmill}),
    polylines,
    ver: GlobalState.DETAIL_DATA_VER,
  };
  return {detail, isNamedByPlace: false};
}

export function soFar(state: PlanRunState, at: number, settings: RunSettings): RunDetail {
  const {mode, curNo} = state;
  const isRunning = mode === 'running';
  const now = {...state, speedList: [...state.speedList]};
  if (isRunning) closeLap(now, at, now.curLapDistance);
  const {detail} = finish(now, settings);
  const finished = isRunning ? curNo : curNo + 1;
  return {
    ...detail,
    resultList: detail.resultList?.map((lap, place) => (place < finished ? lap : toOpenLap(lap))),
  };
}

/** What isn't over has no rest yet. Without metres their number is unknown, and what was taken for a rest is running time. */
function toOpenLap({realDistance, realRunSecond, realRestSecond, ...planned}: Lap): Lap {
  if (realDistance) return {...planned, realDistance, realRunSecond};
  return realRestSecond ? {...planned, realRunSecond: realRestSecond} : planned;
}

/** A lap without distance was a rest. */
function toStoredLap(lap: PlanLap, isLast: boolean, split: LapSplit[]): Lap {
  const {timeMode, group, oldGroup, no, distance, pace, rest, planRunSecond} = lap;
  const ran = Math.round(lap.realRunSecond);
  const rested = isLast ? 0 : Math.round(lap.realRestSecond);
  const isMeasured = lap.realDistance > 0;
  const realRunSecond = isMeasured ? ran : 0;
  return {
    ...(timeMode && {timeMode}),
    group,
    oldGroup,
    no,
    distance,
    realDistance: Math.floor(lap.realDistance),
    pace,
    rest,
    planRunSecond,
    realRunSecond,
    realRestSecond: isMeasured ? rested : rested + ran,
    ...(realRunSecond >= 1 && {heartRate_run: lap.heartRate_run}),
    ...(rested >= 1 && {heartRate_rest: lap.heartRate_rest}),
    ...(split.length > 1 && {split}),
  };
}

/** Also those taken before an undo, but not those of a start that was undone. */
function splitsOf(
  splits: RunSplit[],
  {startedAt, realDistance, realRunSecond}: PlanLap,
  place: number,
): LapSplit[] {
  if (startedAt === null) return [];
  const taken = splits
    .filter(({lap, at}) => lap === place && at >= startedAt)
    .map(({dis, at}) => ({dis, sec: Math.floor((at - startedAt) / 1000)}));
  const last = taken.at(-1);
  if (!last || realDistance <= last.dis) return taken;
  return [...taken, {dis: Math.floor(realDistance), sec: Math.floor(realRunSecond)}];
}
