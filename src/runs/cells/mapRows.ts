import {ToPaceFormat, toKM} from '@/shell/CommonUtil';
import type {RunView} from '../engine';
import {paceOf} from '../pace';
import type {RunFigures} from './metrics';

/** A figure over the map. A distance in kilometres turns into metres and back with a tap. */
export type MapFigure = {
  label: string;
  value: string | number;
  turns?: 'showKm1' | 'showKm2';
  isRest?: boolean;
};

const distance = (name: string, metres: number, inKm: boolean, turns: MapFigure['turns']): MapFigure => ({
  label: `${name}距离 ${inKm ? 'km' : 'm'}`,
  value: inKm ? toKM(Math.floor(metres)) : Math.floor(metres),
  turns,
});

/** The two rows of figures over the map: the whole run, and its lap. `restSecond` counts only in a rest. */
export function mapRows(
  figures: RunFigures,
  {showKm1, showKm2}: Pick<RunView, 'showKm1' | 'showKm2'>,
  restSecond: number | null,
): MapFigure[][] {
  const {runSecond, lapDistance, isLapFinished, realtimePace} = figures;
  const lapSecond = figures.lapSecond ?? 0;
  const lap = isLapFinished ? '前段' : '分段';
  const whole = [
    distance('累计', figures.distance, showKm1, 'showKm1'),
    {label: '跑步时长', value: ToPaceFormat(runSecond)},
    {label: '平均配速', value: paceOf(runSecond, figures.distance)},
  ];
  const part: MapFigure[] = [
    distance(lap, lapDistance, showKm2, 'showKm2'),
    {label: `${lap}时长`, value: ToPaceFormat(lapSecond)},
    {label: `${lap}配速`, value: paceOf(lapSecond, lapDistance)},
  ];
  if (restSecond !== null) part.push({label: '休息', value: ToPaceFormat(restSecond), isRest: true});
  else if (realtimePace !== undefined) part.push({label: '即时配速', value: realtimePace});
  return [whole, part];
}
