import type {RunEffect} from '../engine';
import {closeLap} from './laps';
import type {TimeRunState} from './state';

export function restore(state: TimeRunState, keptAt: number, goesOn: boolean): RunEffect[] {
  state.disabled = false;
  state.lastFixAt = null;
  // Nobody knows whether a runner who was resting ran while the app was closed.
  state.pausedBySilence = false;
  if (goesOn) return [{kind: 'metronome', on: state.mode === 'running'}];
  if (state.mode === 'running') {
    closeLap(state, keptAt);
    state.mode = 'resting';
    state.clickTimeMilliSecond = keptAt;
    state.restStart = keptAt;
    state.curSecond = 0;
  }
  return [{kind: 'end'}];
}
