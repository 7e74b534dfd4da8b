import type {Config} from '@/types/config';
import type {PaceGroup, PaceMode, PlanItem, Workout} from '@/types/plan';
import type {ProcessKind} from '@/types/run';
import type {TrackLine} from '@/types/track';
import type {RunState, RunView} from '../engine';
import type {HeartRateState} from '../heartRate';
import {type LiveState, newLiveState} from '../liveState';
import {getSpeedList, type PlanLap} from './laps';

/** With what the editor opens the run's screen. */
export type PlanRunLaunch = Workout;

/** What the runner is asked before a step that may be a mistake; the names are those of the buttons. */
export type Question = 'rest' | 'next' | 'restInstead' | 'run' | 'end' | 'undo';

export type PlanRunPress =
  /**
   * `next` ends a lap without a planned rest, and `restInstead` rests after it all the same. `gps` changes between GPS
   * and track, `treadmill` between track and treadmill, and `locate` asks for the location again. The last three are taps on the lines of the plan.
   */
  | {button: Question | 'start' | 'yes' | 'no' | 'lock' | 'gps' | 'treadmill' | 'locate'}
  | {button: 'sayCurrent' | 'sayProgress' | 'sayNext'}
  | {button: 'view'; view: Partial<RunView>}
  /** The editor hands the changed workout back, and the group at whose paces it goes on. */
  | {button: 'edit'; planList: PlanItem[]; paceData?: PaceGroup};

/** What a switch between running and resting changes, and an undo restores. */
export type Standing = Omit<HeartRateState, 'bpm' | 'beyondLimits'> & {
  mode: RunState['mode'];
  /** The current lap, or the one before the current rest; -1 before the start. */
  curNo: number;
  /** When the current lap or rest began. */
  clickTimeMilliSecond: number;
  /** Metres by GPS in the current lap. */
  curLapDistance: number;
  /** Metres and running seconds of the finished laps. */
  runDistance: number;
  totalRunSecond: number;
};

export type Undo = {
  /** The step that can be undone, in the words of the question. */
  step: '休息' | '跑步' | '变速跑';
  before: Standing;
  /** The laps that the step changed, from `before.curNo` on. */
  laps: PlanLap[];
  /** Length of the heart-rate series at that time. */
  readings: number;
};

/** At whose paces a workout is run. */
export type RunGroup = {
  paceMode?: PaceMode;
  paceData: PaceGroup;
  /** Those of the group with which the run began: they stay when it goes on with another. */
  color?: string;
  name?: string;
};

export type PlanRunState = LiveState &
  Standing & {
    kbn: Extract<ProcessKind, 'freeSpeed' | 'zizSpeed'>;
    planDesc: string;
    /** Null when the paces are the runner's own. */
    group: RunGroup | null;
    planList: PlanItem[];
    speedList: PlanLap[];
    naviPolylines: TrackLine;
    gpsMode: boolean;
    /** Counts only without GPS. */
    isTreadmill: boolean;

    /** Second of the lap or rest up to which its prompts have been given; below 0 while there were none. */
    spokenSecond: number;
    /** When the run last said something. */
    saidAt: number;
    /** Laps and rests may end by themselves. Off after an undo, until the runner presses a button. */
    canAuto: boolean;
    /** The lap has passed its distance without an end: that was left to the runner, or the lap was shortened. */
    isOverrun: boolean;
    undo: Undo | null;

    /** Until then taps on the lines of the plan stay silent. */
    quietUntil: number;
    question: Question | null;
    questionUntil: number;
  };

export function newPlanRun(kbn: PlanRunState['kbn'], launch: PlanRunLaunch): PlanRunState {
  const {planList = [], planDesc = '', naviPolylines = [], isTreadmill = false} = launch;
  const {paceMode, paceData, color, name} = launch;
  return {
    ...newLiveState(),
    kbn,
    planDesc,
    group: paceData ? {paceMode, paceData, color, name} : null,
    planList,
    speedList: getSpeedList(planList),
    naviPolylines,
    gpsMode: !isTreadmill,
    isTreadmill,

    curNo: -1,
    spokenSecond: -1,
    saidAt: 0,
    runDistance: 0,
    canAuto: true,
    isOverrun: false,
    undo: null,
    quietUntil: 0,
    question: null,
    questionUntil: 0,
  };
}

export type RunMode = 'gps' | 'track' | 'treadmill';

export function runMode({gpsMode, isTreadmill}: Pick<PlanRunState, 'gpsMode' | 'isTreadmill'>): RunMode {
  if (gpsMode) return 'gps';
  return isTreadmill ? 'treadmill' : 'track';
}

/** Whether the end of a lap (`rest`, `next`) or of a rest (`run`) is left to the runner. */
export function isByHand(state: PlanRunState, step: 'rest' | 'next' | 'run', config: Config): boolean {
  const isAutomatic = step === 'run' ? config.autoResume_PLAN : config.autoPause_PLAN;
  return !isAutomatic || !state.canAuto || runMode(state) === 'track';
}

/** Laps by time, and all laps on a treadmill, end when the plan says so. */
export function endsByClock(state: PlanRunState, config: Config): boolean {
  const {timeMode, planRunSecond} = state.speedList[state.curNo];
  const isTimed = planRunSecond > 0 && (timeMode || runMode(state) === 'treadmill');
  return isTimed && !isByHand(state, 'rest', config);
}

/** Metres since the start. */
export const distanceSoFar = ({runDistance, curLapDistance}: PlanRunState) => runDistance + curLapDistance;

/** Milliseconds for which the buttons take no second press. */
const BUTTONS_WAIT = 5000;

/** To be called after each switch between running and resting: what was asked or counted before has no meaning now. */
export function afterSwitch(state: PlanRunState, at: number) {
  state.disabled = true;
  state.disabledUntil = at + BUTTONS_WAIT;
  state.question = null;
  state.countDowning = false;
  state.canAuto = true;
}

/** Milliseconds for which taps on the lines of the plan stay silent. */
const QUIET = 5000;

/** What was just said tells as much as a tap would. */
export function silenceTaps(state: PlanRunState, at: number) {
  state.quietUntil = at + QUIET;
}

/** A lap or a rest begins. */
export function startClock(state: PlanRunState, at: number) {
  state.clickTimeMilliSecond = at;
  state.curSecond = 0;
  state.spokenSecond = -1;
}
