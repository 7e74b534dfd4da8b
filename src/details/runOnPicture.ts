import dayjs from 'dayjs';
import {getWeekDayCN} from '@/shell/CommonUtil';
import type {Config} from '@/types/config';
import type {RunOnPicture} from '@/types/routes';
import type {TableTotals} from './lapTable';
import type {Detail} from './useDetail';

/** Metres, pace, seconds and heart rate of a whole run. */
export type RunTotals = Pick<TableTotals, 'distance' | 'averagePace' | 'runSecond'> &
  Partial<Pick<TableTotals, 'heartRate_run'>>;

type NamedRun = Pick<Detail['run'], 'date' | 'startTimeMilliSecond'> & {name: string};

/** A run as the picture for friends tells of it. */
export function toRunOnPicture(
  {name, date, startTimeMilliSecond: start}: NamedRun,
  {distance, averagePace, runSecond, heartRate_run}: RunTotals,
  {heartRate_result}: Pick<Config, 'heartRate_result'>,
): RunOnPicture {
  return {
    name,
    startTime: `${date} ${getWeekDayCN(date)} ${start ? dayjs(start).format('H:mm') : ''}`,
    totalDistance: distance,
    averagePace,
    totalRunSecond: runSecond,
    heartRate: heartRate_result ? (heartRate_run?.average ?? '') : '',
  };
}
