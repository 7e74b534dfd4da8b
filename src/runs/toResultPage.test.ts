import {expect, test, vi} from 'vitest';
import type {Lap} from '@/types/run';
import type {RunState} from './engine';
import {TestWorkout} from './planRun/testWorkout';
import {type EngineRunner, TestRunner} from './testRunner';
import {toResultPage} from './toResultPage';
import type {TrackState} from './trackIntake';

/**
 * Shared by all the tests, and its calls add up; `openDetails` therefore reads the last one.
 */
const navigation = {navigate: vi.fn(), popTo: vi.fn()};

function openDetails<State extends RunState & Pick<TrackState, 'smoother'>, Launch, Press>(
  runner: EngineRunner<State, Launch, Press>,
) {
  const {engine, state, now, settings} = runner;
  toResultPage(navigation, {snapshot: () => state, result: () => engine.soFar(state, now, settings)});
  const [screen, params] = navigation.navigate.mock.lastCall ?? [];
  return {screen, ...params};
}

test('a workout under way shows its results over its plan; once stored it takes the place of its screen', () => {
  const runner = new TestWorkout('3x400@4:00/60');
  expect(openDetails(runner)).toMatchObject({
    screen: 'Interval_Detail',
    from: '',
    startTimeMilliSecond: undefined,
  });
  runner.press('gps', 'start');
  runner.go(95, 0);
  runner.press('rest');
  runner.go(60, 0);
  runner.press('run');
  runner.go(10, 0);
  const soFar = openDetails(runner);
  expect(soFar).toMatchObject({from: 'RUN_STARTED', curNo: 1, totalSecond: 95});
  // On a track nobody knows how far the second lap has come.
  expect(soFar.resultList.map((lap: Lap) => [lap.realDistance, lap.realRunSecond])).toEqual([
    [400, 95],
    [undefined, 10],
    [undefined, undefined],
  ]);
  // Has to come before the run counts as stored, since the next opening does call `popTo`.
  expect(navigation.popTo).not.toHaveBeenCalled();

  runner.state.isStored = true;
  expect(openDetails(runner)).toMatchObject({from: 'RUN_STOPED', curNo: -1});
  expect(navigation.popTo).toHaveBeenCalledWith('MainTab', {screen: '数据'});
});

test('the first lap is in the details while it is being run, and goes on', () => {
  const runner = new TestRunner();
  runner.press('start');
  runner.go(60, 4);
  // A deep copy, because a mere reference would change along with the state and hide a lap closed
  // by `soFar`.
  const before = structuredClone(runner.state);
  const {totalSecond, resultList} = openDetails(runner);
  expect(runner.state).toEqual(before);
  expect([totalSecond, resultList[0].realRunSecond]).toEqual([60, 60]);
  // 60 seconds at 4 m/s are 240 metres; the bound leaves room for a measured distance that falls a
  // little short.
  expect(resultList[0].realDistanceGPS).toBeGreaterThan(220);
});
