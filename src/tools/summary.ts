import {GetSecondByTime} from '@/shell/CommonUtil';
import type {PredictedTimes} from '@/types/tools';
import {clock} from './page/figures';

export const COLUMNS = ['full', 'half', 'tenK', 'fiveK'] as const;

/** For each distance the mean of all methods that have a time for it. */
export const meanTimes = (rows: readonly PredictedTimes[]): string[] =>
  COLUMNS.map(column => {
    const times = rows.flatMap(row => (row[column] ? GetSecondByTime(row[column]) : []));
    return clock(times.reduce((sum, seconds) => sum + seconds, 0) / times.length);
  });

/** Two methods share their names with other screens. */
const SCREENS: Record<string, string> = {Minute12: 'Time_Minute12', Vo2max: 'Time_Vo2max'};

/** The screen that predicts the row's times. */
export const screenOf = ({name}: PredictedTimes) => SCREENS[name] ?? name;

/** Here the first method is called after what most runners change. */
export const labelOf = ({name, description}: PredictedTimes) =>
  name === 'Weight' ? '体重变化' : description;
