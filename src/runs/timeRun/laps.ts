import {ClearNaviSpeak} from '@/records/GeoUtil';
import type {Config} from '@/types/config';
import type {RunEffect, RunSettings} from '../engine';
import {paceOf} from '../pace';
import {guideNow} from './guidance';
import {correctedLap, lapSummary, promptClock} from './prompts';
import {newLap, type TimeRunLap, type TimeRunState} from './state';

/** Metres up to which a lap counts as not begun: it goes on after any rest. */
const NO_LAP_YET = 20;
/** Shortest lap that the runner can end by hand. */
const SHORTEST_HAND_LAP = 100;
/** Milliseconds for which the buttons take no second press. The tick after them, a second later at most, shows it. */
const BUTTONS_WAIT = 2500;

type RestCause = 'button' | 'target' | 'slow' | 'silence' | 'lap';

const secondsBetween = (from: number, to: number) => Math.max(0, to - from) / 1000;

/** A second press must not begin a second change while the buttons are changing places. */
function disableButtons(state: TimeRunState, at: number) {
  state.disabled = true;
  state.disabledUntil = at + BUTTONS_WAIT;
}

export function replaceLap(state: TimeRunState, index: number, change: Partial<TimeRunLap>) {
  const lap = {...state.speedList[index], ...change};
  state.speedList[index] = {...lap, realPace: paceOf(lap.realRunSecond, lap.realDistanceGPS)};
}

function startClock(state: TimeRunState, at: number) {
  state.clickTimeMilliSecond = at;
  state.curSecond = 0;
  state.spokenSecond = promptClock(state);
}

/** Puts what was run since the last click into the current lap. */
export function closeLap(state: TimeRunState, at: number) {
  const index = state.speedList.length - 1;
  const {realRunSecond} = state.speedList[index];
  replaceLap(state, index, {
    realRunSecond: realRunSecond + secondsBetween(state.clickTimeMilliSecond, at),
    realDistanceGPS: state.curLapDistance,
    ranUntil: at,
  });
  state.totalRunSecond = secondsBetween(state.startTimeMilliSecond ?? at, at) - state.totalRestSecond;
}

export function rest(state: TimeRunState, at: number, cause: RestCause, {config}: RunSettings): RunEffect[] {
  closeLap(state, at);
  state.mode = 'resting';
  state.restStart = at;
  state.isHandPause = cause !== 'lap';
  state.pausedByApp = cause === 'slow' || cause === 'silence';
  state.pausedBySilence = cause === 'silence';
  state.isNewLapRest = cause === 'lap' || !config.noLapAfterHandPause;
  if (state.isNewLapRest) state.curLapDistance = 0;
  state.guidance = ClearNaviSpeak(state.guidance);
  startClock(state, at);
  disableButtons(state, at);
  return [
    {kind: 'metronome', on: false},
    {kind: 'vibrate'},
    {kind: 'say', text: '跑步已暂停'},
    ...(cause === 'lap' ? speakLap(state, at, true, config) : []),
    {kind: 'keep'},
  ];
}

/** The start, too. A rest that never was one (`isSameLap`) leaves the lap as it is. */
export function run(
  state: TimeRunState,
  since: number,
  {config}: RunSettings,
  isSameLap = false,
): RunEffect[] {
  const index = state.speedList.length - 1;
  const lap = state.speedList[index];
  if (lap) {
    const rested = secondsBetween(state.clickTimeMilliSecond, since);
    replaceLap(state, index, {realRestSecond: lap.realRestSecond + rested});
    state.totalRestSecond += rested;
  }
  const isHandPause = state.isHandPause && config.noLapAfterHandPause;
  if (lap && (isSameLap || isHandPause || lap.realDistanceGPS <= NO_LAP_YET)) {
    state.curLapDistance = lap.realDistanceGPS;
  } else {
    beginLap(state, since);
  }
  state.mode = 'running';
  state.started = true;
  state.stretchStart = since;
  state.isAfterRest = true;
  state.isNewLapRest = false;
  state.pausedByApp = false;
  state.preZoneCountRest = state.zoneCountRest;
  startClock(state, since);
  disableButtons(state, since);
  return [{kind: 'vibrate'}, {kind: 'metronome', on: true}, {kind: 'say', text: '开始跑步'}, {kind: 'keep'}];
}

function beginLap(state: TimeRunState, at: number) {
  state.speedList.push(newLap(at));
  state.curLapDistance = 0;
  state.lapStart = at;
}

/** One lap ends and the next begins in full run: track, smoother and metronome go on. */
export function nextLap(
  state: TimeRunState,
  at: number,
  isAutoLap: boolean,
  {config}: RunSettings,
): RunEffect[] {
  closeLap(state, at);
  const effects: RunEffect[] = [{kind: 'vibrate'}, ...speakLap(state, at, isAutoLap, config)];
  beginLap(state, at);
  startClock(state, at);
  return [...effects, {kind: 'keep'}];
}

function speakLap(state: TimeRunState, at: number, isAutoLap: boolean, config: Config): RunEffect[] {
  const guidance = guideNow(state, at, config);
  const summary: RunEffect = {kind: 'say', text: lapSummary(state, isAutoLap, config)};
  return guidance ? [summary, {kind: 'say', text: guidance}] : [summary];
}

export function handLap(state: TimeRunState, at: number, settings: RunSettings): RunEffect[] {
  if (state.mode !== 'running' || state.curLapDistance < SHORTEST_HAND_LAP) return [];
  const index = state.speedList.length - 1;
  const effects = nextLap(state, at, false, settings);
  const corrected = correctedLap(state.speedList[index].realRunSecond, settings.config);
  return corrected ? [...effects, {kind: 'say', text: corrected}] : effects;
}
