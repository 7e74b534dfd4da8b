import type {Config} from '@/types/config';
import type {RunEffect, RunEvent, RunSettings} from '../engine';
import {withHeartRate} from '../heartRate';
import {endStretch, takeFix} from '../trackIntake';
import {remind} from './prompts';
import {isByHand, type PlanRunPress, type PlanRunState} from './state';
import {addToLap, endLap} from './switches';

type FixEvent = Extract<RunEvent<PlanRunPress>, {kind: 'fix'}>;

/** A fix counts in the lap in which it was made, however late it comes. In rests it only shows where the runner is. */
export function onFix(state: PlanRunState, event: FixEvent, settings: RunSettings): RunEffect[] {
  const {fix, madeAt, accuracy} = event;
  const place = state.gpsMode ? lapAt(state, madeAt) : -1;
  const isCurrent = place === state.curNo && state.mode === 'running';
  if (isCurrent && state.isAfterRest) {
    endStretch(state, {brokenLine: true});
    state.isAfterRest = false;
  }
  const metres = place < 0 ? 0 : takeFix(state, withHeartRate(state, fix), settings.config);
  const isDropped = place >= 0 && state.lastFix?.time !== fix.time;
  if (isDropped) return [];
  state.curPosition = fix;
  state.accuracy = accuracy ?? 0;
  state.isReadyGPS = true;
  if (isCurrent) return advance(state, metres, event, settings);
  if (place >= 0) addToLap(state, place, metres);
  return [];
}

/** The place of the lap that was being run at that time, -1 for none. */
function lapAt({speedList, curNo}: PlanRunState, time: number): number {
  for (let place = curNo; place >= 0; place--) {
    const {startedAt, ranUntil} = speedList[place];
    if (startedAt !== null && startedAt <= time) return ranUntil === null || time <= ranUntil ? place : -1;
  }
  return -1;
}

function advance(
  state: PlanRunState,
  metres: number,
  {at, madeAt}: FixEvent,
  settings: RunSettings,
): RunEffect[] {
  const {config} = settings;
  const lap = state.speedList[state.curNo];
  const reached = state.curLapDistance + metres;
  const isComplete = !lap.timeMode && reached >= lap.distance;
  if (isComplete && !isByHand(state, 'rest', config)) {
    if (state.isOverrun) {
      state.curLapDistance = reached;
      return endLap(state, madeAt, 'overrun', settings);
    }
    // What lies beyond the lap belongs to the next one, unless there is a rest first.
    const goesOn = lap.rest === 0 && state.curNo + 1 < state.speedList.length;
    state.curLapDistance = goesOn ? reached : lap.distance;
    return endLap(state, madeAt, 'distance', settings);
  }
  state.curLapDistance = reached;
  state.isOverrun = isComplete;
  takeSplit(state, madeAt, config);
  return isComplete ? remind(state, at) : [];
}

function takeSplit({splits, speedList, curNo, curLapDistance}: PlanRunState, at: number, config: Config) {
  const step = Number(config.recordeSplitDistance);
  const start = speedList[curNo].startedAt ?? 0;
  // Behind it may lie those of a step that was undone.
  const before = splits.findLast(split => split.lap === curNo && split.at >= start)?.dis ?? 0;
  if (!config.recordeSplit || !(step > 0)) return;
  if (Math.floor(curLapDistance / step) <= Math.floor(before / step)) return;
  splits.push({lap: curNo, dis: Math.floor(curLapDistance), at});
}
