import {expect, test} from 'vitest';
import {handmadeTable, withHeartRate} from './handmadeRows';

const row = (distance: number, realTime: string) => ({distance, pace: '5:00', realTime});
const both = {result_half: true, result_full: true};
const marks = (rows: ReturnType<typeof row>[], kilometres: number) =>
  handmadeTable(rows, kilometres, both, false).flatMap(({cells, isMark}, place) =>
    isMark ? [[place, ...cells.slice(1)]] : [],
  );

test.each([
  [
    'within a row',
    [row(10_000, '50:00'), row(10_000, '50:00'), row(5000, '25:00')],
    25,
    [[2, '21.0975', '5:00', '1:45:29']],
  ],
  ['too short a run', [row(10_000, '50:00'), row(11_100, '55:30')], 21.1, []],
  [
    'a first row beyond it, and a rest',
    [row(22_000, '1:50:00'), row(0, '1:00')],
    22,
    [[1, '21.0975', '5:00', '1:45:29']],
  ],
])('the half marathon: %s', (_, rows, kilometres, expected) =>
  expect(marks(rows, kilometres)).toEqual(expected),
);

test('each row gets its seconds of the heart rate, and the run all of them', () => {
  const series = [...Array<number>(60).fill(120), ...Array<number>(60).fill(150), 180];
  const {runList, heartRate_run} = withHeartRate([row(200, '1:00'), row(200, '1:00')], series, []);
  expect(runList.map(({heartRate_run}) => heartRate_run?.average)).toEqual([120, 150]);
  expect(heartRate_run).toMatchObject({count: 121, max: 180});
});
