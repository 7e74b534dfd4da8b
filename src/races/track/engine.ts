/*
 * Holds the rules of the track race as an engine that takes events, changes its state in place and
 * answers with effects for its runner to carry out. The setup, the gun and the list of presses are
 * the whole truth: athletes and their laps are worked out from them whenever they are needed.
 * Times of the gun, the presses and the end are milliseconds, while laps are in seconds since the
 * gun.
 */
import type {RunEffect, RunEngine, RunEvent, RunState} from '@/runs/engine';
import {newRun} from '@/runs/newRun';
import {getSysDate, getTime} from '@/shell/CommonUtil';
import type {TrackRaceRecord} from '@/types/races';
import {
  athleteAfter,
  followAthletes,
  hasFinished,
  offeredLaps,
  type TrackRaceSetup,
  withLap,
} from './athletes';

export type TrackRaceState = RunState & {
  race: TrackRaceSetup;
  /** Since the gun, as of the last tick. */
  curSecond: number;
  /**
   * Milliseconds, and 0 until the race is ended. `restore` tells by it whether only the storing is
   * left to do.
   */
  endedAt: number;
};

/**
 * `athlete` is an index into `athletList`, and `lap` counts from 1.
 */
export type TrackRacePress = {button: 'gun' | 'end'} | {button: 'lap'; athlete: number; lap: number};

/** Milliseconds after which the race is over, whoever still runs. */
const LONGEST = 86_400_000;

/** A stopwatch for several athletes on a track. The gun is `startTimeMilliSecond`, each lap one of `presses`. */
export const trackRaceEngine: RunEngine<
  TrackRaceState,
  Partial<TrackRaceSetup>,
  TrackRacePress,
  TrackRaceRecord
> = {
  kbn: 'trackRace',
  source: 'TrackRaceRecoder_Run',
  isByHand: true,
  isOfOthers: true,
  create,
  handle,
  isOver: ({startTimeMilliSecond}, at) => at - (startTimeMilliSecond ?? 0) > LONGEST,
  restore,
  finish: state => ({detail: soFar(state), isNamedByPlace: false}),
  soFar,
};

/** A race that goes on has its athletes in its state. */
function create(race: Partial<TrackRaceSetup>): TrackRaceState {
  return {
    ...newRun(),
    race: {
      day: getSysDate(),
      raceName: '',
      distance: 0,
      lapDistance: 0,
      lapCount: 0,
      remainder: 0,
      athletList: [],
      ...race,
    },
    curSecond: 0,
    endedAt: 0,
  };
}

function handle(state: TrackRaceState, event: RunEvent<TrackRacePress>): RunEffect[] {
  if (event.kind === 'tick' && state.started) showTime(state, event.at);
  if (event.kind !== 'press') return [];
  const {press, at} = event;
  switch (press.button) {
    case 'gun':
      // A second gun would move the start, and with it every lap recorded so far.
      if (state.started) return [];
      Object.assign(state, {started: true, mode: 'running', startTimeMilliSecond: at});
      return [{kind: 'ticks'}, {kind: 'vibrate'}, {kind: 'keep'}];
    case 'lap':
      return recordLap(state, press, at);
    case 'end':
      if (!state.started) return [];
      // Set before the 'end' effect is returned, since the record takes its stop time from here.
      state.endedAt = at;
      return [{kind: 'vibrate'}, {kind: 'end'}];
  }
}

function showTime(state: TrackRaceState, at: number) {
  // 95,400 ms after the gun `curSecond` is 95.4 and `totalSecond` 95.
  state.curSecond = (at - (state.startTimeMilliSecond ?? at)) / 1000;
  state.totalSecond = Math.floor(state.curSecond);
}

function recordLap(
  state: TrackRaceState,
  {athlete, lap}: Extract<TrackRacePress, {button: 'lap'}>,
  at: number,
): RunEffect[] {
  const {race, presses, startTimeMilliSecond: gun} = state;
  if (gun === null) return [];
  // Replays the presses of this athlete alone, which is enough to know the lap they are in.
  const before = athleteAfter(race, athlete, presses, gun);
  // Who has finished is closed to further taps: after lap 12 of 5000 m the distance is 12 * 400 +
  // 200 = 5000.
  if (hasFinished(race, before) || !offeredLaps(race, before).includes(lap)) return [];
  // `withLap` hands back the very same object if the lap took less than a second. Such a tap must
  // not be spoken or kept: lap 1 at 95 s and lap 2 at 95.6 s, for instance.
  if (withLap(race, before, lap, (at - gun) / 1000) === before) return [];
  // Presses are only ever added at the end. `followAthletes` relies on it, as it goes by their
  // number to find the new ones; a lap timed anew is one more press that overrules the old one.
  presses.push({athlete, lap, at});
  const {bibNo, name} = before;
  return [{kind: 'say', text: `${bibNo} ${name}完成${lap}圈`}, {kind: 'vibrate'}, {kind: 'keep'}];
}

function restore(state: TrackRaceState, _: number, goesOn: boolean, at: number): RunEffect[] {
  if (goesOn) {
    // The gun is a point in time, so the clock is right again at once, however long the app was
    // away.
    showTime(state, at);
    return [];
  }
  // It was ended before the app was closed, and is only to be stored.
  if (state.endedAt) return [{kind: 'end'}];
  // The race ends at the moment it is found, not at its last lap.
  state.endedAt = at;
  return [{kind: 'message', text: '\r\n上次的跑步，间隔太久，自动结束'}, {kind: 'end'}];
}

function soFar({race, presses, startTimeMilliSecond, endedAt}: TrackRaceState): TrackRaceRecord {
  // Before the gun this is 0 and the fire time stays empty.
  const gun = startTimeMilliSecond ?? 0;
  return {
    ...race,
    fireTime: gun ? getTime(gun) : '',
    fireTimeMillisecond: gun,
    stopTime: endedAt ? getTime(endedAt) : '',
    athletList: [...followAthletes(race)(presses, gun)],
  };
}
