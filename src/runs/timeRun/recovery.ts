import type {RunEffect, RunSettings} from '../engine';
import {closeLap} from './laps';
import type {TimeRunState} from './state';

/** Milliseconds after which a runner isn't expected to go on. */
const LONGEST_GAP = 21_600_000;

/**
 * The app was closed from `keptAt` on. Within a few hours the clocks have just run on; after that the run ended when
 * it was last heard of.
 */
export function restore(
  state: TimeRunState,
  keptAt: number,
  at: number,
  _settings: RunSettings,
): RunEffect[] {
  state.disabled = false;
  state.lastFixAt = null;
  const isTooOld = at - keptAt > LONGEST_GAP;
  if (!state.stoped && !isTooOld) return [{kind: 'metronome', on: state.mode === 'running'}];
  if (state.mode === 'running') {
    closeLap(state, keptAt);
    state.mode = 'resting';
    state.clickTimeMilliSecond = keptAt;
    state.restStart = keptAt;
    state.curSecond = 0;
  }
  const message: RunEffect = {kind: 'message', text: '\r\n上次的跑步，间隔太久，自动结束'};
  return state.stoped ? [{kind: 'end'}] : [{kind: 'end'}, message];
}
