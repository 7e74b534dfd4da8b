import {type RouteGuidance, startGuidance} from '@/records/GeoUtil';
import type {RunTarget} from '@/types/routes';
import type {Lap} from '@/types/run';
import type {TrackLine, TrackPoint, WayPoint} from '@/types/track';
import type {RunView} from '../engine';
import {type LapHeartRate, newLapHeartRate} from '../heartRate';
import {type LiveState, newLiveState} from '../liveState';
import {NO_PACE} from '../pace';

/** What a free run is opened with. */
export type TimeRunLaunch = RunTarget & {
  showMap?: boolean;
  /** A route to follow by voice, its named points, and its name, which the run takes over. */
  naviPolylines?: TrackLine;
  wayPoints?: WayPoint[];
  name?: string;
};

export type TimeRunPress =
  | {button: 'start' | 'rest' | 'lap' | 'run' | 'end' | 'lock' | 'locate'}
  | {button: 'view'; view: Partial<RunView>};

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

export type TimeRunState = LiveState & {
  speedList: TimeRunLap[];
  gpsMode: true;
  /** Seconds of the rests that are over. */
  totalRestSecond: number;
  distanceGPS: number;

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

  /** When the current lap, the running since the last rest, and that rest began. */
  lapStart: number;
  stretchStart: number;
  restStart: number;
  /** When the last fix came; null before the first since the app was opened. */
  lastFixAt: number | null;
  /** Milliseconds between two fixes while running, at most, in the last minute or so. */
  longestGap: number;
  /** The rest was begun because no fix came. */
  pausedBySilence: boolean;
  /** Seconds of the lap or rest up to which its minutes have been spoken. */
  spokenSecond: number;
};

export const newTimeRun = (): TimeRunState => ({
  ...newLiveState(),
  speedList: [],
  gpsMode: true,
  totalRestSecond: 0,
  distanceGPS: 0,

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

  lapStart: 0,
  stretchStart: 0,
  restStart: 0,
  lastFixAt: null,
  longestGap: 3000,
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
