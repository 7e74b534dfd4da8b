import {GetSpeedBySecond, ToPaceFormat, ToPaceFormat_ms} from '@/shell/CommonUtil';
import type {Config} from '@/types/config';
import type {RunFigures} from '../cells/metrics';
import {NO_PACE} from '../pace';
import {type PlannedSplit, splitAfter, splitBehind} from './laps';
import {distanceSoFar, type PlanRunState, runMode} from './state';

/** Seconds for which a step can be undone. */
const UNDO_FOR = 15;
/** Seconds for which a planned split is still shown. */
const SPLIT_FOR = 5;

/** For the cells. In a rest the lap is the one before it. */
export function figuresOf(state: PlanRunState, config: Config): RunFigures {
  const {mode, totalRunSecond, curSecond, curLapDistance, speedList, curNo} = state;
  const isRunning = mode === 'running';
  const lap = speedList[curNo];
  return {
    runSecond: totalRunSecond + (isRunning ? curSecond : 0),
    distance: distanceSoFar(state),
    lapSecond: isRunning ? curSecond : (lap?.realRunSecond ?? 0),
    lapDistance: isRunning ? curLapDistance : (lap?.realDistance ?? 0),
    isLapFinished: mode === 'resting',
    ...(state.gpsMode && config.showRealtimePace && {realtimePace: isRunning ? state.realtimePace : NO_PACE}),
  };
}

/** What is left of the planned rest, and after it the seconds rested. */
export function restClock({speedList, curNo, curSecond}: PlanRunState): number {
  const left = Math.trunc(speedList[curNo].rest - curSecond);
  return speedList[curNo].rest > 0 && left >= 0 ? left : Math.floor(curSecond);
}

/** A lap as the screen announces it. */
type LapLine = {
  /** Group and place in it: "2-3/5". */
  place: string;
  distance: number;
  /** "m:ss" per km, on a treadmill km/h. */
  pace: string;
  time: string;
  /** Seconds for 100 m; not for short laps. */
  per100m: string | null;
};

function lapLine(state: PlanRunState, place: number): LapLine | null {
  const lap = state.speedList[place];
  if (!lap) return null;
  const {group, no, distance, second1k, planRunSecond} = lap;
  return {
    place: `${group + 1}-${no}`,
    distance,
    pace: runMode(state) === 'treadmill' ? GetSpeedBySecond(second1k) : ToPaceFormat(second1k),
    time: ToPaceFormat(planRunSecond),
    per100m: distance >= 200 ? ToPaceFormat_ms(second1k / 10).replace('0:', '') : null,
  };
}

export const currentLap = (state: PlanRunState) => lapLine(state, state.curNo);
export const nextLap = (state: PlanRunState) => lapLine(state, state.curNo + 1);

/** Without GPS, two lines with what the plan wants next. */
export function planLines(state: PlanRunState): [string, string] {
  const {speedList, curNo, mode, curSecond} = state;
  const lap = speedList[curNo];
  if (!lap) return ['', ''];
  const rest = `休息   ${ToPaceFormat(lap.rest)}`;
  if (mode === 'running') {
    const split = splitAfter(lap, curSecond - SPLIT_FOR);
    const next = splitBehind(lap, split);
    return [splitLine(split), next ? splitLine(next) : rest];
  }
  const done = `已完成${Math.floor(distanceSoFar(state))}米`;
  const left = speedList.slice(curNo + 1).reduce((metres, {distance}) => metres + distance, 0);
  return left > 0 ? [rest, `${done}，剩余${left}米`] : ['', done];
}

const splitLine = ({planDis, time}: PlannedSplit) => `${planDis}m ${ToPaceFormat_ms(time)}`;

/** The buttons of the run as they stand side by side; `lock` is the one that unlocks. */
export function buttonsOf(state: PlanRunState) {
  const {started, stoped, countDowning, locked, mode, undo, curSecond, speedList, curNo} = state;
  if (countDowning || stoped) return [];
  if (!started) return ['start'] as const;
  if (locked) return ['lock'] as const;
  const hasNext = curNo + 1 < speedList.length;
  const undoing = undo && curSecond <= UNDO_FOR ? (['undo'] as const) : [];
  if (mode === 'running') {
    const goesOn = hasNext && speedList[curNo].rest === 0;
    return [goesOn ? 'next' : 'rest', ...undoing] as const;
  }
  return ['end', ...(hasNext ? (['run'] as const) : []), ...undoing] as const;
}

/** Whether the next lap is run at another pace: then its button says so. */
export const changesPace = ({speedList, curNo}: PlanRunState) =>
  speedList[curNo]?.pace !== speedList[curNo + 1]?.pace;
