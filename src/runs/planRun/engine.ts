/*
 * Joins the parts of a planned run into one engine and sends each event to the part that handles
 * it. The handlers change the given state in place and return the effects, such as speech, that
 * are to follow; `handle` passes through both and notes when something was said.
 */
import type {RunEffect, RunEngine, RunEvent, RunSettings} from '../engine';
import {takeHeartbeat} from '../heartRate';
import {restartBeat} from '../liveState';
import {onFix} from './distance';
import {kinds} from './kinds';
import {modeTexts} from './modes';
import {press} from './presses';
import {restore} from './recovery';
import {finish, soFar} from './result';
import {newPlanRun, type PlanRunLaunch, type PlanRunPress, type PlanRunState, runMode} from './state';
import {tick} from './tick';

/** A run through a workout, lap by lap, led by voice. */
export const planRunEngine = (
  kbn: PlanRunState['kbn'],
): RunEngine<PlanRunState, PlanRunLaunch, PlanRunPress> => ({
  kbn,
  source: kinds[kbn].source,
  // The message depends on the mode of the finished state, so the state has to be built first.
  create(launch, {config}) {
    const state = newPlanRun(kbn, launch);
    return {...state, message: modeTexts(runMode(state), config).shown};
  },
  handle,
  restore,
  finish,
  soFar,
});

function handle(state: PlanRunState, event: RunEvent<PlanRunPress>, settings: RunSettings): RunEffect[] {
  const effects = happen(state, event, settings);
  // Noted here once for all kinds of events, by the event's own time and not by the clock.
  if (effects.some(({kind}) => kind === 'say')) state.saidAt = event.at;
  return effects;
}

function happen(state: PlanRunState, event: RunEvent<PlanRunPress>, settings: RunSettings): RunEffect[] {
  const {config} = settings;
  switch (event.kind) {
    // Spoken on opening, while `create` has put the longer text for the same mode on the screen.
    case 'open':
      return [{kind: 'say', text: modeTexts(runMode(state), config).spoken, stoppable: true}];
    case 'tick':
      return tick(state, event.at, settings);
    case 'fix':
      return onFix(state, event, settings);
    case 'heartbeat':
      return takeHeartbeat(state, state.curNo, event.bpm, event.at, config);
    case 'press':
      return press(state, event.press, event.at, settings);
    // Settings are read when they matter.
    case 'settings':
      return restartBeat(state);
    // The plan alone leads the runner.
    case 'route':
      return [];
  }
}
