import {GetDistance} from '../../records/GeoUtil';
import type {Config} from '../../types/config';
import type {GpsFix, RunEffect, RunEvent, RunSettings} from '../engine';
import {withHeartRate} from '../heartRate';
import {endStretch, NO_PACE, stepTo, takeFix} from '../trackIntake';
import {guideOn} from './guidance';
import {nextLap, replaceLap, rest, run} from './laps';
import type {TimeRunPress, TimeRunState} from './state';
import {reachDistance} from './targets';

type FixEvent = Extract<RunEvent<TimeRunPress>, {kind: 'fix'}>;

/** A fix counts in the stretch in which it was made, however late it comes. */
export function onFix(state: TimeRunState, event: FixEvent, settings: RunSettings): RunEffect[] {
  const {at, madeAt} = event;
  const sinceLastFix = madeAt - state.lastFixMadeAt;
  state.lastFixAt = at;
  state.lastFixMadeAt = madeAt;
  state.isReadyGPS = true;
  if (state.mode === 'running' && madeAt >= state.stretchStart) return whileRunning(state, event, settings);
  if (state.started && madeAt <= state.restStart) return comeLate(state, event, sinceLastFix, settings);
  return whileResting(state, event, settings);
}

function whileRunning(state: TimeRunState, event: FixEvent, settings: RunSettings): RunEffect[] {
  const {fix, speed, accuracy} = event;
  const {config, isIOS, AUTO_PAUSE_SPEED} = settings;
  const isSlow = config.autoPause_NOPLAN && speed !== null && speed < AUTO_PAUSE_SPEED;
  const at = Math.max(event.madeAt, state.clickTimeMilliSecond);
  if (isSlow && isIOS) return rest(state, at, 'slow', settings);
  if (state.isAfterRest) {
    endStretch(state, config);
    state.isAfterRest = false;
  }
  const step = stepTo(state, fix, config);
  if (isSlow && step && step.speed < AUTO_PAUSE_SPEED) {
    state.realtimePace = NO_PACE;
    return [{kind: 'say', text: '速度太慢 太慢'}, ...rest(state, at, 'slow', settings)];
  }
  const metres = takeFix(state, withHeartRate(state, fix), config, step);
  if (state.lastFix?.time !== fix.time) return [];
  state.curPosition = fix;
  state.accuracy = accuracy ?? 0;
  const guidance = guideOn(state, step?.metres ?? 0, event.at, config);
  if (event.madeAt < state.lapStart) {
    addToLap(state, state.speedList.length - 2, metres);
    return guidance;
  }
  return [...guidance, ...advance(state, metres, at, settings)];
}

/** The distance at which the lap ends by itself; a lap that is longer already goes on to the next multiple. */
function lapBound(metres: number, {autoLap, lapDistance}: Config): number {
  if (!autoLap || !(lapDistance >= 1)) return Number.POSITIVE_INFINITY;
  return Math.max(1, Math.ceil(metres / lapDistance)) * lapDistance;
}

/** Metres of the current lap, which may end with them: it ends on its bound, and what lies beyond opens the next one. */
function advance(state: TimeRunState, metres: number, at: number, settings: RunSettings): RunEffect[] {
  const room = lapBound(state.curLapDistance, settings.config) - state.curLapDistance;
  const effects: RunEffect[] = [];
  addMetres(state, Math.min(metres, room));
  if (metres >= room) toCentimetres(state);
  if (metres >= room && settings.config.autoRestAfterLap) {
    effects.push(...rest(state, at, 'lap', settings));
  } else if (metres >= room) {
    effects.push(...nextLap(state, at, true, settings));
    addMetres(state, metres - room);
  }
  markKilometres(state);
  return [...effects, ...reachDistance(state, at, settings)];
}

function addMetres(state: TimeRunState, metres: number) {
  state.distanceGPS += metres;
  state.curLapDistance += metres;
}

/** A lap of 1000 m mustn't end at 999.9999999. Rounding at every fix would add up to metres. */
function toCentimetres(state: TimeRunState) {
  state.distanceGPS = Math.round(state.distanceGPS * 100) / 100;
  state.curLapDistance = Math.round(state.curLapDistance * 100) / 100;
}

/** Metres of a lap whose books were closed. */
function addToLap(state: TimeRunState, index: number, metres: number) {
  const lap = state.speedList[index];
  if (!lap) return;
  state.distanceGPS += metres;
  replaceLap(state, index, {realDistanceGPS: lap.realDistanceGPS + metres});
  markKilometres(state);
}

function markKilometres({distanceGPS, kmMarkers, lastFix}: TimeRunState) {
  while (lastFix && kmMarkers.length < Math.floor(distanceGPS / 1000)) {
    kmMarkers.push([lastFix.latitude, lastFix.longitude]);
  }
}

/** A fix made before the last rest. It may show that there was no silence, and so no reason for that rest. */
function comeLate(
  state: TimeRunState,
  {fix, madeAt}: FixEvent,
  sinceLastFix: number,
  settings: RunSettings,
): RunEffect[] {
  const {config} = settings;
  const metres = takeFix(state, withHeartRate(state, fix), config);
  const current = state.speedList.length - 1;
  const isCurrentLap = madeAt >= state.lapStart;
  if (state.mode === 'running' && isCurrentLap) {
    return advance(state, metres, state.clickTimeMilliSecond, settings);
  }
  const bound = lapBound(state.curLapDistance, config);
  addToLap(state, isCurrentLap ? current : current - 1, metres);
  if (state.mode === 'running') return [];
  if (isCurrentLap && !state.isNewLapRest) {
    state.curLapDistance = state.speedList[current].realDistanceGPS;
    finishLapInRest(state, bound);
  }
  const silence = silenceLimit(config);
  if (!state.pausedBySilence || sinceLastFix >= silence || state.restStart - madeAt >= silence) return [];
  return takeBackRest(state, settings);
}

/** The last metres of a lap came after the runner had stopped. */
function finishLapInRest(state: TimeRunState, bound: number) {
  if (state.curLapDistance < bound) return;
  state.curLapDistance = 0;
  state.isNewLapRest = true;
  state.isHandPause = false;
}

export const silenceLimit = ({AUTO_PAUSE_MS, locationInterval}: Config) => AUTO_PAUSE_MS + locationInterval;

function takeBackRest(state: TimeRunState, settings: RunSettings): RunEffect[] {
  const {stretchStart, restStart} = state;
  const effects = run(state, restStart, settings, true);
  state.stretchStart = stretchStart;
  state.isAfterRest = false;
  return effects;
}

/** Nothing counts, but after a rest that the app began, a fast fix ends it. */
function whileResting(state: TimeRunState, event: FixEvent, settings: RunSettings): RunEffect[] {
  const {fix, accuracy} = event;
  const speed = event.speed ?? speedBetween(state.curPosition, fix);
  state.curPosition = fix;
  state.accuracy = accuracy ?? 0;
  const canResume = state.mode === 'resting' && state.pausedByApp && settings.config.autoPause_NOPLAN;
  if (!canResume || speed === null || speed < settings.AUTO_RUN_SPEED) return [];
  return run(state, Math.max(event.madeAt, state.clickTimeMilliSecond), settings);
}

function speedBetween(before: GpsFix | null, fix: GpsFix): number | null {
  if (!before || fix.time <= before.time) return null;
  return (GetDistance(before, fix) * 1000) / (fix.time - before.time);
}
