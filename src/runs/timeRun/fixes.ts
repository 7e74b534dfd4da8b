/*
 * Sorts each position fix by the time it was made, not the time it arrived, and credits its metres
 * accordingly. A fix of the current stretch extends the track and the lap or begins a rest, one
 * from before the last rest is added afterwards, and one made in a rest moves the position and may
 * set the run going again.
 */
import type {RunEffect, RunEvent, RunSettings} from '../engine';
import {withHeartRate} from '../heartRate';
import {NO_PACE} from '../pace';
import {endStretch, stepTo, takeFix} from '../trackIntake';
import {isRunningAgain, isStanding, longestGapAfter, ranThroughSilence, takeBackRest} from './autoPause';
import {addLateMetres, addMetres} from './distance';
import {guideOn} from './guidance';
import {rest, run} from './laps';
import type {TimeRunPress, TimeRunState} from './state';

type FixEvent = Extract<RunEvent<TimeRunPress>, {kind: 'fix'}>;

/** A fix counts in the stretch in which it was made, however late it comes. */
export function onFix(state: TimeRunState, event: FixEvent, settings: RunSettings): RunEffect[] {
  // Gaps are measured between arrivals, and before lastFixAt is overwritten; the first fix has a
  // gap of 0.
  const gap = event.at - (state.lastFixAt ?? event.at);
  state.lastFixAt = event.at;
  state.isReadyGPS = true;
  const effects = placeFix(state, event, settings);
  const wasRunning = state.mode === 'running' && !state.isAfterRest;
  if (wasRunning) state.longestGap = longestGapAfter(gap, state.longestGap);
  return effects;
}

/**
 * With a rest at 60 s and a new stretch at 90 s, a fix made at 59 s comes late, one made at 75 s
 * counts nothing, and one made at 92 s belongs to the run.
 */
function placeFix(state: TimeRunState, event: FixEvent, settings: RunSettings): RunEffect[] {
  const {madeAt} = event;
  if (state.mode === 'running' && madeAt >= state.stretchStart) return whileRunning(state, event, settings);
  if (state.started && madeAt <= state.restStart) return comeLate(state, event, settings);
  return whileResting(state, event, settings);
}

function whileRunning(state: TimeRunState, event: FixEvent, settings: RunSettings): RunEffect[] {
  const {fix, speed, accuracy, madeAt} = event;
  const {config, isIOS} = settings;
  const at = Math.max(madeAt, state.clickTimeMilliSecond);
  if (isIOS && isStanding(speed, settings)) return rest(state, at, 'slow', settings);
  if (state.isAfterRest) {
    // Must come before stepTo and takeFix, or the way covered in the rest would be measured as a
    // step.
    endStretch(state, config);
    state.isAfterRest = false;
  }
  const step = stepTo(state, fix, config);
  if (step && isStanding(speed, settings) && isStanding(step.speed, settings)) {
    state.realtimePace = NO_PACE;
    return [{kind: 'say', text: '速度太慢 太慢'}, ...rest(state, at, 'slow', settings)];
  }
  const metres = takeFix(state, withHeartRate(state, fix), config, step);
  // A fix that takeFix has accepted is now the last one; otherwise position, guidance and distance
  // stay as they were.
  const counts = state.lastFix?.time === fix.time;
  if (!counts) return [];
  state.curPosition = fix;
  state.accuracy = accuracy ?? 0;
  const guidance = guideOn(state, step?.metres ?? 0, event.at, config);
  // A lap may have begun between the making of the fix and its arrival.
  const isOfLapBefore = madeAt < state.lapStart;
  return [
    ...guidance,
    ...(isOfLapBefore
      ? addLateMetres(state, metres, madeAt, settings)
      : addMetres(state, metres, at, settings)),
  ];
}

/** A fix made before the last rest. One made even before the start is no part of the run. */
function comeLate(state: TimeRunState, {fix, madeAt}: FixEvent, settings: RunSettings): RunEffect[] {
  if (madeAt < (state.startTimeMilliSecond ?? 0)) return [];
  const metres = takeFix(state, withHeartRate(state, fix), settings.config);
  return addLateMetres(state, metres, madeAt, settings);
}

/** Nothing counts, but the runner may be on the way again. */
function whileResting(state: TimeRunState, event: FixEvent, settings: RunSettings): RunEffect[] {
  const {fix, speed, accuracy, madeAt} = event;
  const isRunning = isRunningAgain(state, fix, speed, settings);
  if (isRunning && ranThroughSilence(state, fix, settings)) {
    // The rest has to be taken back first: whileRunning needs the old stretch, so that the step
    // spans the silence.
    return [...takeBackRest(state, settings), ...whileRunning(state, event, settings)];
  }
  state.curPosition = fix;
  state.accuracy = accuracy ?? 0;
  return isRunning ? run(state, Math.max(madeAt, state.clickTimeMilliSecond), settings) : [];
}
