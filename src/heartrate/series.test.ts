import {expect, test} from 'vitest';
import {writeShareCode} from '@/shell/shareCode';
import {heartRateCode, readHeartRateCode, seriesFor, seriesOfSamples, withoutRates} from './series';

const START = Date.UTC(2026, 4, 1, 6);
const upFrom = (first: number, length: number) => Array.from({length}, (_, second) => first + second);

test.each([
  ['from a run that began 3 s later', 3, 4, [0, 0, 0, 100, 101, 102, 103, 0]],
  ['from one that began 3 s earlier and ended later', -3, 20, upFrom(103, 8)],
  ['with a part of a second between the starts', 0.4, 20, [0, ...upFrom(100, 7)]],
  ['that ends when the run begins', -4, 4, null],
  ['that begins when the run ends', 7, 4, null],
])('a copy %s', (_, ahead, length, expected) => {
  const copy = {startTimeMilliSecond: START + 1000 * ahead, heartRateData: upFrom(100, length)};
  expect(seriesFor(copy, START, 7)).toEqual(expected);
});

test('a code holds what was copied; what can be no heart rate is refused', () => {
  const series = {startTimeMilliSecond: START, heartRateData: [0, 150, 999]};
  expect(readHeartRateCode(heartRateCode(series))).toEqual(series);
  expect(readHeartRateCode('anything')).toBeNull();
  expect(readHeartRateCode(writeShareCode('heartRate', {...series, kbn: 'OTHER'}))).toBeNull();
  const wrong = [
    {heartRateData: [-1]},
    {heartRateData: ['150']},
    {heartRateData: [1000]},
    {heartRateData: 'text'},
    {startTimeMilliSecond: 0},
    {heartRateData: Array(864_001).fill(0)},
  ];
  for (const part of wrong) {
    const code = writeShareCode('heartRate', {kbn: 'HR', ...series, ...part});
    expect(() => readHeartRateCode(code)).toThrow();
  }
  expect(() => readHeartRateCode(heartRateCode(series).slice(0, -8))).toThrow();
});

test('rates between two bounds go, whichever stands first', () => {
  expect(withoutRates([0, 99, 100, 150, 200, 201], 200, 100)).toEqual([0, 99, 0, 0, 0, 201]);
});

test('samples stand at their own seconds, however unevenly a watch writes them', () => {
  const at = (...samples: [second: number, bpm: number][]) =>
    samples.map(([second, bpm]) => ({bpm, time: START + 1000 * second}));
  expect(seriesOfSamples(at([2, 100], [6, 120], [6.5, 60], [9, 121]), START, 12)).toEqual([
    100, 100, 100, 105, 110, 115, 120, 120, 120, 121, 121, 121,
  ]);
  const every = Array.from({length: 600}, (_, sample): [number, number] => [5.6 * sample, 100 + sample]);
  const series = seriesOfSamples(at(...every), START, 3360);
  expect(series).toHaveLength(3360);
  expect(series?.[2800]).toBe(600);
  expect(seriesOfSamples([], START, 600)).toBeNull();
});
