/*
 * Turns the events of a free run into changes of its state and into effects for the caller to
 * carry out, such as speech, vibration or saving. The state is changed in place, and time comes in
 * with the events, so no clock is read here. A press on start leads through an optional countdown,
 * which the ticks count on, to the first stretch; from then on running and resting alternate.
 * Ticks speak the prompts and notice silence, fixes bring the distance, and the run can be ended
 * from a rest alone.
 */
import {CompressRouteS_WayPoints} from '@/records/GeoUtil';
import {beginCountDown, countOn} from '../countDown';
import type {RunEffect, RunEngine, RunEvent, RunSettings} from '../engine';
import {takeHeartbeat} from '../heartRate';
import {restartBeat} from '../liveState';
import {onTime} from '../onTime';
import {isSilent} from './autoPause';
import {onFix} from './fixes';
import {guideNow, newGuidance} from './guidance';
import {handLap, rest, run} from './laps';
import {isPromptDue, minutePrompt, promptClock} from './prompts';
import {restore} from './recovery';
import {finish, soFar} from './result';
import {shownSettings, spokenSettings} from './settingsSummary';
import {newTimeRun, type TimeRunLaunch, type TimeRunPress, type TimeRunState} from './state';
import {reachTime} from './targets';

/** The free run: laps are made while running, with an optional target and an optional route to follow by voice. */
export const timeRunEngine: RunEngine<TimeRunState, TimeRunLaunch, TimeRunPress> = {
  kbn: 'time',
  source: 'Time_Run',
  create,
  handle,
  restore,
  finish,
  soFar,
};

function create(launch: TimeRunLaunch, {config}: RunSettings): TimeRunState {
  const {naviPolylines = [], wayPoints} = launch;
  return {
    ...newTimeRun(),
    targetMode: launch.targetMode ?? 'NONE',
    targetDistance: Number(launch.targetDistance ?? 0),
    targetSecond: Number(launch.targetSecond ?? 0),
    name: launch.name ?? '',
    showMap: launch.showMap ?? false,
    ...newGuidance(CompressRouteS_WayPoints(naviPolylines, wayPoints)),
    message: shownSettings(config, naviPolylines.length > 0),
  };
}

function handle(state: TimeRunState, event: RunEvent<TimeRunPress>, settings: RunSettings): RunEffect[] {
  const {config} = settings;
  switch (event.kind) {
    case 'open':
      return [{kind: 'say', text: spokenSettings(config), stoppable: true}];
    case 'tick':
      return tick(state, event.at, settings);
    case 'fix':
      return onFix(state, event, settings);
    case 'heartbeat':
      return takeHeartbeat(state, state.speedList.length - 1, event.bpm, event.at, config);
    case 'route':
      // A new route replaces the guidance as a whole, so progress on the old one is not carried
      // over.
      Object.assign(state, newGuidance(CompressRouteS_WayPoints(event.naviPolylines)));
      return [{kind: 'keep'}];
    case 'settings':
      return changeSettings(state, settings);
    case 'press':
      return press(state, event.press, event.at, settings);
  }
}

function tick(state: TimeRunState, at: number, settings: RunSettings): RunEffect[] {
  if (at >= state.disabledUntil) state.disabled = false;
  if (state.countDowning) {
    // countOn gives effects as long as the countdown goes on. When it gives none, the run starts,
    // with the time derived from the planned end of the countdown and not simply that of this
    // tick.
    return countOn(state, at) ?? start(state, onTime(state.countDownUntil, at), settings);
  }
  if (!state.started) return [];
  state.curSecond = Math.max(0, at - state.clickTimeMilliSecond) / 1000;
  state.totalSecond = Math.floor((at - (state.startTimeMilliSecond ?? at)) / 1000);
  // Spoken before the check for silence, so the prompt still describes the stretch that this tick
  // may end.
  const effects = speakMinutes(state, at, settings);
  if (isSilent(state, at, settings)) {
    if (!settings.isIOS) effects.push({kind: 'say', text: '超时 超时'});
    effects.push(...rest(state, at, 'silence', settings));
  }
  return [...effects, ...reachTime(state, at, settings)];
}

function speakMinutes(state: TimeRunState, at: number, {config}: RunSettings): RunEffect[] {
  const clock = promptClock(state);
  const isDue = isPromptDue(clock, state.spokenSecond, config);
  // Stored even when nothing is due, so the next tick compares with this one and not with the last
  // prompt.
  state.spokenSecond = clock;
  if (!isDue) return [];
  const guidance = state.mode === 'running' ? guideNow(state, at, config) : '';
  return [{kind: 'vibrate'}, {kind: 'say', text: minutePrompt(state, clock, guidance, config)}];
}

function start(state: TimeRunState, at: number, settings: RunSettings): RunEffect[] {
  state.startTimeMilliSecond = at;
  state.clickTimeMilliSecond = at;
  state.locked = true;
  return run(state, at, settings);
}

/**
 * The first switch holds the buttons that work at any moment; those of the second are ignored
 * until disabledUntil, so that a double tap does not start and rest at once.
 */
function press(state: TimeRunState, pressed: TimeRunPress, at: number, settings: RunSettings): RunEffect[] {
  const {mode} = state;
  switch (pressed.button) {
    case 'view':
      Object.assign(state, pressed.view);
      return [];
    case 'lock':
      if (!state.started) return [];
      state.locked = !state.locked;
      return [{kind: 'vibrate'}, {kind: 'keep'}];
    case 'locate':
      return [{kind: 'location', on: true}];
    case 'end':
      return mode === 'resting' ? [{kind: 'vibrate'}, {kind: 'end'}] : [];
  }
  if (at < state.disabledUntil) return [];
  switch (pressed.button) {
    case 'start':
      if (state.started || state.countDowning) return [];
      // Without a countdown there are no effects from beginCountDown, and the run starts with the
      // press.
      return beginCountDown(state, settings.config, at) ?? start(state, at, settings);
    case 'rest':
      return mode === 'running' ? rest(state, at, 'button', settings) : [];
    case 'run':
      return mode === 'resting' ? run(state, at, settings) : [];
    case 'lap':
      return handLap(state, at, settings);
  }
}

/** Whether a hand pause ends the lap can change during that pause. */
function changeSettings(state: TimeRunState, {config}: RunSettings): RunEffect[] {
  if (state.mode === 'resting' && state.isHandPause) {
    state.isNewLapRest = !config.noLapAfterHandPause;
    // If the lap goes on, it needs back the metres it had: after a rest at 176 m, the option sets
    // the current lap to 176, and without it to 0.
    state.curLapDistance = state.isNewLapRest ? 0 : (state.speedList.at(-1)?.realDistanceGPS ?? 0);
  }
  return [...restartBeat(state), {kind: 'keep'}];
}
