/*
 * Turns the events of a hand-timed race into changes of its state and a list of effects for the
 * caller to carry out. `handle` sends ticks to the warning before a sign and presses to the step
 * they stand for; each step checks for itself whether it is allowed and returns no effects when it
 * isn't. The order is gun, line, signs, end, where by net time the line brings the gun with it.
 * Times are milliseconds passed in with the event, so nothing here reads a clock.
 */
import type {RunEffect, RunEngine, RunEvent, RunSettings} from '@/runs/engine';
import {takeHeartbeat} from '@/runs/heartRate';
import {getTime} from '@/shell/CommonUtil';
import {FULL} from '@/shell/marathon';
import {speakTimeString} from '@/shell/speech';
import {type Correction, correct, startLine} from './corrections';
import {
  averagePace,
  delayPace,
  delaySecond,
  dueAt,
  kilometresOfRace,
  neededPace,
  splitSecond,
} from './figures';
import {finish, soFar} from './result';
import {goTo, newRace, type RaceState} from './state';
import {nameOfDistance, type RaceTarget} from './target';

export type RacePress =
  | {button: 'gun' | 'line' | 'sign' | 'undo' | 'skip' | 'lock' | 'end'}
  | {button: 'correct'; correction: Correction};

/** Milliseconds after which the race is over, whatever was recorded. */
const LONGEST = 28_800_000;
/** Milliseconds before a sign in which the runner is warned. */
const WARNING = 15_000;
/** Milliseconds in which a second press is none. Ticks come each second, more or less. */
const PAUSE = 4500;

/** Leads a pace-setter to a finish time, from one kilometre sign to the next, without GPS. */
export const raceEngine: RunEngine<RaceState, Partial<RaceTarget>, RacePress> = {
  kbn: 'race',
  source: 'Race',
  isByHand: true,
  create,
  handle,
  // Counts from the gun as last corrected, so a correction moves this limit too.
  isOver: ({gun}, at) => at - gun > LONGEST,
  restore,
  finish,
  soFar,
};

/** A race that goes on has its target in its state. */
function create({distance = FULL, ...target}: Partial<RaceTarget>): RaceState {
  // The spread comes last, so whatever the caller gives beats the defaults, a distanceName of its
  // own included.
  return newRace({
    name: '',
    distance,
    distanceName: nameOfDistance(distance),
    finishTime: '3:00',
    isGunTime: true,
    ...target,
  });
}

function handle(state: RaceState, event: RunEvent<RacePress>, settings: RunSettings): RunEffect[] {
  switch (event.kind) {
    case 'tick':
      return tick(state, event.at);
    case 'heartbeat':
      // Alerts would only disturb.
      takeHeartbeat(state, 0, event.bpm, event.at, settings.config);
      return [];
    case 'press':
      return press(state, event.press, event.at, settings);
    default:
      return [];
  }
}

function tick(state: RaceState, at: number): RunEffect[] {
  // Released even before the gun. recordNk compares the time itself, so a late tick can't hold
  // back a sign.
  if (state.disabled && at >= state.disabledUntil) state.disabled = false;
  if (!state.started) return [];
  state.now = at;
  state.totalSecond = Math.floor((at - state.gun) / 1000);
  const {line, curK, signs, warned} = state;
  if (!line || curK >= signs.length || warned.includes(curK)) return [];
  const left = dueAt(state) - at;
  // With a sign due at 420 seconds the warning can come from 405 until just before 420. A tick
  // that comes later gives none.
  if (left > WARNING || left <= 0) return [];
  state.warned = [...warned, curK];
  return [
    {kind: 'vibrate', long: true},
    {kind: 'say', text: '注意公里牌！注意公里牌！'},
  ];
}

function press(state: RaceState, pressed: RacePress, at: number, {config}: RunSettings): RunEffect[] {
  // A press may carry an earlier time than the last tick; the clocks must not run backwards.
  state.now = Math.max(state.now, at);
  switch (pressed.button) {
    case 'gun':
      return fire(state, at, true);
    case 'line':
      return passLine(state, at);
    case 'sign': {
      const effects = recordNk(state, at);
      // Only a recorded sign touches the lock, and it sets it either way: without raceAutoLock a
      // locked screen is unlocked.
      if (effects.length > 0) state.locked = !!config.raceAutoLock;
      return effects;
    }
    case 'undo':
      if (state.curK <= 1) return [];
      return moveTo(state, state.curK - 1, `---${getTime(at)} ${nameOf(state, state.curK - 1)}---撤销`);
    case 'skip':
      // The last sign can't be skipped. Over 42.195 km sign 42 can, since 42 is less than the
      // distance, but 43 can't.
      if (state.curK >= state.target.distance) return [];
      // Wipes the time left from a sign that was taken back; otherwise it would count again as
      // soon as a later sign is recorded.
      state.signs = state.signs.map((sign, index) => (index === state.curK - 1 ? 0 : sign));
      return moveTo(state, state.curK + 1, `---${getTime(at)} ${state.curK}Km---跳过`);
    case 'correct':
      return correct(state, pressed.correction, at);
    case 'lock':
      if (!state.started) return [];
      state.locked = !state.locked;
      return [{kind: 'keep'}];
    case 'end':
      if (!canEnd(state)) return [];
      state.endedAt = at;
      return [{kind: 'end'}];
  }
}

const nameOf = (state: RaceState, k: number) => kilometresOfRace(state)[k - 1].name;

function fire(state: RaceState, at: number, isByGunTime: boolean): RunEffect[] {
  if (state.started) return [];
  // Names the race in its journal for good; the gun itself can be corrected.
  state.startTimeMilliSecond = at;
  state.gun = at;
  state.started = true;
  state.mode = 'running';
  const effects: RunEffect[] = [{kind: 'ticks'}, {kind: 'vibrate'}, {kind: 'keep'}];
  if (isByGunTime) effects.push({kind: 'say', text: '过起跑线时，必须操作StridonApp'});
  return effects;
}

/** By net time the gun is what is heard at the line. */
function passLine(state: RaceState, at: number): RunEffect[] {
  // By net time this has to come before the check of `started`, as it is what starts the race. Gun
  // and line get the same instant, and the delay is 0.
  const effects = state.target.isGunTime ? [] : fire(state, at, false);
  if (!state.started || state.line) return [];
  // Must be set before startLine and delaySecond are called, which take the delay from it.
  state.line = at;
  state.modifyHistory = [...state.modifyHistory, startLine(state)];
  const [late, pace] = [delaySecond(state), delayPace(state)].map(speakTimeString);
  return [
    ...effects,
    {kind: 'vibrate'},
    {kind: 'keep'},
    {kind: 'say', text: `晚起跑${late}。后1km配速${pace}`},
  ];
}

function recordNk(state: RaceState, at: number): RunEffect[] {
  const {curK: k, signs, line, target} = state;
  if (!line || at < state.disabledUntil) return [];
  state.disabled = true;
  state.disabledUntil = at + PAUSE;
  state.signs = signs.map((sign, index) => (index === k - 1 ? at : sign));
  state.lastK = k;
  state.plannedFrom = k;
  const isLast = k === signs.length;
  // On the last sign curK stays, so a further press after the pause records that sign anew.
  if (!isLast) state.curK = k + 1;

  // Read only after signs, lastK and plannedFrom are set, because the split, the average and the
  // needed pace below are worked out from them.
  const row = kilometresOfRace(state)[k - 1];
  const {name, cur1kTime, delayFlag, delay, planSecond, realSecond} = row;
  state.modifyHistory = [
    ...state.modifyHistory,
    `---${getTime(at)} ${name}---${cur1kTime} ${delayFlag} ${delay}`,
  ];
  // Only the sign at the finish of a full or half marathon has an Nk that differs from k, such as
  // 42.195 at 43. There the whole time since the gun is spoken instead of the split.
  const reached =
    row.Nk === k
      ? `第${k} 公里${speakTimeString(splitSecond(state, k))}`
      : `${target.distance === FULL ? '全' : '半'}程马拉松${speakTimeString(realSecond)}`;
  const comparison =
    delayFlag === '★ '
      ? '刚刚好，太棒了。'
      : `比计划${delayFlag} ${speakTimeString(Math.abs(planSecond - realSecond))}。`;
  const average = `。平均配速${speakTimeString(Number(averagePace(state)))}。`;
  const next = isLast ? '' : `。后1km配速${speakTimeString(neededPace(state))}`;
  return [
    {kind: 'vibrate'},
    {kind: 'vibrate', long: true},
    {kind: 'keep'},
    {kind: 'say', text: `${reached}。${comparison}${average}${next}`},
  ];
}

function moveTo(state: RaceState, k: number, line: string): RunEffect[] {
  goTo(state, k);
  state.modifyHistory = [...state.modifyHistory, line];
  return [{kind: 'vibrate', long: true}, {kind: 'keep'}];
}

/** Once the last sign is recorded. */
export const canEnd = ({signs, lastK}: RaceState) => lastK === signs.length;

function restore(state: RaceState, _: number, goesOn: boolean, at: number): RunEffect[] {
  state.disabled = false;
  if (goesOn) {
    state.now = at;
    return [];
  }
  // It was ended before the app was closed, and is only to be stored.
  if (state.endedAt) return [{kind: 'end'}];
  // The end is the moment of the restore. Without a line the result has no start time and isn't
  // saved, which the message then tells.
  state.endedAt = at;
  const dropped = state.line ? '' : '。\n\n没有过起跑线的记录，这场比赛不保存';
  return [{kind: 'message', text: `\r\n上次的跑步，间隔太久，自动结束${dropped}`}, {kind: 'end'}];
}
