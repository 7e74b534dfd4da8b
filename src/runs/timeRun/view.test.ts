/*
 * Checks the figures and texts that the screens derive from a run's state, without an engine: each
 * test lays a few changed fields over one fixed run of two laps.
 */
import {expect, test} from 'vitest';
import {installedConfig} from '@/shell/presets/settings';
import {newLap, newTimeRun, type TimeRunState} from './state';
import {figuresOf, lapCount, speakLastFineshLapMsg} from './view';

const config = installedConfig(false, 390);
const lap = (realRunSecond: number, realDistanceGPS: number) => ({
  ...newLap(0),
  realRunSecond,
  realDistanceGPS,
});
/**
 * The total of 280 is what both laps hold (240 + 40). The 30 seconds on the clock aren't in it
 * yet, so a running state shows 310 for the run and 70 for the lap.
 */
const run = (state: Partial<TimeRunState>): TimeRunState => ({
  ...newTimeRun(),
  started: true,
  curSecond: 30,
  totalRunSecond: 280,
  speedList: [lap(240, 1000), lap(40, 150)],
  curLapDistance: 250,
  ...state,
});

test('running: run and lap grow with the clock', () => {
  const state = run({mode: 'running', realtimePace: '4:30'});
  expect(figuresOf(state, config)).toMatchObject({runSecond: 310, lapSecond: 70, realtimePace: '4:30'});
});

test.each([
  ['a lap that goes on after the rest keeps its time', {isHandPause: true}, true, 40],
  ['a lap that the rest ended has none', {isHandPause: true}, false, null],
  ['the rest after a full lap has none', {isHandPause: false}, true, null],
])('resting: %s', (_, rest, noLapAfterHandPause, lapSecond) => {
  // While resting, `curSecond` counts the rest, so the 30 must appear in neither figure.
  const figures = figuresOf(run({mode: 'resting', ...rest}), {...config, noLapAfterHandPause});
  expect(figures).toMatchObject({runSecond: 280, lapSecond, realtimePace: '-:--'});
});

// The same 96 seconds give 4:06 per km over the measured 390 metres and 4:00 over 400. A single
// lap still under way has none before it, so nothing is said.
test('the lap before is told with its pace, and with the one over its true length', () => {
  const corrected = {...config, isHandLapCorrect: true, handLapCorrectDis: 400};
  expect(speakLastFineshLapMsg(run({}), config)).toBe('前一分段 1000米 , 配速4分');
  expect(speakLastFineshLapMsg(run({speedList: [lap(96, 390)], isNewLapRest: true}), corrected)).toBe(
    '前一分段 390米 , 配速4分6秒 , 矫正400米 , 矫正配速4分',
  );
  expect(speakLastFineshLapMsg(run({speedList: [lap(240, 1000)]}), config)).toBe('');
});

test('the lap count tells finished laps from the one under way', () => {
  expect(lapCount(run({})).join(' ')).toBe('当前第 2 个分段');
  expect(lapCount(run({isNewLapRest: true})).join(' ')).toBe('已跑完 2 个分段');
});
