import {type RouteGuidance, startGuidance} from '../../records/GeoUtil';
import type {Lap} from '../../types/run';
import type {TrackPoint} from '../../types/track';
import type {GpsFix, RunState, RunView} from '../engine';
import {type HeartRateState, type LapHeartRate, newHeartRate, newLapHeartRate} from '../heartRate';
import {NO_PACE, newTrack, type TrackState} from '../trackIntake';

export type {TimeRunLaunch} from '../../types/routes';
export type TimeRunView = RunView;

export type TimeRunPress =
  {button: 'start' | 'rest' | 'lap' | 'run' | 'end' | 'lock'} | {button: 'view'; view: Partial<TimeRunView>};

export type TimeRunLap = Lap &
  LapHeartRate & {
    realRunSecond: number;
    /** Rests within the lap, and the one after it. */
    realRestSecond: number;
    realDistanceGPS: number;
    /** "m:ss" per km. */
    realPace: string;
    /** When the lap was last run. */
    ranUntil: number;
  };

/** Seconds have fractions, distances are metres, instants milliseconds since 1970. */
export type TimeRunState = Omit<RunState, 'speedList'> &
  TrackState &
  HeartRateState &
  TimeRunView & {
    speedList: TimeRunLap[];
    /** The last start, resume, lap or pause, and the seconds since then: of running or of rest. */
    clickTimeMilliSecond: number;
    curSecond: number;
    /** Seconds of running up to then, and of the rests that are over. */
    totalRunSecond: number;
    totalRestSecond: number;
    countDowning: boolean;
    countDown: number;

    distanceGPS: number;
    curLapDistance: number;
    /** The last position, counted or not. */
    curPosition: GpsFix | null;
    accuracy: number;
    /** There is a position: the run can start. */
    isReadyGPS: boolean;
    gpsMode: true;

    /** The rest was begun by a button, a target or the app, not by the end of a lap. */
    isHandPause: boolean;
    /** The rest was begun by the app and ends when the runner moves. */
    pausedByApp: boolean;
    /** The rest follows a finished lap. */
    isNewLapRest: boolean;

    targetMode: 'NONE' | 'DIS' | 'TIME';
    targetDistance: number;
    targetSecond: number;
    isTargetFinished: boolean;
    naviPolylines: TrackPoint[][];
    guidance: RouteGuidance;
    /** The route's name. */
    name: string;

    locked: boolean;
    /** The run's buttons take no press for a moment after the last one. */
    disabled: boolean;
    disabledUntil: number;
    /** The settings that matter for this run, to be shown as it opens. */
    message: string;

    /** When the current lap, the running since the last rest, and that rest began. */
    lapStart: number;
    stretchStart: number;
    restStart: number;
    /** No fix of the running since the last rest has come yet; late ones still belong to the track before it. */
    isAfterRest: boolean;
    /** When the last fix came, and when it was made; null before the first since the app was opened. */
    lastFixAt: number | null;
    lastFixMadeAt: number;
    /** The rest was begun because no fix came. */
    pausedBySilence: boolean;
    /** Seconds of the lap or rest up to which its minutes have been spoken. */
    spokenSecond: number;
  };

export const newTimeRun = (): TimeRunState => ({
  ...newTrack(),
  ...newHeartRate(),
  startTimeMilliSecond: null,
  mode: '',
  started: false,
  stoped: false,
  isStored: false,
  totalSecond: 0,
  speedList: [],
  kmMarkers: [],
  heartRateData: [],
  splits: [],

  clickTimeMilliSecond: 0,
  curSecond: 0,
  totalRunSecond: 0,
  totalRestSecond: 0,
  countDowning: false,
  countDown: 10,

  distanceGPS: 0,
  curLapDistance: 0,
  curPosition: null,
  accuracy: 0,
  isReadyGPS: false,
  gpsMode: true,

  isHandPause: false,
  pausedByApp: false,
  isNewLapRest: false,

  targetMode: 'NONE',
  targetDistance: 0,
  targetSecond: 0,
  isTargetFinished: false,
  naviPolylines: [],
  guidance: startGuidance,
  name: '',

  showMap: false,
  isOnlyMap: false,
  showKm1: true,
  showKm2: true,
  locked: false,
  disabled: false,
  disabledUntil: 0,
  message: '',

  lapStart: 0,
  stretchStart: 0,
  restStart: 0,
  isAfterRest: false,
  lastFixAt: null,
  lastFixMadeAt: 0,
  pausedBySilence: false,
  spokenSecond: 0,
});

export const newLap = (at: number): TimeRunLap => ({
  ...newLapHeartRate(),
  realRunSecond: 0,
  realRestSecond: 0,
  realDistanceGPS: 0,
  realPace: NO_PACE,
  ranUntil: at,
});
