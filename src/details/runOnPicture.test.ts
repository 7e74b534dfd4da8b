import {expect, test} from 'vitest';
import {toRunOnPicture} from './runOnPicture';

test('a picture tells when the run was, and its heart rate only to those who want it', () => {
  const run = {name: '晨跑', date: '2026-07-20', startTimeMilliSecond: new Date(2026, 6, 20, 6, 5).getTime()};
  const heartRate_run = {total: 300, count: 2, average: 150, max: 160};
  const totals = {distance: 5000, averagePace: '5:00', runSecond: 1500, heartRate_run};
  expect(toRunOnPicture(run, totals, {heartRate_result: true})).toEqual({
    name: '晨跑',
    startTime: '2026-07-20 (一) 6:05',
    totalDistance: 5000,
    averagePace: '5:00',
    totalRunSecond: 1500,
    heartRate: 150,
  });
  const typedIn = {...run, startTimeMilliSecond: undefined};
  expect(toRunOnPicture(typedIn, totals, {heartRate_result: false})).toMatchObject({
    startTime: '2026-07-20 (一) ',
    heartRate: '',
  });
});
