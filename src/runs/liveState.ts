import type {GpsFix, RunEffect, RunState, RunView} from './engine';
import {type HeartRateState, newHeartRate} from './heartRate';
import {newRun} from './newRun';
import {newTrack, type TrackState} from './trackIntake';

/** What every kind of run keeps. Seconds have fractions, distances are metres, instants milliseconds since 1970. */
export type LiveState = Omit<RunState, 'speedList' | 'gpsMode'> &
  TrackState &
  HeartRateState &
  RunView & {
    /** The last change between running and resting, or of the lap, and the seconds since then. */
    clickTimeMilliSecond: number;
    curSecond: number;
    /** Seconds of running up to then. */
    totalRunSecond: number;
    curLapDistance: number;

    countDowning: boolean;
    countDown: number;
    countDownUntil: number;

    /** The last position, counted or not. */
    curPosition: GpsFix | null;
    accuracy: number;
    /** There is a position: a run by GPS can start. */
    isReadyGPS: boolean;
    /** No fix of the running since the last rest has come yet. */
    isAfterRest: boolean;

    locked: boolean;
    /** The run's buttons take no press for a moment after the last one. */
    disabled: boolean;
    disabledUntil: number;
    /** What the run will do by itself, to be shown for a moment. */
    message: string;
  };

/** The metronome takes its new settings when it starts, and beats only while the runner runs. */
export const restartBeat = ({mode}: Pick<LiveState, 'mode'>): RunEffect[] =>
  mode === 'running'
    ? [
        {kind: 'metronome', on: false},
        {kind: 'metronome', on: true},
      ]
    : [];

export const newLiveState = (): LiveState => ({
  ...newRun(),
  ...newTrack(),
  ...newHeartRate(),

  clickTimeMilliSecond: 0,
  curSecond: 0,
  totalRunSecond: 0,
  curLapDistance: 0,
  countDowning: false,
  countDown: 0,
  countDownUntil: 0,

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
  message: '',
});
