/*
 * Checks the rules for the metronome's rates: which highest rates are offered above a lowest one,
 * how a picked lowest rate pushes the highest up, and when a single step is refused with null.
 */
import {expect, test} from 'vitest';
import {highestRates, pickRate, type Rate, stepRate} from './metronomeRates';

const rates = (metronomeMin: number, metronomeMax: number, metronomeFix = 180) => ({
  metronomeMin,
  metronomeMax,
  metronomeFix,
});

// For 215 the tens start at 220 and the limit is 215 + 20 = 235, so 220 and 230 are offered. For
// 300 the first ten would be 310, beyond the beat's range.
test.each([
  [180, [190, 200, 210, 220]],
  [215, [220, 230]],
  [220, [230, 240]],
  [290, [300]],
  [300, []],
])('above %i the highest rate is one of %j', (lowest, expected) =>
  expect(highestRates(lowest)).toEqual(expected),
);

test('the highest rate follows the lowest', () => {
  expect(pickRate(rates(180, 200), 'metronomeMin', 210)).toEqual({metronomeMin: 210, metronomeMax: 210});
  // The highest rate is left out of the answer when it needn't move.
  expect(pickRate(rates(180, 200), 'metronomeMin', 190)).toEqual({metronomeMin: 190});
});

test.each<[string, ReturnType<typeof rates>, Rate, 1 | -1, object | null]>([
  ['the usual case', rates(180, 200), 'metronomeMin', 1, {metronomeMin: 181}],
  ['the lowest would pass the highest', rates(180, 180), 'metronomeMin', 1, null],
  ['the highest would pass the lowest', rates(180, 180), 'metronomeMax', -1, null],
  ['they part', rates(180, 180), 'metronomeMax', 1, {metronomeMax: 181}],
  ['nobody runs slower', rates(180, 180, 30), 'metronomeFix', -1, null],
  ['nobody runs faster', rates(180, 180, 300), 'metronomeFix', 1, null],
])('a step when %s', (_, before, rate, step, expected) =>
  expect(stepRate(before, rate, step)).toEqual(expected),
);
