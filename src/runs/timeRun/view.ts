import type {Config} from '@/types/config';
import type {RunFigures} from '../cells/metrics';
import {NO_PACE, speakPace} from '../pace';
import type {TimeRunState} from './state';

export function figuresOf(state: TimeRunState, config: Config): RunFigures {
  const isRunning = state.mode === 'running';
  return {
    runSecond: state.totalRunSecond + (isRunning ? state.curSecond : 0),
    distance: state.distanceGPS,
    lapSecond: lapSecond(state, config),
    lapDistance: state.curLapDistance,
    ...(config.showRealtimePace && {realtimePace: isRunning ? state.realtimePace : NO_PACE}),
  };
}

/** Over the map the last lap stays during the rest after it. */
export function figuresOnMap(state: TimeRunState, config: Config): RunFigures {
  const figures = figuresOf(state, config);
  const lap = state.speedList.at(-1);
  if (state.mode !== 'resting' || !state.isNewLapRest || !lap) return figures;
  return {...figures, lapSecond: lap.realRunSecond, lapDistance: lap.realDistanceGPS, isLapFinished: true};
}

/** A lap goes on through a rest that the runner began, if the settings say so. */
function lapSecond({mode, speedList, curSecond, isHandPause}: TimeRunState, config: Config): number | null {
  const before = speedList.at(-1)?.realRunSecond ?? 0;
  if (mode === 'running') return before + curSecond;
  return mode === 'resting' && isHandPause && config.noLapAfterHandPause ? before : null;
}

/** "当前第 3 个分段", in pieces: the number is drawn larger. */
export const lapCount = ({isNewLapRest, speedList}: TimeRunState): [string, number, string] => [
  isNewLapRest ? '已跑完' : '当前第',
  speedList.length,
  '个分段',
];

/** What is said of the last finished lap; empty when there is none. */
export function speakLastFineshLapMsg({isNewLapRest, speedList}: TimeRunState, config: Config): string {
  const lap = speedList.at(isNewLapRest ? -1 : -2);
  if (!lap || lap.realDistanceGPS < 1) return '';
  const {isHandLapCorrect, handLapCorrectDis: corrected} = config;
  const measured = `前一分段 ${Math.floor(lap.realDistanceGPS)}米 , ${speakPace(lap.realRunSecond, lap.realDistanceGPS)}`;
  return isHandLapCorrect && corrected > 0
    ? `${measured} , 矫正${corrected}米 , 矫正${speakPace(lap.realRunSecond, corrected)}`
    : measured;
}
