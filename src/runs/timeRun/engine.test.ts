/*
 * Tests the free run from outside: a TestRunner presses buttons, moves and delivers fixes on its
 * own clock, and the expectations look at the state or the finished result. Distances are expected
 * as 0.995 of the metres on the path. A runner who gets no fix at the start has his first one
 * after a second, so n seconds of running give n - 1 steps.
 */
import {describe, expect, test} from 'vitest';
import {lap, TestRunner} from '../testRunner';
import {timeRunEngine} from './engine';

const finish = ({state, settings}: TestRunner) => timeRunEngine.finish(state, settings).detail;
const laps = ({state}: TestRunner) =>
  state.speedList.map(lap => [Math.round(lap.realRunSecond), Math.floor(lap.realDistanceGPS)]);

test('a marathon of four hours', () => {
  const runner = new TestRunner({path: lap, config: {heartRate_running: true}});
  runner.press('start');
  runner.fix();
  // 42,195 m as the run counts them.
  runner.go(14_400, 42_200 / 0.995 / 14_400, {bpm: 160});
  runner.press('rest');
  // Ten minutes of rest at 90 bpm must leave no trace: the total time, the series and the average
  // of 160 below cover the run alone.
  runner.go(600, 0, {bpm: 90});
  expect(runner.state.kmMarkers).toHaveLength(42);
  const run = finish(runner);
  expect(run).toMatchObject({kbn: 'time', totalSecond: 14_400, totalTime: '4:00:00', totalDistance: '42.2'});
  // 42 full kilometres and a last lap of about 200 m.
  expect(run.resultList).toHaveLength(43);
  expect(run.resultList?.slice(0, 42).every(lap => lap.realDistanceGPS === 1000)).toBe(true);
  const seconds = run.resultList?.reduce((sum, lap) => sum + (lap.realRunSecond ?? 0), 0) ?? 0;
  expect(Math.abs(seconds - 14_400)).toBeLessThan(5);
  // One fix at the start and one after each of the 14,400 seconds.
  expect(run.polylines?.flat()).toHaveLength(14_401);
  expect(run.heartRateData).toHaveLength(14_400);
  expect(run.heartRate_run).toMatchObject({average: 160, count: 14_400});
});

test('a button takes a press as soon as it looks ready', () => {
  const runner = new TestRunner();
  runner.press('start');
  runner.fix();
  // The tick that clears the flag and the press compare with the same disabledUntil, so a press at
  // the very moment of that tick must already work.
  do {
    runner.now += 100;
    runner.happen({kind: 'tick', at: runner.now});
  } while (runner.state.disabled);
  runner.press('rest');
  expect(runner.state.mode).toBe('resting');
});

describe('laps and rests', () => {
  // Each row gives laps as seconds and whole metres. 60 s at 3 m/s make 59 steps, 59 * 3 * 0.995 =
  // 176 m, and two such stretches 352 m. With laps of 100 m, 34 steps of 2.985 m are needed, which
  // the fix of second 35 completes; the 1.49 m beyond the mark open the next lap, which comes to
  // 76 m in 25 s.
  test.each([
    ['a hand pause goes on with its lap', {}, [[120, 352]]],
    [
      'or ends it',
      {noLapAfterHandPause: false},
      [
        [60, 176],
        [60, 176],
      ],
    ],
    [
      'a lap by distance ends on its mark, and the rest opens the next',
      {lapDistance: 100},
      [
        [35, 100],
        [25, 76],
        [35, 100],
        [25, 76],
      ],
    ],
  ])('%s', (_, config, expected) => {
    // A hand pause keeps its lap open here, except in the row with a lap distance; a row that sets
    // the option itself wins, because it is spread last.
    const runner = new TestRunner({config: {noLapAfterHandPause: !('lapDistance' in config), ...config}});
    runner.press('start');
    runner.go(60, 3);
    runner.press('rest');
    runner.go(30, 1);
    runner.press('run');
    runner.go(60, 3);
    runner.press('rest');
    expect(laps(runner)).toEqual(expected);
  });
});

describe('fixes that come late', () => {
  const runFor = (seconds: number, setup: ConstructorParameters<typeof TestRunner>[0] = {}) => {
    const runner = new TestRunner(setup);
    runner.press('start');
    runner.go(seconds, 3);
    return runner;
  };

  test('count in the stretch in which they were made', () => {
    const runner = runFor(60);
    const before = runner.state.distanceGPS;
    runner.metres += 9;
    runner.now += 3000;
    runner.press('rest');
    runner.now += 4000;
    // It arrives 4 s after the press but was made half a second before it, so its 9 m belong to
    // the lap that the rest has interrupted.
    runner.fix({late: 4500});
    expect(runner.state.distanceGPS - before).toBeCloseTo(9 * 0.995);
    expect(runner.state.speedList[0].realDistanceGPS).toBe(runner.state.distanceGPS);
    // Made in the rest, and after it.
    runner.metres += 50;
    runner.fix();
    runner.press('run');
    runner.go(10, 3);
    // 9 late metres and nine steps of 3 m after the rest. The 50 m covered during the rest are
    // left out, since the new stretch begins with a fix of its own.
    expect(runner.state.distanceGPS - before).toBeCloseTo(36 * 0.995);
    expect(runner.state.polylines.map(line => line.length)).toEqual([61, 10]);
  });

  test("don't count when they were made before the start", () => {
    const runner = new TestRunner();
    runner.go(10, 3, {fixEvery: 0});
    runner.press('start');
    runner.go(5, 3, {fixEvery: 0});
    runner.press('rest');
    const {metres} = runner;
    // Fixes of the seconds 1 to 15 arrive together. The start was at second 10 and the rest at 15,
    // so nine are dropped and six count, with five steps of 3 m between them. Both ends belong to
    // the run.
    for (let late = 14; late >= 0; late--) {
      runner.metres = metres - 3 * late;
      runner.fix({late: late * 1000});
    }
    expect(runner.state.distanceGPS).toBeCloseTo(15 * 0.995);
    expect(runner.state.speedList[0].realDistanceGPS).toBe(runner.state.distanceGPS);
  });

  test('finish a lap whose last metres they bring', () => {
    const runner = runFor(33, {config: {lapDistance: 100}});
    runner.metres += 9;
    runner.now += 3000;
    runner.press('rest');
    runner.fix({late: 500});
    runner.now += 10_000;
    runner.press('run');
    runner.go(10, 3);
    runner.press('rest');
    // 32 steps give 95.5 m, and the late fix adds 8.96 m. The lap is then past its 100 m and
    // closed at 104 m without being cut, so the next stretch opens a new lap instead of going on
    // with this one.
    expect(laps(runner)).toEqual([
      [36, 104],
      [10, 26],
    ]);
  });

  test('take back a pause for a silence that never was', () => {
    const runner = runFor(60, {config: {autoPause_NOPLAN: true}});
    runner.go(15, 3, {fixEvery: 0});
    expect(runner.state).toMatchObject({mode: 'resting', pausedByApp: true});
    const {metres} = runner;
    // The app has begun a rest during the silence, but the fixes of the seconds 61 to 75 show a
    // steady 3 m/s. With those before they are 75 fixes in one unbroken line, so 74 steps count
    // and no rest remains.
    for (let late = 14; late >= 0; late--) {
      runner.metres = metres - 3 * late;
      runner.fix({late: late * 1000});
    }
    expect(runner.state).toMatchObject({mode: 'running', totalRestSecond: 0});
    expect(runner.state.distanceGPS).toBeCloseTo(74 * 3 * 0.995);
    expect(runner.state.polylines).toHaveLength(1);
  });
});

describe('a run that pauses by itself', () => {
  test.each([
    ['on a slow fix', 'ios', 0.2, 'resting'],
    ['not on a fix of unknown speed', 'ios', null, 'running'],
    ['on Android only if the fixes agree', 'android', 0.2, 'running'],
  ] as const)('%s', (_, phone, speed, mode) => {
    const runner = new TestRunner({phone, config: {autoPause_NOPLAN: true}});
    runner.press('start');
    runner.go(20, 3);
    runner.now += 1000;
    runner.metres += 3;
    // The reported 0.2 m/s is below the pause speed of both phones, yet the runner has moved 3 m
    // in this second. On iOS the reported speed is enough, while Android also wants the step
    // between the fixes to be slow.
    runner.fix({speed});
    expect(runner.state.mode).toBe(mode);
  });

  test('lets a runner start who has stood without a fix', () => {
    const runner = new TestRunner({phone: 'ios', config: {autoPause_NOPLAN: true}});
    runner.fix();
    runner.go(20, 0, {fixEvery: 0});
    // The last fix is 20 s old by now, but silence is counted from the start of the stretch if
    // that is later. A pause would add to the texts heard.
    runner.press('start');
    runner.go(20, 3);
    expect(runner.said.map(([, text]) => text)).toEqual(['开始跑步']);
  });

  // On iOS the limit grows to three times the longest recent gap: with a fix each 4 s it is about
  // 12 s, so 10 s pass and 15 s do not. On Android the gaps play no part, and the limit lies
  // between 10 and 11 s.
  test.each([
    ['ios', 1, 2, 'running'],
    ['ios', 1, 5, 'resting'],
    ['ios', 4, 10, 'running'],
    ['ios', 4, 15, 'resting'],
    ['android', 1, 10, 'running'],
    ['android', 1, 11, 'resting'],
  ] as const)('on %s, with a fix each %d s, after %d s of silence: %s', (phone, fixEvery, silence, mode) => {
    const runner = new TestRunner({phone, config: {autoPause_NOPLAN: true}});
    runner.press('start');
    runner.go(120, 3, {fixEvery});
    expect(runner.state).toMatchObject({mode: 'running', totalRestSecond: 0});
    runner.go(silence, 3, {fixEvery: 0});
    expect(runner.state.mode).toBe(mode);
  });

  test('goes on when two fixes of unknown speed lie apart, unless the runner pressed the button', () => {
    const runner = new TestRunner({config: {autoPause_NOPLAN: true}});
    runner.press('start');
    runner.go(20, 3);
    runner.go(12, 0, {fixEvery: 0});
    // The silence has already begun a rest. In the first round the runner has not moved; in the
    // second, 3 m in 4 s are about 0.75 m/s, above the 0.5 m/s that end a rest of the app. The
    // third round presses the button, so the same 3 m after the loop must change nothing.
    for (const expected of ['resting', 'running', 'resting']) {
      if (expected === 'resting' && runner.state.mode === 'running') runner.press('rest');
      runner.now += 1000;
      runner.metres += expected === 'running' ? 3 : 0;
      runner.fix();
      expect(runner.state.mode).toBe(expected);
      runner.go(3, 0, {fixEvery: 0});
    }
    runner.now += 1000;
    runner.metres += 3;
    runner.fix();
    expect(runner.state.mode).toBe('resting');
  });
});

test('heartbeats: one a second, silence is 0, the last rest is cut off', () => {
  const runner = new TestRunner();
  runner.press('start');
  runner.go(30, 3, {bpm: 150});
  // A second beat at the same moment neither adds an entry nor replaces the 150.
  runner.happen({kind: 'heartbeat', at: runner.now, bpm: 151});
  runner.go(5, 3);
  runner.go(60, 3, {bpm: 185});
  runner.press('rest');
  runner.go(100, 0, {bpm: 100});
  const run = finish(runner);
  // 30 s at 150, 5 s of silence and 60 s at 185; the beats of the last rest are gone. The zeros
  // fall in no zone, so the zones count 90 seconds.
  expect(run.heartRateData).toHaveLength(95);
  expect(run.heartRateData?.slice(28, 38)).toEqual([150, 150, 150, 0, 0, 0, 0, 0, 185, 185]);
  expect(run).toMatchObject({
    zoneCountRun: [60, 0, 0, 0, 30],
    zoneCountRest: [0, 0, 0, 0, 0],
    maxHeartSecond_run: 60,
  });
});

test('a start that led nowhere is no lap', () => {
  const runner = new TestRunner({config: {noLapAfterHandPause: false}});
  runner.press('start');
  runner.go(60, 3);
  runner.press('rest');
  runner.go(10, 0);
  runner.press('run');
  runner.go(10, 0);
  runner.press('rest');
  // The state still holds the lap of ten seconds without a metre; the result drops it, and the
  // rest before it too.
  expect(laps(runner)).toHaveLength(2);
  expect(finish(runner)).toMatchObject({
    resultList: [{realRunSecond: 60, realRestSecond: 0, realDistanceGPS: 176}],
    totalSecond: 70,
  });
});
