/*
 * Feeds a run one heart rate reading a second and checks which alerts are spoken, and at which
 * second. Each row of the table gives the limits, the readings and the expected pairs of second
 * and text. Afterwards the same runner rests, where even readings beyond the limits must stay
 * silent.
 */
import {expect, test} from 'vitest';
import type {Config} from '@/types/config';
import {TestRunner} from './testRunner';

const HIGH = {enable: true, value: '180', message: '太快了'};
const LOW = {enable: true, value: '130', message: '加油'};
const OFF = {enable: false, value: '', message: ''};

type Limits = Config['warnHR'];

// In the first row 179 starts the count again, so the three readings in a row that interval 3 asks
// for are complete only at second 6.
test.each<[string, Limits, number[], [second: number, text: string][]]>([
  ['above', {maxHR: HIGH, minHR: OFF, interval: 3}, [181, 182, 179, 181, 182, 183], [[6, '太快了']]],
  ['below', {maxHR: HIGH, minHR: LOW, interval: 2}, [120, 121, 150, 120], [[2, '加油']]],
  ['on the limits', {maxHR: HIGH, minHR: LOW, interval: 1}, [180, 130], []],
  ['without a reading', {maxHR: OFF, minHR: LOW, interval: 1}, [0, 0, 0], []],
  ['a limit without a value', {maxHR: {...HIGH, value: ''}, minHR: OFF, interval: 1}, [200], []],
  ['an interval that nobody has set', {maxHR: HIGH, minHR: OFF}, [190], [[1, '太快了']]],
])('alerts: %s', (_, warnHR, readings, expected) => {
  const runner = new TestRunner({config: {warnHR, speakInterval: 0}});
  const beat = (bpm: number) => {
    runner.now += 1000;
    runner.happen({kind: 'heartbeat', at: runner.now, bpm});
    // What else comes within the second counts no more.
    runner.happen({kind: 'heartbeat', at: runner.now + 500, bpm: 250});
  };
  runner.fix();
  runner.press('start');
  runner.said.length = 0;
  for (const bpm of readings) beat(bpm);
  expect(runner.said).toEqual(expected);

  runner.now += 5000;
  runner.press('rest');
  runner.said.length = 0;
  for (const bpm of [200, 200, 100, 100]) beat(bpm);
  expect(runner.said).toEqual([]);
});
