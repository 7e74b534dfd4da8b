import {test} from 'vitest';
import {Journal} from '../src/runs/journal';
import {lap, TestRunner} from '../src/runs/testRunner';
import {compare} from './compare';

/** Half a minute of a run: ticks, fixes, heartbeats, and the journal that keeps them. */
async function start(hours: number) {
  const runner = new TestRunner({path: lap, config: {isRDP: true}});
  const journal = new Journal('time');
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

test('a run goes on', async () => {
  await compare(
    'ticks in the fourth hour against those in the first minutes',
    1.2,
    await start(0),
    await start(4),
    15,
  );
});
