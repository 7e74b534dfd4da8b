/*
 * Checks how the predicted times are averaged and how a row of timeList finds its screen. The
 * second test ties three names together: the row's name, the predicts value of a calculator and
 * its route key.
 */
import {expect, test} from 'vitest';
import {timeList} from '@/shell/presets/timeList';
import {predictors} from './predictors';
import {meanTimes, screenOf} from './summary';

test('the mean counts the methods that have a time, also one of 0:00', () => {
  const rows = (full: string[], fiveK: string[]) =>
    timeList.map((row, at) => ({...row, full: full[at] ?? '', fiveK: fiveK[at] ?? ''}));
  expect(meanTimes(rows(['3:31:30', '3:42:33', '3:13:30'], ['59:59']))).toEqual(['3:29:11', '', '', '59:59']);
  // A time of 0:00 counts, so 0:00 and 20:00 average to 10:00, while empty cells are left out.
  expect(meanTimes(rows(['3:31:30', '3:42:33'], ['0:00', '20:00']))).toEqual(['3:37:02', '', '', '10:00']);
  expect(meanTimes(timeList)).toEqual(['', '', '', '']);
});

test('every row leads to its predictor', async () => {
  const names = await Promise.all(Object.values(predictors).map(async load => (await load()).predicts));
  const screens = Object.fromEntries(Object.keys(predictors).map((screen, at) => [names[at], screen]));
  expect(timeList.map(screenOf)).toEqual(timeList.map(({name}) => screens[name]));
});
