import {speak_KM, speakHeartString, speakTimeString} from '@/shell/spokenTexts';
import type {Config} from '@/types/config';
import {speakPace} from '../pace';
import type {TimeRunState} from './state';

const heartRate = ({totalSecond, heartRateData}: TimeRunState, config: Config) =>
  speakHeartString(totalSecond, heartRateData, config);

/** Seconds of the current lap, or of the rest. */
export function promptClock({mode, curSecond, speedList}: TimeRunState): number {
  const before = mode === 'running' ? (speedList.at(-1)?.realRunSecond ?? 0) : 0;
  return Math.floor(curSecond) + Math.floor(before);
}

/**
 * Whether the clock has passed another multiple of the interval since it stood at `spoken`. A tick that comes late, with
 * the screen off, still finds the prompt due.
 */
export function isPromptDue(clock: number, spoken: number, {speakInterval}: Config): boolean {
  const interval = Number(speakInterval) * 60;
  return clock > 10 && interval > 0 && Math.floor(clock / interval) > Math.floor(spoken / interval);
}

export function minutePrompt(state: TimeRunState, clock: number, guidance: string, config: Config): string {
  const minutes = Math.floor(clock / 60) * 60;
  if (state.mode === 'resting') return `已休息${speakTimeString(minutes)}钟${heartRate(state, config)}`;
  const metres = state.curLapDistance;
  // A prompt in time speaks of whole minutes; the metres of a late one took longer.
  const seconds = clock - minutes <= 1 ? minutes : clock;
  const pace = seconds > 0 && metres > 0 ? `，${speakPace(seconds, metres)}` : '';
  const distance = `分段时间${speakTimeString(minutes)}钟，距离${Math.floor(metres)}米`;
  return `${distance}${pace}${guidance}${heartRate(state, config)}`;
}

/** What the runner hears as a lap ends. Its pace is left out where it would only repeat the time. */
export function lapSummary(state: TimeRunState, isAutoLap: boolean, config: Config): string {
  const {distanceGPS, totalRunSecond, speedList} = state;
  const total = `累计${speak_KM(distanceGPS)}公里, 时间${speakTimeString(totalRunSecond)}`;
  const isFirstKm = distanceGPS >= 990 && distanceGPS <= 1090;
  const totalPace = isFirstKm ? '' : `，${speakPace(totalRunSecond, distanceGPS)}`;
  return `${total}${totalPace}${lastLap(speedList, isAutoLap)}${heartRate(state, config)}`;
}

function lastLap(laps: TimeRunState['speedList'], isAutoLap: boolean): string {
  const lap = laps.at(-1);
  if (!lap || laps.length < 2) return '';
  const {realDistanceGPS, realRunSecond} = lap;
  const text = `，当前${Math.floor(realDistanceGPS)}米，时间${speakTimeString(realRunSecond)}`;
  return isAutoLap && realDistanceGPS === 1000
    ? text
    : `${text}，${speakPace(realRunSecond, realDistanceGPS)}`;
}

/** The pace that the lap would have had over the distance that the runner knows it has. */
export function correctedLap(seconds: number, {isHandLapCorrect, handLapCorrectDis}: Config): string {
  if (!isHandLapCorrect || !(handLapCorrectDis > 0)) return '';
  return `矫正距离${handLapCorrectDis}米, 矫正${speakPace(seconds, handLapCorrectDis)},`;
}
