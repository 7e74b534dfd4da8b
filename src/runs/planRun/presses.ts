/*
 * Turns each press into a change of the run's state and the effects that follow from it. Steps
 * that switch between running and resting pass through `askOrStep`, which either takes them at
 * once or leaves a question in the state; a later 'yes' then takes the same step through `step`.
 * The other buttons act directly.
 */
import type {RunEffect, RunSettings} from '../engine';
import {changeWorkout} from './edit';
import {switchGps, switchTreadmill} from './modes';
import {speakPlanString, speakResultString} from './prompts';
import {ask, isDoubtful} from './questions';
import {type PlanRunPress, type PlanRunState, type Question, silenceTaps} from './state';
import {endLap} from './switches';
import {getReady} from './tick';
import {undoStep} from './undo';

export function press(
  state: PlanRunState,
  pressed: PlanRunPress,
  at: number,
  settings: RunSettings,
): RunEffect[] {
  switch (pressed.button) {
    case 'view':
      // Only the fields contained in `view` are overwritten; the rest of the state stays.
      Object.assign(state, pressed.view);
      return [];
    case 'edit':
      return changeWorkout(state, pressed.planList, pressed.paceData);
    case 'sayCurrent':
    case 'sayProgress':
    case 'sayNext':
      return tell(state, pressed.button, at);
    case 'gps':
      return switchGps(state, settings);
    case 'treadmill':
      return switchTreadmill(state);
    case 'locate':
      return [{kind: 'location', on: true}];
    case 'start':
      // A second press during the countdown does nothing, because `canStart` also looks at
      // `countDowning`.
      return canStart(state) ? getReady(state, at, settings) : [];
    case 'lock':
      if (!state.started) return [];
      state.locked = !state.locked;
      return [{kind: 'vibrate'}, {kind: 'keep'}];
    case 'yes':
    case 'no': {
      const {question} = state;
      // Cleared before the step, so either answer closes the question. A 'yes' without an open
      // question does nothing.
      state.question = null;
      return question && pressed.button === 'yes' ? step(state, question, at, settings) : [];
    }
    default:
      return askOrStep(state, pressed.button, at, settings);
  }
}

/** By GPS a run starts where the runner is, so that must be known. */
export const canStart = ({started, countDowning, gpsMode, isReadyGPS, speedList}: PlanRunState) =>
  !started && !countDowning && speedList.length > 0 && (isReadyGPS || !gpsMode);

/** The steps that make sense while running, and while resting. */
const STEPS: Record<PlanRunState['mode'], Question[]> = {
  '': [],
  running: ['rest', 'next', 'restInstead', 'undo'],
  resting: ['run', 'end', 'undo'],
};

function askOrStep(state: PlanRunState, button: Question, at: number, settings: RunSettings): RunEffect[] {
  const isHeld = button === 'end' || button === 'undo';
  // A button that doesn't fit the mode is ignored, and before the start none does. Until
  // `disabledUntil` the others are ignored as well, but 'end' and 'undo' get through.
  if (!STEPS[state.mode].includes(button) || (at < state.disabledUntil && !isHeld)) return [];
  if (!isDoubtful(state, button, at, settings.config)) return step(state, button, at, settings);
  ask(state, button, at);
  return [];
}

/**
 * Carries out a step without asking again; it is reached directly or by a 'yes'.
 */
function step(state: PlanRunState, button: Question, at: number, settings: RunSettings): RunEffect[] {
  switch (button) {
    case 'rest':
    case 'next':
      return endLap(state, at, 'button', settings);
    case 'restInstead':
      return endLap(state, at, 'restInstead', settings);
    case 'run':
      // A countdown already under way must not be started a second time.
      return state.countDowning ? [] : getReady(state, at, settings);
    case 'end':
      // The state isn't touched here: ending the run is left to whoever carries out the effect.
      return [{kind: 'vibrate'}, {kind: 'end'}];
    case 'undo':
      return undoStep(state, at, settings);
  }
}

/** A tap on a line of the plan. After a prompt it stays silent, except on the line that counts the laps. */
function tell(state: PlanRunState, line: 'sayCurrent' | 'sayProgress' | 'sayNext', at: number): RunEffect[] {
  const {curNo, speedList, mode, quietUntil} = state;
  const isRunning = mode === 'running';
  const place = line === 'sayNext' ? curNo + 1 : curNo;
  // In the last lap there is no next one, so that tap stays silent.
  if (!speedList[place] || (at < quietUntil && line !== 'sayProgress')) return [];
  const plan = speakPlanString(state, place);
  const text = {
    sayNext: `预报下一组，${plan}`,
    sayCurrent: `${isRunning ? '当前计划 ' : '上一组 '}${plan}${speakResultString(state)}`,
    sayProgress: isRunning ? `正在跑第${place + 1}个` : `已跑完${place + 1}个`,
  };
  // An answer silences the taps after it too, so quick repeats don't pile up speech.
  silenceTaps(state, at);
  return [{kind: 'say', text: text[line], stoppable: true}];
}
