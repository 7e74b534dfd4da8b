import type {RunEffect} from '../engine';
import type {PlanRunState} from './state';
import {closeLap} from './switches';

/** In a run that goes on the prompts of that time are over; one that ended has what was measured until then. */
export function restore(state: PlanRunState, keptAt: number, goesOn: boolean, at: number): RunEffect[] {
  state.disabled = false;
  if (goesOn) {
    state.spokenSecond = (at - state.clickTimeMilliSecond) / 1000;
    return [{kind: 'metronome', on: state.mode === 'running'}];
  }
  if (state.mode === 'running') {
    closeLap(state, keptAt, state.curLapDistance);
    state.curLapDistance = 0;
  }
  return [{kind: 'end'}];
}
