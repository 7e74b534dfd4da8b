import {NO_MINIMUM} from '@/records/heartRate/summaries';
import {zoneOf} from '@/records/heartRate/zones';
import type {Config} from '@/types/config';
import type {HeartRateAlert, HeartRateZone} from '@/types/heartRate';
import type {Lap} from '@/types/run';
import type {GpsFix, RunEffect, RunState} from './engine';

/** What the heartbeats of a run add up to, in every kind of run. */
export type HeartRateState = {
  /** The last reading. */
  bpm: number;
  /** Readings in a row beyond the limits that the runner has set, since the last alert. */
  beyondLimits: number;
  /** Seconds in each zone, highest zone first. */
  zoneCountRun: number[];
  zoneCountRest: number[];
  /** The same up to the last start: the last rest is no part of the run. */
  preZoneCountRest: number[];
  maxHeartRate_run: number;
  maxHeartRate_rest: number;
  /** Readings at the highest value. */
  maxHeartSecond_run: number;
  maxHeartSecond_rest: number;
};

/** Statistics that are still being gathered. */
type Readings = {total: number; count: number; max: number; min: number};

export type LapHeartRate = {heartRate_run: Readings; heartRate_rest: Readings};

const NO_READING: Readings = {total: 0, count: 0, max: 0, min: NO_MINIMUM};

export const newLapHeartRate = (): LapHeartRate => ({heartRate_run: NO_READING, heartRate_rest: NO_READING});

export const newHeartRate = (): HeartRateState => ({
  bpm: 0,
  beyondLimits: 0,
  zoneCountRun: [0, 0, 0, 0, 0],
  zoneCountRest: [0, 0, 0, 0, 0],
  preZoneCountRest: [0, 0, 0, 0, 0],
  maxHeartRate_run: 0,
  maxHeartRate_rest: 0,
  maxHeartSecond_run: 0,
  maxHeartSecond_rest: 0,
});

const withReading = ({total, count, max, min}: Readings, bpm: number): Readings => ({
  total: total + bpm,
  count: count + 1,
  max: Math.max(max, bpm),
  min: Math.min(min, bpm),
});

export const withHeartRate = ({bpm}: HeartRateState, fix: GpsFix): GpsFix =>
  bpm > 0 ? {...fix, hr: bpm} : fix;

type Running = RunState & HeartRateState & {speedList: (Lap & LapHeartRate)[]};

/** A late tick skips a second or two, in which the heart went on beating. */
const MOST_SKIPPED = 2;

/** Each second takes one reading; seconds without any hold 0. */
export function takeHeartbeat(
  state: Running,
  lap: number,
  bpm: number,
  at: number,
  config: Config,
): RunEffect[] {
  const {heartRateData, speedList, startTimeMilliSecond} = state;
  if (startTimeMilliSecond === null || !speedList[lap]) return [];
  const second = Math.floor((at - startTimeMilliSecond) / 1000);
  if (heartRateData.length > second) return [];
  const add = (value: number) => {
    heartRateData.push(value);
    if (value > 0) countReading(state, lap, value, config.zone);
  };
  const skipped = bpm > 0 && second - heartRateData.length <= MOST_SKIPPED ? state.bpm : 0;
  while (heartRateData.length < second) add(skipped);
  state.bpm = Math.max(0, bpm);
  add(state.bpm);
  return alertOf(state, config.warnHR);
}

/** One count serves both limits, and any reading between them starts it again. */
function alertOf(state: Running, {maxHR, minHR, interval}: Config['warnHR']): RunEffect[] {
  const {bpm, mode} = state;
  const isOn = ({enable, value}: HeartRateAlert) => enable && value !== '' && bpm > 0 && mode === 'running';
  const broken = [
    isOn(maxHR) && bpm > Number(maxHR.value) && maxHR,
    isOn(minHR) && bpm < Number(minHR.value) && minHR,
  ].find(limit => limit !== false);
  state.beyondLimits = broken ? state.beyondLimits + 1 : 0;
  if (!broken || state.beyondLimits < (interval ?? 1)) return [];
  state.beyondLimits = 0;
  const {message} = broken;
  return message ? [{kind: 'vibrate'}, {kind: 'say', text: message}] : [{kind: 'vibrate'}];
}

/** Puts a reading into the statistics of its lap and of the run. */
export function countReading(state: Running, lap: number, bpm: number, zones: HeartRateZone[]) {
  const {speedList, mode} = state;
  const zone = zoneOf(bpm, zones);
  const count = (seconds: number[]) => seconds.map((value, row) => (row === zone ? value + 1 : value));
  const {heartRate_run, heartRate_rest} = speedList[lap];
  if (mode === 'running') {
    speedList[lap] = {...speedList[lap], heartRate_run: withReading(heartRate_run, bpm)};
    state.zoneCountRun = count(state.zoneCountRun);
    state.maxHeartSecond_run = timesAtTop(bpm, state.maxHeartRate_run, state.maxHeartSecond_run);
    state.maxHeartRate_run = Math.max(bpm, state.maxHeartRate_run);
  } else {
    speedList[lap] = {...speedList[lap], heartRate_rest: withReading(heartRate_rest, bpm)};
    state.zoneCountRest = count(state.zoneCountRest);
    state.maxHeartSecond_rest = timesAtTop(bpm, state.maxHeartRate_rest, state.maxHeartSecond_rest);
    state.maxHeartRate_rest = Math.max(bpm, state.maxHeartRate_rest);
  }
}

function timesAtTop(bpm: number, highest: number, times: number): number {
  if (bpm > highest) return 1;
  return bpm === highest ? times + 1 : times;
}

/** A series isn't cut to fewer seconds than these. */
const SHORTEST_SERIES = 60;

/** What is stored of the heartbeats when the runner last ran `until` that second. */
export const storedHeartRate = (
  state: HeartRateState & Pick<RunState, 'heartRateData'>,
  until: number,
  zone: HeartRateZone[],
) => ({
  zoneCountRun: state.zoneCountRun,
  zoneCountRest: state.preZoneCountRest,
  zone,
  heartRateData: state.heartRateData.slice(0, until > SHORTEST_SERIES ? until : undefined),
  maxHeartSecond_run: state.maxHeartSecond_run,
  maxHeartSecond_rest: state.maxHeartSecond_rest,
});
