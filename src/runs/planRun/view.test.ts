/*
 * Leads one runner through two laps and their rests without GPS, and checks the lines, the laps
 * and the rest clock on the way. The runner is shared, so each expectation depends on all the
 * seconds before it.
 */
import {expect, test} from 'vitest';
import {TestWorkout} from './testWorkout';
import {currentLap, nextLap, planLines, restClock} from './view';

test('on a track the screen shows what the plan wants next', () => {
  const runner = new TestWorkout('1x150@4:00/90 1x400@3:45', {});
  const shown = (seconds: number) => {
    runner.go(seconds, 0, {fixEvery: 0});
    return planLines(runner.state);
  };
  expect(nextLap(runner.state)).toMatchObject({place: '1-1/1', distance: 150, pace: '4:00', per100m: null});
  runner.press('gps', 'start');
  // At 4:00 per km, 50 m take 12 s. A split stays for 5 s more: at 16 s it is still there, at 17 s
  // the next one has moved up.
  expect(shown(16)).toEqual(['50m 0:12.0', '100m 0:24.0']);
  expect(shown(1)).toEqual(['100m 0:24.0', '150m 0:36.0']);
  expect(shown(60)).toEqual(['150m 0:36.0', '休息   1:30']);
  expect(currentLap(runner.state)).toMatchObject({place: '1-1/1', time: '0:36'});
  // 3:45 is 225 s per km, which makes 90 s for 400 m and 22.5 s for 100 m.
  expect(nextLap(runner.state)).toEqual({
    place: '2-1/1',
    distance: 400,
    pace: '3:45',
    time: '1:30',
    per100m: '22.5',
  });
  runner.press('rest');
  expect(shown(30)).toEqual(['休息   1:30', '已完成150米，剩余400米']);
  expect(restClock(runner.state)).toBe(60);
  runner.go(70, 0);
  // 100 s are past the planned 90, so the clock now counts the seconds rested.
  expect(restClock(runner.state)).toBe(100);
  runner.press('run');
  runner.go(10, 0);
  runner.press('rest');
  expect(shown(1)).toEqual(['', '已完成550米']);
});
