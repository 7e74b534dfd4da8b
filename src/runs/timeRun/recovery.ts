import type {RunEffect} from '../engine';
import {GIVEN_UP, isGivenUp} from '../interrupted';
import {closeLap} from './laps';
import type {TimeRunState} from './state';

/**
 * The app was closed from `keptAt` on. Within a few hours the clocks have just run on; after that the run ended when
 * it was last heard of.
 */
export function restore(state: TimeRunState, keptAt: number, at: number): RunEffect[] {
  state.disabled = false;
  state.lastFixAt = null;
  // Nobody knows whether a runner who was resting ran while the app was closed.
  state.pausedBySilence = false;
  if (!state.stoped && !isGivenUp(keptAt, at)) return [{kind: 'metronome', on: state.mode === 'running'}];
  if (state.mode === 'running') {
    closeLap(state, keptAt);
    state.mode = 'resting';
    state.clickTimeMilliSecond = keptAt;
    state.restStart = keptAt;
    state.curSecond = 0;
  }
  return state.stoped ? [{kind: 'end'}] : [{kind: 'end'}, GIVEN_UP];
}
