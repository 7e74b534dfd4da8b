import {GetDistance} from '@/records/GeoUtil';
import type {GpsFix, RunEffect, RunSettings} from '../engine';
import {stepTo} from '../trackIntake';
import {run} from './laps';
import type {TimeRunState} from './state';

/** iOS promises no interval between fixes: there, silence is what lasts far longer than the gaps of the last minute. */
function silenceLimit(longestGap: number, {config, isIOS}: RunSettings): number {
  const {AUTO_PAUSE_MS, locationInterval} = config;
  return Math.max(AUTO_PAUSE_MS + locationInterval, isIOS ? 3 * longestGap : 0);
}

/** Milliseconds of the longest gap between fixes after another one; what was a minute ago hardly counts. */
export const longestGapAfter = (gap: number, longestGap: number) =>
  Math.max(gap, longestGap * Math.exp(-gap / 60_000));

/** No fix comes while a runner stands still, so silence is a pause. Whoever starts to run has not been silent yet. */
export function isSilent(
  {mode, lastFixAt, longestGap, stretchStart}: TimeRunState,
  at: number,
  settings: RunSettings,
): boolean {
  const canPause = mode === 'running' && settings.config.autoPause_NOPLAN && lastFixAt !== null;
  return canPause && at - Math.max(lastFixAt, stretchStart) >= silenceLimit(longestGap, settings);
}

/** An unknown speed is no sign of a pause. */
export const isStanding = (speed: number | null, {config, AUTO_PAUSE_SPEED}: RunSettings) =>
  config.autoPause_NOPLAN && speed !== null && speed < AUTO_PAUSE_SPEED;

/**
 * Whether the silence that began the rest was only a lost signal: a runner who has come that far since the last fix
 * never stood.
 */
export function ranThroughSilence(
  state: TimeRunState,
  fix: GpsFix,
  {config, AUTO_RUN_SPEED}: RunSettings,
): boolean {
  const {speed = 0} = stepTo(state, fix, config) ?? {};
  return state.pausedBySilence && speed >= AUTO_RUN_SPEED && speed * 3.6 < config.gpsMaxSpeed;
}

/** The run goes on as if there had been no rest. */
export function takeBackRest(state: TimeRunState, settings: RunSettings): RunEffect[] {
  const {stretchStart, restStart} = state;
  const effects = run(state, restStart, settings, true);
  state.stretchStart = stretchStart;
  state.isAfterRest = false;
  return effects;
}

/** Whether a fix ends a rest that the app began. */
export function isRunningAgain(
  {mode, pausedByApp, curPosition}: TimeRunState,
  fix: GpsFix,
  reportedSpeed: number | null,
  {config, AUTO_RUN_SPEED}: RunSettings,
): boolean {
  if (mode !== 'resting' || !pausedByApp || !config.autoPause_NOPLAN) return false;
  return (reportedSpeed ?? speedBetween(curPosition, fix)) >= AUTO_RUN_SPEED;
}

function speedBetween(before: GpsFix | null, fix: GpsFix): number {
  if (!before || fix.time <= before.time) return 0;
  return (GetDistance(before, fix) * 1000) / (fix.time - before.time);
}
