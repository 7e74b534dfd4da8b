/*
 * Checks the way from laps, typed-in rows or groups to the lines of the pace chart. Most cases go
 * through lapPoints, which numbers and labels, and then lapPaceLines, which sets x, the start and
 * the axis. Groups take groupPoints instead of the first step.
 */
import {describe, expect, test} from 'vitest';
import type {Lap} from '@/types/run';
import {groupPoints, lapPaceLines, lapPoints} from './lapPace';

const lap = (realDistanceGPS: number, realRunSecond: number): Lap => ({realDistanceGPS, realRunSecond});
/**
 * GPS mode is on, so only realDistanceGPS gives the metres.
 */
const chart = (laps: Lap[], byDistance = false) =>
  lapPaceLines(lapPoints({kbn: 'time', gpsMode: true, resultList: laps}), {averagePace: '4:57', byDistance});

describe('laps', () => {
  test('a rest has no number, a lap without time leaves a gap', () => {
    const lines = chart([lap(1000, 300), lap(0, 60), lap(1000, 295), lap(1000, 0), lap(1000, 290)]);
    // The rest is dropped before the numbering, the lap of 0 seconds after it, which is why 3 is
    // absent.
    expect(lines?.real.map(({x}) => x)).toEqual([1, 2, 4]);
    expect(lines?.average.map(({x}) => x)).toEqual([1, 3]);
  });

  test('without GPS the metres are those of the lap', () => {
    const laps = [
      {realDistance: 400, realRunSecond: 96},
      {realDistance: 400, realDistanceGPS: 0, realRunSecond: 100},
    ];
    // 96 s over 400 m are 240 s per km. The second lap has 0 GPS metres and falls back to
    // realDistance.
    expect(lapPoints({kbn: 'time', resultList: laps}).map(({pace}) => pace)).toEqual(['4:00', '4:10']);
  });

  test('the older typed-in runs have their paces as typed', () => {
    const rows = [
      {distance: 1000, pace: '5:00', realTime: '5:00'},
      {distance: 0, pace: '', realTime: ''},
      {distance: 2000, pace: '4:48', realTime: '9:36'},
    ];
    // Speed comes from the typed pace: 4:48 is 288 s, and 3600 / 288 is 12.5.
    expect(lapPoints({resultList: rows})).toEqual([
      {no: 1, distance: 1000, pace: '5:00', speed: 12, label: '5:00'},
      {no: 2, distance: 2000, pace: '4:48', speed: 12.5, label: '4:48'},
    ]);
  });

  test('a pace that goes on is written once', () => {
    expect(chart([lap(1000, 300), lap(1000, 300), lap(1000, 290)])?.real.map(({label}) => label)).toEqual([
      '5:00',
      '',
      '4:50',
    ]);
  });

  // The smallest of 100, first / 10 and total / 50 wins. For the first row that is 40, 400 / 10,
  // against 8400 / 50 = 168.
  test.each([
    ['a tenth of a short first lap', [lap(400, 96), lap(4000, 1200), lap(4000, 1200)], 40],
    ['a fiftieth of a short run', [lap(1000, 300), lap(1000, 300)], 40],
    ['100 m', [lap(5000, 1500), lap(5000, 1500)], 100],
  ])('by distance the line starts level at %s', (_, laps, start) => {
    const real = chart(laps, true)?.real;
    expect(real?.[0]).toEqual({x: start, y: real?.[1].y});
    expect(real?.[1].x).toBe(laps[0].realDistanceGPS);
  });

  test('equal paces lie just under half height', () => {
    const {min = 0, max = 0} = chart([lap(1000, 300), lap(1000, 300)])?.axis ?? {};
    // The axis runs from 11.8 to 12.001, too narrow, so 0.2 is added on top: 0.2 / 0.401 is about
    // 0.499.
    expect((12 - min) / (max - min)).toBeCloseTo(0.499, 3);
  });

  // In the second case two laps go in, but only one keeps a pace.
  test.each([
    ['one lap', [lap(1000, 300)]],
    ['one lap with a time', [lap(1000, 300), lap(1000, 0)]],
  ])('%s is no chart', (_, laps) => expect(chart(laps)).toBeNull());
});

test('groups are drawn at their exact speed', () => {
  const groups = [
    {no: 1, distance: 5000, realPace: '5:00', realSpeed: 12},
    {no: 2, distance: 5000, realPace: '4:46', realSpeed: 12.58},
  ];
  const lines = lapPaceLines(groupPoints(groups), {byDistance: false});
  expect(lines?.real.map(({y}) => y)).toEqual([12, 12.58]);
  // No averagePace was given, so there is no level line.
  expect(lines?.average).toEqual([]);
});
