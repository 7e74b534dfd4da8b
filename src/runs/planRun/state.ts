import type {PlanItem, Workout} from '../../types/plan';
import type {ProcessKind} from '../../types/run';
import type {TrackLine} from '../../types/track';
import type {GpsFix, RunState, RunView} from '../engine';
import {type HeartRateState, newHeartRate} from '../heartRate';
import {newTrack, type TrackState} from '../trackIntake';
import {getSpeedList, type PlanLap} from './laps';

/** With what the editor opens the run's screen. */
export type PlanRunLaunch = Workout;

/** What the runner is asked before a step that may be a mistake; the names are those of the buttons. */
export type Question = 'rest' | 'next' | 'restInstead' | 'run' | 'end' | 'undo';

export type PlanRunPress =
  /**
   * `next` ends a lap without a planned rest, and `restInstead` rests after it all the same. `gps` changes between GPS
   * and track, `treadmill` between track and treadmill. The last three are taps on the lines of the plan.
   */
  | {button: Question | 'start' | 'yes' | 'no' | 'lock' | 'gps' | 'treadmill'}
  | {button: 'sayCurrent' | 'sayProgress' | 'sayNext'}
  | {button: 'view'; view: Partial<RunView>}
  /** The editor hands the changed workout back. */
  | {button: 'edit'; planList: PlanItem[]}
  /** The runner knows better how long a finished lap was. */
  | {button: 'correct'; lap: number; metres: number};

/** What a switch between running and resting changes, and an undo restores. */
export type Standing = Omit<HeartRateState, 'bpm'> & {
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

/** Seconds have fractions, distances are metres, instants milliseconds since 1970. */
export type PlanRunState = Omit<RunState, 'speedList'> &
  TrackState &
  HeartRateState &
  RunView &
  Standing & {
    kbn: Extract<ProcessKind, 'freeSpeed'>;
    planDesc: string;
    planList: PlanItem[];
    speedList: PlanLap[];
    naviPolylines: TrackLine;
    /** Counts only without GPS. */
    isTreadmill: boolean;

    /** Seconds of the current lap or rest. */
    curSecond: number;
    /** Up to where its prompts have been given; below 0 while there were none. */
    spokenSecond: number;
    countDowning: boolean;
    countDown: number;
    /** Laps and rests may end by themselves. Off after an undo, until the runner presses a button. */
    canAuto: boolean;
    undo: Undo | null;

    /** The last position, counted or not. */
    curPosition: GpsFix | null;
    accuracy: number;
    /** There is a position: the run can start. */
    isReadyGPS: boolean;
    /** No fix of the running since the last rest has come yet. */
    isAfterRest: boolean;

    locked: boolean;
    /** The run's buttons take no press for a moment after the last switch. */
    disabled: boolean;
    disabledUntil: number;
    /** Taps on the lines of the plan stay silent for a moment after a prompt. */
    quietUntil: number;
    question: Question | null;
    questionUntil: number;
    /** What the run will do by itself, to be shown for a moment. */
    message: string;
  };

export function newPlanRun(kbn: PlanRunState['kbn'], launch: PlanRunLaunch): PlanRunState {
  const {planList = [], planDesc = '', naviPolylines = [], isTreadmill = false} = launch;
  return {
    ...newTrack(),
    ...newHeartRate(),
    startTimeMilliSecond: null,
    mode: '',
    started: false,
    stoped: false,
    isStored: false,
    totalSecond: 0,
    gpsMode: !isTreadmill,
    speedList: getSpeedList(planList),
    kmMarkers: [],
    heartRateData: [],
    splits: [],

    kbn,
    planDesc,
    planList,
    naviPolylines,
    isTreadmill,

    curNo: -1,
    clickTimeMilliSecond: 0,
    curSecond: 0,
    spokenSecond: -1,
    countDowning: false,
    countDown: 10,
    curLapDistance: 0,
    runDistance: 0,
    totalRunSecond: 0,
    canAuto: true,
    undo: null,

    curPosition: null,
    accuracy: 0,
    isReadyGPS: false,
    isAfterRest: false,

    showMap: false,
    isOnlyMap: false,
    showKm1: true,
    showKm2: true,
    locked: false,
    disabled: false,
    disabledUntil: 0,
    quietUntil: 0,
    question: null,
    questionUntil: 0,
    message: '',
  };
}

export type RunMode = 'gps' | 'track' | 'treadmill';

export function runMode({gpsMode, isTreadmill}: Pick<PlanRunState, 'gpsMode' | 'isTreadmill'>): RunMode {
  if (gpsMode) return 'gps';
  return isTreadmill ? 'treadmill' : 'track';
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

/** A lap or a rest begins. */
export function startClock(state: PlanRunState, at: number) {
  state.clickTimeMilliSecond = at;
  state.curSecond = 0;
  state.spokenSecond = -1;
}
