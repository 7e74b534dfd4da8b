import {describe, expect, test} from 'vitest';
import {lap, type Path, straight, TestRunner} from './testRunner';

/** Left and right in turn, every 150 m. */
const zigzag: Path = metres => {
  const corner = Math.floor(metres / 150);
  const rest = metres % 150;
  const east = Math.ceil(corner / 2) * 150;
  const north = Math.floor(corner / 2) * 150;
  return corner % 2 === 0 ? [east + rest, north] : [east, north + rest];
};

/** Per cent by which the run's distance lies off the truth, of which a run counts 99.5 %. */
const error = ({state, metres}: TestRunner) => (state.distanceGPS / (metres * 0.995) - 1) * 100;

const COURSES: [string, Path, number][] = [
  ['straight on', straight, 3],
  ['laps of a track', lap, 3.3],
  ['slow laps of a track', lap, 2.5],
  ['sharp turns', zigzag, 3],
  ['sharp turns of a fast runner', zigzag, 6],
];

describe.each([
  ['as measured', false, 0.5],
  ['smoothed', true, 1],
])('%s', (_, isRDP, limit) => {
  test.each(COURSES)('%s', (_name, path, speed) => {
    const runner = new TestRunner({path, config: {isRDP}});
    runner.press('start');
    runner.go(2400, speed);
    expect(Math.abs(error(runner))).toBeLessThan(limit);
  });

  test.each(['android', 'ios'] as const)(
    'a minute without fixes, and single fixes 500 m off, the first one too: %s',
    phone => {
      const runner = new TestRunner({phone, config: {isRDP}});
      runner.press('start');
      runner.fix({aside: 500});
      runner.go(900, 3);
      for (let spike = 0; spike < 5; spike++) {
        runner.now += 1000;
        runner.metres += 3;
        runner.fix({aside: 500});
        runner.go(100, 3);
      }
      runner.go(60, 3, {fixEvery: 0});
      runner.go(900, 3);
      expect(Math.abs(error(runner))).toBeLessThan(limit);
    },
  );
});

test.each([false, true])('fixes 15 m apart, smoothed: %s', isRDP => {
  for (const [, path] of COURSES.slice(0, 2)) {
    const runner = new TestRunner({path, config: {isRDP}});
    runner.press('start');
    runner.go(2400, 3, {fixEvery: 5});
    expect(Math.abs(error(runner))).toBeLessThan(2);
  }
});
