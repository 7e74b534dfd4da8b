import type {Config} from '@/types/config';
import type {RunEffect, RunSettings} from '../engine';
import {nextLap, replaceLap, rest} from './laps';
import type {TimeRunState} from './state';
import {reachDistance} from './targets';

/** The distance at which the lap ends by itself; a lap that is longer already goes on to the next multiple. */
function lapBound(metres: number, {autoLap, lapDistance}: Config): number {
  if (!autoLap || !(lapDistance >= 1)) return Number.POSITIVE_INFINITY;
  return Math.max(1, Math.ceil(metres / lapDistance)) * lapDistance;
}

/** Metres of the current lap, which may end with them: it ends on its bound, and what lies beyond opens the next one. */
export function addMetres(
  state: TimeRunState,
  metres: number,
  at: number,
  settings: RunSettings,
): RunEffect[] {
  const room = lapBound(state.curLapDistance, settings.config) - state.curLapDistance;
  if (metres < room) {
    grow(state, metres);
    return reachDistance(state, at, settings);
  }
  grow(state, room);
  toCentimetres(state);
  if (settings.config.autoRestAfterLap) return rest(state, at, 'lap', settings);
  const effects = nextLap(state, at, true, settings);
  grow(state, metres - room);
  return [...effects, ...reachDistance(state, at, settings)];
}

function grow(state: TimeRunState, metres: number) {
  state.distanceGPS += metres;
  state.curLapDistance += metres;
  markKilometres(state);
}

/** A lap of 1000 m mustn't end at 999.9999999. Rounding at every fix would add up to metres. */
function toCentimetres(state: TimeRunState) {
  state.distanceGPS = Math.round(state.distanceGPS * 100) / 100;
  state.curLapDistance = Math.round(state.curLapDistance * 100) / 100;
  markKilometres(state);
}

/** One marker for each kilometre, as the number of whole kilometres grows. */
function markKilometres({distanceGPS, kmMarkers, lastFix}: TimeRunState) {
  while (lastFix && kmMarkers.length < Math.floor(distanceGPS / 1000)) {
    kmMarkers.push([lastFix.latitude, lastFix.longitude]);
  }
}

/** Metres that were run before the last click go to the lap of their time, though its books may be closed. */
export function addLateMetres(
  state: TimeRunState,
  metres: number,
  madeAt: number,
  settings: RunSettings,
): RunEffect[] {
  const isCurrentLap = madeAt >= state.lapStart;
  if (isCurrentLap && state.mode === 'running') {
    return addMetres(state, metres, state.clickTimeMilliSecond, settings);
  }
  const index = state.speedList.length - (isCurrentLap ? 1 : 2);
  const realDistanceGPS = (state.speedList[index]?.realDistanceGPS ?? 0) + metres;
  if (state.speedList[index]) replaceLap(state, index, {realDistanceGPS});
  state.distanceGPS += metres;
  markKilometres(state);
  if (isCurrentLap && !state.isNewLapRest) goOnWith(state, realDistanceGPS, settings.config);
  return [];
}

/** The lap that the rest interrupted has grown, and its last metres may have been the missing ones. */
function goOnWith(state: TimeRunState, metres: number, config: Config) {
  const isFull = metres >= lapBound(state.curLapDistance, config);
  state.curLapDistance = isFull ? 0 : metres;
  state.isNewLapRest = isFull;
  if (isFull) state.isHandPause = false;
}
