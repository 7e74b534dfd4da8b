/*
 * Checks the way from runs and laps to pace zones: how a run or lap becomes an effort with
 * distance, time and pace, and how efforts are summed into bins. The zones are those of the global
 * configuration, so the expected bins depend on its values.
 */
import {expect, test} from 'vitest';
import {GlobalState} from '@/shell/GlobalState';
import type {RaceKmRow, RunSummary} from '@/types/run';
import {lapEfforts, paceBins, runEffort} from './paceBins';

const run = (more: Partial<RunSummary>): RunSummary => ({kbn: 'time', date: '2024-05-01', ...more});
const zones = GlobalState.config.paceZone;

test('runs go into the zone of their average pace, the first and the last being open', () => {
  const efforts = [
    ['10.94', '4:00', 2626],
    ['5.52', '4:01', 1330],
    ['0.04', '12:30', 30],
    ['1', '1:02:00', 3720],
    ['1', '1:50', 110],
    ['3', ' ', 900],
  ].map(([totalDistance, averagePace, totalSecond]) =>
    runEffort(run({totalDistance, averagePace: String(averagePace), totalSecond: Number(totalSecond)})),
  );
  // The run with a blank pace is left out, also from the whole, which is 18.5 km. The first zone
  // holds 10.94 + 1 = 11.94 km, shown as 11, yet its share of 65 comes from the unrounded sum. The
  // shares add up to 101 through rounding.
  const bins = paceBins(zones, efforts);
  expect(bins.map(({km, share}) => [km, share])).toEqual([
    [11, 65],
    [5, 30],
    [0, 0],
    [0, 0],
    [0, 0],
    [1, 6],
  ]);
  expect(bins[1]).toMatchObject({pace: '4:01', heartRate: 0});
});

test.each<[string, Partial<RunSummary>, {realDistance?: number; realDistanceGPS?: number}, number]>([
  ['by GPS', {gpsMode: true}, {realDistance: 900, realDistanceGPS: 1000}, 1],
  ['of a watch', {yjxId: 5}, {realDistance: 900, realDistanceGPS: 1000}, 1],
  ['of a treadmill', {}, {realDistance: 900, realDistanceGPS: 1000}, 0.9],
  ['imported from a treadmill', {}, {realDistance: 0, realDistanceGPS: 1000}, 1],
  ['of a workout', {kbn: 'ziz', gpsMode: true}, {realDistance: 900, realDistanceGPS: 1000}, 0.9],
])('a lap %s has its distance', (_, more, lap, km) => {
  const kbn = more.kbn === 'ziz' ? 'ziz' : 'time';
  const efforts = lapEfforts(run(more), {kbn, rows: [{...lap, realRunSecond: 300}]});
  // 300 seconds over 0.9 km give a pace of 333.
  expect(efforts).toMatchObject([{km, seconds: 300, pace: Math.round(300 / km)}]);
});

test('a race counts the metres between the signs that were recorded', () => {
  const rows: RaceKmRow[] = Array.from({length: 42}, (_, place) => ({
    Nk: place + 1,
    realTime: '',
    cur1kTime: '5:00',
  }));
  // Sign 5 has no time, so the 590 seconds at sign 6 cover two kilometres: 295 each.
  rows[4].cur1kTime = '';
  rows[5].cur1kTime = '9:50';
  rows.push({Nk: 43, name: '全马', realTime: '', cur1kTime: '1:00'});
  const efforts = lapEfforts(run({kbn: 'race'}), {kbn: 'race', rows});
  expect(efforts).toHaveLength(42);
  expect(efforts[4]).toMatchObject({km: 2, pace: 295});
  // From 42 km to the finish are 195 metres; 60 seconds for them make 308 per kilometre.
  expect(efforts[41]).toMatchObject({km: 0.195, pace: 308});
  expect(efforts.reduce((sum, {km}) => sum + km, 0)).toBeCloseTo(42.195);
});

test('the rows of an old typed-in run bring their heart rate', () => {
  // The mean is total by count, 45000 / 300 = 150; the maximum plays no part.
  const heart = {total: 45_000, count: 300, max: 160};
  const rows = [{distance: 1000, pace: '5:00', realTime: '5:00', heartRate_run: heart}];
  const bins = paceBins(zones, lapEfforts(run({kbn: 'handmade'}), {kbn: 'handmade', rows}));
  expect(bins.find(({km}) => km === 1)).toMatchObject({heartRate: 150});
});
