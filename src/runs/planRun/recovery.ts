import type {RunEffect} from '../engine';
import {GIVEN_UP, isGivenUp} from '../interrupted';
import type {PlanRunState} from './state';
import {closeLap} from './switches';

/**
 * The app was closed from `keptAt` on. Within a few hours the clocks have just run on, and the prompts of that time are
 * over. After that the run ended when it was last heard of, with what was measured until then.
 */
export function restore(state: PlanRunState, keptAt: number, at: number): RunEffect[] {
  state.disabled = false;
  if (!state.stoped && !isGivenUp(keptAt, at)) {
    state.spokenSecond = (at - state.clickTimeMilliSecond) / 1000;
    return [{kind: 'metronome', on: state.mode === 'running'}];
  }
  if (state.mode === 'running') {
    closeLap(state, keptAt, state.curLapDistance);
    state.curLapDistance = 0;
  }
  return state.stoped ? [{kind: 'end'}] : [{kind: 'end'}, GIVEN_UP];
}
