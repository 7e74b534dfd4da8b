import {test} from 'vitest';
import {Journal} from '@/runs/journal';
import {TestWorkout} from '@/runs/planRun/testWorkout';
import {lap, TestRunner} from '@/runs/testRunner';
import {compare} from './compare';

const setup = {path: lap, config: {isRDP: true}};

const RUNS: [string, () => TestRunner | TestWorkout][] = [
  ['a free run', () => new TestRunner(setup)],
  ['200 laps', () => new TestWorkout('200x400@5:33', setup)],
  ['a single long lap', () => new TestWorkout('1x80000@5:33', setup)],
];

/** Half a minute of a run: ticks, fixes, heartbeats, and the journal that keeps them. */
async function start(runner: TestRunner | TestWorkout, hours: number) {
  const journal = new Journal(runner.engine.kbn);
  runner.fix();
  runner.press('start');
  runner.go(hours * 3600, 3, {bpm: 150});
  await journal.keep(runner.state, runner.now);
  return async () => {
    for (let piece = 0; piece < 10; piece++) {
      runner.go(3, 3, {bpm: 150});
      await journal.keep(runner.state, runner.now);
    }
  };
}

test.each(RUNS)('%s goes on', async (name, open) => {
  await compare(
    `${name}: ticks in the fourth hour against those in the first minutes`,
    1.2,
    await start(open(), 0),
    await start(open(), 4),
    15,
  );
});
