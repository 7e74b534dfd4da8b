import {expect, test, vi} from 'vitest';
import type {Lap} from '../types/run';
import {TestWorkout} from './planRun/testWorkout';
import {toResultPage} from './toResultPage';

test('a workout under way shows its results over its plan; once stored it takes the place of its screen', () => {
  const runner = new TestWorkout('3x400@4:00/60');
  const navigation = {navigate: vi.fn(), popTo: vi.fn()};
  const open = () => {
    toResultPage(navigation, {
      snapshot: () => runner.state,
      result: () => runner.engine.finish(runner.state, runner.settings),
    });
    const [screen, params] = navigation.navigate.mock.lastCall ?? [];
    return {screen, ...params};
  };

  expect(open()).toMatchObject({screen: 'Interval_Detail', from: '', startTimeMilliSecond: undefined});
  runner.press('gps', 'start');
  runner.go(95, 0);
  runner.press('rest');
  runner.go(60, 0);
  runner.press('run');
  runner.go(10, 0);
  const soFar = open();
  expect(soFar).toMatchObject({from: 'RUN_STARTED', curNo: 1, totalSecond: 95});
  expect(soFar.resultList.map((lap: Lap) => lap.realDistance)).toEqual([400, undefined, undefined]);
  expect(navigation.popTo).not.toHaveBeenCalled();

  runner.state.isStored = true;
  expect(open()).toMatchObject({from: 'RUN_STOPED', curNo: -1});
  expect(navigation.popTo).toHaveBeenCalledWith('MainTab', {screen: '数据'});
});
