import type {RunState} from '@/runs/engine';
import {type HeartRateState, type LapHeartRate, newHeartRate, newLapHeartRate} from '@/runs/heartRate';
import {newRun} from '@/runs/newRun';
import {GetSecondByFinish} from '@/shell/CommonUtil';
import {FULL, HALF} from '@/shell/marathon';
import type {Lap} from '@/types/run';
import type {RaceTarget} from './target';

/**
 * A race in instants, 0 while something hasn't happened. All times, splits and delays follow from them (`figures.ts`), so
 * a correction changes one of them and nothing else.
 */
export type RaceState = Omit<RunState, 'speedList'> &
  HeartRateState & {
    /** One lap from the gun, for the heart rate. */
    speedList: (Lap & LapHeartRate)[];
    target: RaceTarget;
    gun: number;
    line: number;
    signs: number[];
    /** The sign that comes next, and the last one that counts; the first is 1. What lies behind that was taken back. */
    curK: number;
    lastK: number;
    /** The pace that is needed counts from this sign, or from the line. */
    plannedFrom: number;
    /** Signs of which the runner was warned. */
    warned: number[];
    /** The last tick, or the end. */
    now: number;
    endedAt: number;
    modifyHistory: string[];
    locked: boolean;
    /** The button for the signs takes no press for a moment after the last one. */
    disabled: boolean;
    disabledUntil: number;
  };

export const newRace = (target: RaceTarget): RaceState => ({
  ...newRun(),
  ...newHeartRate(),
  speedList: [newLapHeartRate()],
  target,
  gun: 0,
  line: 0,
  signs: signsOf(target.distance).map(() => 0),
  curK: 1,
  lastK: 0,
  plannedFrom: 0,
  warned: [],
  now: 0,
  endedAt: 0,
  modifyHistory: [],
  locked: false,
  disabled: false,
  disabledUntil: 0,
});

/** Another sign comes next. What was recorded from there on counts no more; what lies before it does. */
export function goTo(state: RaceState, k: number) {
  if (k === state.curK) return;
  state.curK = k;
  state.lastK = signBefore(state, k);
  state.plannedFrom = Math.min(state.plannedFrom, state.lastK);
}

/** The last recorded sign before sign `k`, and at that before an instant when one is given; 0 when there is none. */
export function signBefore({signs}: RaceState, k: number, earlierThan = Number.POSITIVE_INFINITY): number {
  return signs.slice(0, k - 1).findLastIndex(at => at > 0 && at < earlierThan) + 1;
}

/** The signs of a race. A half and a full marathon end behind the last whole kilometre. */
export const signsOf = (distance: number): {Nk: number; name: string}[] =>
  Array.from({length: Math.ceil(distance)}, (_, index) => {
    const Nk = index + 1;
    if (Nk > distance && distance === HALF) return {Nk: HALF, name: '半马'};
    if (Nk > distance && distance === FULL) return {Nk: FULL, name: '全马'};
    return {Nk, name: `${Nk}Km`};
  });

/** Seconds. */
export const finishOf = ({finishTime}: RaceTarget) => GetSecondByFinish(finishTime);
