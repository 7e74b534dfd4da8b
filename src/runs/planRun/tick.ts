import {beginCountDown, countDownSeconds, countOn} from '../countDown';
import type {RunEffect, RunSettings} from '../engine';
import {onTime} from '../onTime';
import {lapPrompts, RESULT_SECONDS, restPrompts} from './prompts';
import {endsByClock, isByHand, type PlanRunState} from './state';
import {endLap, run} from './switches';

export function tick(state: PlanRunState, at: number, settings: RunSettings): RunEffect[] {
  if (at >= state.questionUntil) state.question = null;
  if (at >= state.disabledUntil) state.disabled = false;
  if (!state.started) return state.countDowning ? countOrRun(state, at, settings) : [];

  state.curSecond = Math.max(0, at - state.clickTimeMilliSecond) / 1000;
  state.totalSecond = Math.floor((at - (state.startTimeMilliSecond ?? at)) / 1000);
  const prompts = state.mode === 'running' ? lapPrompts : restPrompts;
  const effects = prompts(state, {from: state.spokenSecond, to: state.curSecond}, settings.config);
  state.spokenSecond = state.curSecond;
  const next = state.countDowning ? countOrRun : switchByPlan;
  return [...effects, ...next(state, at, settings)];
}

/** Before the start, and before the end of a rest. Without seconds to count the runner runs at once. */
export function getReady(state: PlanRunState, at: number, settings: RunSettings): RunEffect[] {
  const count = beginCountDown(state, settings.config, at);
  if (!count) return startOrGoOn(state, at, settings);
  // Numbers that wait for other texts would mislead; only the lap's result is worth it.
  const isResultSaid = state.started && at - state.clickTimeMilliSecond >= RESULT_SECONDS * 1000;
  return isResultSaid ? [{kind: 'hush'}, ...count] : count;
}

const countOrRun = (state: PlanRunState, at: number, settings: RunSettings): RunEffect[] =>
  countOn(state, at) ?? startOrGoOn(state, onTime(state.countDownUntil, at), settings);

function startOrGoOn(state: PlanRunState, at: number, {config}: RunSettings): RunEffect[] {
  if (!state.started) {
    state.started = true;
    state.startTimeMilliSecond = at;
    state.locked = state.gpsMode && config.autoPause_PLAN;
  }
  return run(state, at);
}

/** Laps by time, all laps on a treadmill, and rests end when the plan says so. On a track the runner decides. */
function switchByPlan(state: PlanRunState, at: number, settings: RunSettings): RunEffect[] {
  const {speedList, curNo, clickTimeMilliSecond, mode} = state;
  const {planRunSecond, rest} = speedList[curNo];
  if (mode === 'running') {
    const end = clickTimeMilliSecond + planRunSecond * 1000;
    return endsByClock(state, settings.config) && at >= end
      ? endLap(state, onTime(end, at), 'time', settings)
      : [];
  }
  if (isByHand(state, 'run', settings.config)) return [];
  const end = clickTimeMilliSecond + rest * 1000;
  const readyAt = end - countDownSeconds(settings.config) * 1000;
  const endsByTime = rest > 0 && curNo + 1 < speedList.length;
  return endsByTime && at >= readyAt ? getReady(state, onTime(readyAt, at), settings) : [];
}
