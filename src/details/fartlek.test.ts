/*
 * Pins down which laps count as a fartlek and what they are folded into. The first tests check the
 * zones, the later ones the rows and the running time that `getFartlek` makes of them. All laps
 * pass through `openLaps` as those of a GPS run.
 */
import {expect, test} from 'vitest';
import type {Lap} from '@/types/run';
import {getFartlek, getFartletZone} from './fartlek';
import {openLaps} from './lapEdits';

/**
 * A pattern needs three full groups, and its slow laps must be more than 10 seconds per km slower
 * than each fast one.
 */
const settings = {fartlet_min_group: 3, farlet_slow_seccond: 10};
const lap = (realDistanceGPS: number, realRunSecond: number, realRestSecond = 0): Lap => ({
  realDistanceGPS,
  realRunSecond,
  realRestSecond,
});
const times = (count: number, ...laps: Lap[]) => Array.from({length: count}, () => laps).flat();
const open = (laps: Lap[]) =>
  openLaps('free', laps, {
    gpsMode: true,
    totalSecond: laps.reduce((sum, l) => sum + (l.realRunSecond ?? 0), 0),
  });

/**
 * In seconds per km the warm-up is 360 and the cool-down 390, the block is 200, 205 and 350, the
 * pair 200 and 300.
 */
const warmUp = lap(1000, 360);
const coolDown = lap(1000, 390);
const block = [lap(400, 80), lap(400, 82), lap(200, 70)];
const pair = [lap(300, 60), lap(200, 60)];

// In the first case the last block starts at 10, but the lap behind it runs at 390, which is not
// faster than the slow 350. The chain breaks and `to` stays 10. Without a cool-down the run ends
// there and `to` is 12. With three blocks it gets only to 7, short of the 9 needed.
test.each([
  ['a cool-down ends the pattern one group early', [warmUp, ...times(4, ...block), coolDown], [1, 10, 3]],
  ['a run that ends with its last slow lap', [warmUp, ...times(4, ...block)], [1, 12, 3]],
  ['three groups and a cool-down are too few', [warmUp, ...times(3, ...block), coolDown], null],
  ['a walk before, a run behind', [lap(500, 300), ...times(5, ...pair), lap(1000, 340)], [1, 9, 2]],
  ['four laps', times(2, ...pair), null],
  ['slower by exactly the difference', times(5, lap(1000, 250), lap(1000, 260)), null],
  ['slower by a little more', times(5, lap(10000, 2500), lap(10000, 2601)), [0, 9, 2]],
  ['slow laps without distance', times(5, lap(400, 90), lap(0, 60)), [0, 9, 2]],
])('%s', (_, laps, zone) => {
  const zones = getFartletZone(open(laps), settings);
  expect(zones.map(({from, to, step}) => [from, to, step])).toEqual(zone ? [zone] : []);
});

test('each stretch between two rests has a zone of its own', () => {
  // Four pairs and the lap with the rest make nine laps, so the second half starts at index 9.
  const half = [...times(4, ...pair), lap(300, 60, 120)];
  const zones = getFartletZone(open([...half, ...half]), settings);
  expect(zones.map(({from}) => from)).toEqual([0, 9]);
});

const shown = (laps: Lap[]) => laps.map(row => [row.realDistanceGPS, row.realRunSecond, row.realRestSecond]);

test('fast blocks become rows, with the slow laps as their rests', () => {
  const fartlek = getFartlek(open([warmUp, ...times(4, ...block), coolDown]), settings);
  // The last slow lap lies behind the zone's end at 10 and, at 350, is no walk; so it stays a row
  // and the block before it gets no rest.
  expect(shown(fartlek?.laps ?? [])).toEqual([
    [1000, 360, 0],
    [800, 162, 70],
    [800, 162, 70],
    [800, 162, 70],
    [800, 162, 0],
    [200, 70, 0],
    [1000, 390, 0],
  ]);
  // All laps take 1678 seconds; the three folded slow ones take 210 of them, which leaves 1468.
  expect(fartlek?.totalSecond).toBe(24 * 60 + 28);
});

test('walking before the first row is left out, behind it it is a rest', () => {
  const walk = lap(500, 300);
  const fartlek = getFartlek(open([walk, ...times(5, ...pair), lap(1000, 340), walk]), settings);
  expect(shown(fartlek?.laps ?? [])).toEqual([
    ...times(4, lap(300, 60, 60)).map(row => [row.realDistanceGPS, row.realRunSecond, row.realRestSecond]),
    [300, 60, 0],
    [200, 60, 0],
    [1000, 340, 300],
  ]);
  // Of 1540 seconds both walks (600) and four slow laps (240) are folded, leaving 700. The first
  // walk has no row to join, yet its time is still taken off.
  expect(fartlek?.totalSecond).toBe(5 * 60 + 60 + 340);
});
