import {describe, expect, test} from 'vitest';
import type {Lap} from '@/types/run';
import {getGoalRate, getNewMarathonTarget} from './goalRate';

const lap = (changes: Partial<Lap> = {}): Lap => ({
  distance: 1000,
  planRunSecond: 240,
  realDistance: 1000,
  realRunSecond: 240,
  pace: '节奏',
  ...changes,
});
const recovery = (changes: Partial<Lap>) => lap({pace: '恢复', ...changes});
const met = (count: number) => Array.from({length: count}, () => lap());

test.each<[string, Lap[], string]>([
  ['nothing run', [], '0%'],
  ['all as planned', met(3), '100%'],
  ['half a second over the plan still counts as met', [lap({realRunSecond: 240.5})], '99.8%'],
  ['faster than planned', [lap({realRunSecond: 216}), lap()], '105%'],
  ['one metre short is never all of it', [...met(9), lap({realDistance: 999})], '99.9%'],
  ['half the way', [lap({realDistance: 500, realRunSecond: 120})], '25%'],
  ['too slow', [lap({realRunSecond: 300})], '64%'],
  ['a lap left out', [lap(), lap({realRunSecond: 0})], '50%'],
  ['a slow recovery lap is as good as any', [recovery({realRunSecond: 900})], '100%'],
  ['a timed lap', [lap({timeMode: true, realDistance: 1100})], '110%'],
  ['a timed lap that ended early', [lap({timeMode: true, realRunSecond: 228})], '90.3%'],
  ['a timed recovery lap that ended early', [recovery({timeMode: true, realRunSecond: 120})], '25%'],
])('completion: %s', (_, laps, rate) => expect(getGoalRate(laps)).toBe(rate));

test('old runs hold their figures as texts', () => {
  const old = (changes: object): Lap =>
    JSON.parse(JSON.stringify(lap(changes), (_, value) => (typeof value === 'number' ? `${value}` : value)));
  const laps = [{realDistance: 800}, {realRunSecond: 300}, {distance: 800, planRunSecond: 192}].map(old);
  expect(laps.map(one => getGoalRate([one]))).toEqual(['64%', '64%', '100%']);
});

test('a lenient rate takes short recovery laps as met', () => {
  const laps = [lap(), recovery({realDistance: 500})];
  expect([getGoalRate(laps), getGoalRate(laps, true)]).toEqual(['62.5%', '100%']);
});

describe('a faster group is suggested', () => {
  /** Marathon pace for 2:58 is 4:13 per km, for 2:57 4:12. */
  const at = (seconds: number, changes: Partial<Lap> = {}) =>
    lap({pace: '全马', distance: 5000, realDistance: 5000, realRunSecond: seconds * 5, ...changes});

  test.each<[string, string, string, Lap[], string]>([
    ['the fastest whose paces were all met', 'MARATHON', '300', [at(253), at(250)], '258'],
    ['none when the next minute was too fast', 'MARATHON', '300', [at(256)], ''],
    ['never one below two hours', 'MARATHON', '215', [at(100)], '200'],
    ['recovery laps need not be met', 'MARATHON', '300', [at(253), recovery({realDistance: 10})], '258'],
    ['none for recovery alone', 'MARATHON', '300', [recovery({})], ''],
    ['none for paces that are written out', 'MARATHON', '300', [at(253, {pace: '5:00'}), recovery({})], ''],
    ['none for colour groups', 'ZIZ', '300', [at(200)], ''],
  ])('%s', (_, mode, target, laps, expected) => {
    expect(getNewMarathonTarget(mode, target, laps)).toBe(expected);
  });
});
