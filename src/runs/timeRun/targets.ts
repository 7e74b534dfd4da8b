import {speakTimeString} from '@/shell/spokenTexts';
import type {RunEffect, RunSettings} from '../engine';
import {rest} from './laps';
import type {TimeRunState} from './state';

const isWaitingFor = ({targetMode, mode, isTargetFinished}: TimeRunState, target: 'DIS' | 'TIME') =>
  targetMode === target && mode === 'running' && !isTargetFinished;

/** At the target the runner rests, until a press of the button begins what lies beyond it. */
function reach(state: TimeRunState, at: number, text: string, settings: RunSettings): RunEffect[] {
  state.isTargetFinished = true;
  return [{kind: 'say', text}, ...rest(state, at, 'target', settings)];
}

export function reachDistance(state: TimeRunState, at: number, settings: RunSettings): RunEffect[] {
  const beyond = Math.floor(state.distanceGPS) - state.targetDistance;
  if (!isWaitingFor(state, 'DIS') || beyond <= 0) return [];
  // What lies beyond the target isn't counted, except in laps whose books are closed.
  const excess = Math.min(beyond, state.curLapDistance);
  state.distanceGPS -= excess;
  state.curLapDistance -= excess;
  return reach(state, at, `到达目标距离 ${state.targetDistance} 米`, settings);
}

export function reachTime(state: TimeRunState, at: number, settings: RunSettings): RunEffect[] {
  const seconds = Math.floor(state.totalRunSecond + state.curSecond);
  if (!isWaitingFor(state, 'TIME') || seconds <= state.targetSecond) return [];
  return reach(state, at, `到达目标时间 ${speakTimeString(state.targetSecond)}`, settings);
}
