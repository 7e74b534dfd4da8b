import {expect, test} from 'vitest';
import {openLaps, setDistance, setRunTime} from './lapEdits';
import {toRunEdit} from './runEdit';

const settings = {
  heartRate_result: true,
  cadence_result: true,
  result_group: true,
  result_rest: true,
  result_half: true,
  result_full: true,
};
const texts = {name: '晨跑', comment: ''};
const heart = (average: number, count: number) => ({
  total: average * count,
  count,
  max: average,
  min: average,
});
const run = {
  kbn: 'hand-time',
  from: 'RESULT_LIST',
  date: '2024-05-01',
  totalSecond: 600,
  zoneCountRun: [0, 0, 600, 0, 0],
} as const;
const stored = {...run, zoneCountRun: [...run.zoneCountRun]};
const lap = {realDistanceGPS: 1000, realRunSecond: 300};

test('the totals of a run are changed only with its running time', () => {
  const laps = [
    {...lap, heartRate_run: heart(150, 300)},
    {...lap, heartRate_run: heart(160, 300)},
  ];
  const opened = openLaps('free', laps, stored);
  expect(toRunEdit(stored, setDistance(opened, 0, 1100), texts, settings).totals).toBeUndefined();
  expect(toRunEdit(stored, setRunTime(opened, 0, 240), texts, settings).totals).toMatchObject({
    totalSecond: 540,
    totalTime: '9:00',
    heartRate_run: {count: 600, average: 155},
    zoneCountRun: [0, 0, 600, 0, 0],
  });
});

test('a heart rate that was typed in survives a new running time', () => {
  const typed = {...stored, heartRate_run: heart(148, 1)};
  const edited = setRunTime(openLaps('free', [lap, lap], typed), 1, 200);
  expect(toRunEdit(typed, edited, texts, settings).totals?.heartRate_run).toEqual(typed.heartRate_run);
});
