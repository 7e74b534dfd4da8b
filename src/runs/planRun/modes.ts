import type {Config} from '@/types/config';
import type {RunEffect, RunSettings} from '../engine';
import {type PlanRunState, type RunMode, runMode} from './state';

const NAMES: Record<RunMode, string> = {gps: 'GPS模式', track: '跑道模式', treadmill: '跑步机'};

/** What the run does by itself and what is left to the runner: in short to be said, in full to be shown. */
export function modeTexts(mode: RunMode, {autoPause_PLAN, autoResume_PLAN}: Config) {
  if (mode === 'track') {
    return {
      spoken: '跑道模式，关闭GPS\n\n全程手工操作\n',
      shown: '\n跑道模式，关闭GPS\n\n全程手工操作休息/跑步\n',
    };
  }
  const [title, prefix] = mode === 'gps' ? ['\nGPS模式 开启', 'GPS模式，'] : ['跑步机，关闭GPS', ''];
  const rests = (other: string) => (autoPause_PLAN ? '按计划自动休息' : `${other}休息`);
  const runs = (other: string) => (autoResume_PLAN ? '按计划自动跑步' : `${other}跑步`);
  return {
    spoken: `${NAMES[mode]}，${rests('手工操作')}\n\n${runs('手工操作')}\n`,
    shown: `${title}\n\n${prefix}跑步中，${rests('不自动')}\n\n${prefix}休息中，${runs('不自动')}\n`,
  };
}

/** Between GPS and track, before the start and in the middle of the run. */
export function switchGps(state: PlanRunState, {config, isIOS}: RunSettings): RunEffect[] {
  state.gpsMode = !state.gpsMode;
  state.showMap = false;
  state.isOnlyMap = false;
  // What is run meanwhile isn't measured by the first fix after it.
  state.isAfterRest = true;
  // The lap before was measured otherwise than it would go on.
  state.undo = null;
  if (!state.started) {
    state.isTreadmill = false;
    state.message = modeTexts(runMode(state), config).shown;
  }
  const name: RunEffect = {kind: 'say', text: NAMES[runMode(state)], stoppable: true};
  // An iPhone must go on being located to get its ticks with the screen off.
  return isIOS ? [name] : [name, {kind: 'location', on: state.gpsMode}];
}

export function switchTreadmill(state: PlanRunState): RunEffect[] {
  if (state.started || state.gpsMode) return [];
  state.isTreadmill = !state.isTreadmill;
  return [{kind: 'say', text: state.isTreadmill ? '跑步机' : '跑道', stoppable: true}];
}
