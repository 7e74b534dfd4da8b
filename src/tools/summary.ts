import {GetSecondByTime} from '@/shell/CommonUtil';
import type {PredictedTimes} from '@/types/tools';
import {clock} from './page/figures';
import {toolList} from './toolList';

export const COLUMNS = ['full', 'half', 'tenK', 'fiveK'] as const;

/** For each distance the mean of all methods that have a time for it. */
export const meanTimes = (rows: readonly PredictedTimes[]): string[] =>
  COLUMNS.map(column => {
    const times = rows.flatMap(row => (row[column] ? GetSecondByTime(row[column]) : []));
    return clock(times.reduce((sum, seconds) => sum + seconds, 0) / times.length);
  });

const predictors = toolList.find(({categoryName}) => categoryName === '预测成绩')?.itemList ?? [];

/** The screen that predicts the row's times. */
export const screenOf = (row: PredictedTimes) => predictors.find(({name}) => name === row.name)?.component;

/** Here the first method is called after what most runners change. */
export const labelOf = ({name, description}: PredictedTimes) =>
  name === 'Weight' ? '体重变化' : description;
