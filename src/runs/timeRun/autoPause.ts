import {GetDistance} from '@/records/GeoUtil';
import type {Config} from '@/types/config';
import type {GpsFix, RunEffect, RunSettings} from '../engine';
import {stepTo} from '../trackIntake';
import {run} from './laps';
import type {TimeRunState} from './state';

const silenceLimit = ({AUTO_PAUSE_MS, locationInterval}: Config) => AUTO_PAUSE_MS + locationInterval;

/** No fix comes while a runner stands still, so silence is a pause. Whoever starts to run has not been silent yet. */
export function isSilent(
  {mode, lastFixAt, stretchStart}: TimeRunState,
  at: number,
  {config}: RunSettings,
): boolean {
  const canPause = mode === 'running' && config.autoPause_NOPLAN && lastFixAt !== null;
  return canPause && at - Math.max(lastFixAt, stretchStart) >= silenceLimit(config);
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
