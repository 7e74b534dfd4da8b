import {expect, test} from 'vitest';
import {TestRunner} from './testRunner';

test.each([
  ['on time', [1000, 2000, 3000], ['3', '2', '1', '开始跑步'], 3000],
  ['a little early', [999, 1999, 2999], ['3', '2', '1', '开始跑步'], 3000],
  ['out of step with the press', [300, 1300, 2300, 3300], ['3', '2', '1', '开始跑步'], 3000],
  ['with one of them missing', [1000, 3000], ['3', '2', '开始跑步'], 3000],
  ['far too late', [1000, 9000], ['3', '2', '开始跑步'], 9000],
])('counts the seconds from the press, with ticks %s', (_, ticks, heard, start) => {
  const runner = new TestRunner({config: {countDown: 3}});
  const pressedAt = runner.now;
  runner.press('start');
  for (const tick of ticks) {
    runner.now = pressedAt + tick;
    runner.happen({kind: 'tick', at: runner.now});
  }
  expect(runner.said.map(([, text]) => text)).toEqual(heard);
  expect(runner.state.startTimeMilliSecond).toBe(pressedAt + start);
});
