/*
 * Checks two promises of the journal against the store: a write grows with what is new and not
 * with the length of the run, and a journal whose removal was cut short can't bring its run back.
 */
import {expect, test, vi} from 'vitest';
import * as kv from '@/platform/kv';
import {GetProcessJson, idleProcess} from '@/shell/LocalStore';
import {clearJournals, Journal} from './journal';
import {lap, TestRunner} from './testRunner';

test('a minute of the fourth hour takes as few and as small writes as one of the first', async () => {
  const runner = new TestRunner({path: lap, config: {lapDistance: 400, isRDP: true}});
  const journal = new Journal('time');
  runner.press('start');
  const set = vi.spyOn(kv, 'set');
  const minute = async () => {
    set.mockClear();
    for (let piece = 0; piece < 20; piece++) {
      runner.go(3, 3, {bpm: 150});
      await journal.keep(runner.state, runner.now);
    }
    return set.mock.calls.reduce((length, [[[, text]]]) => length + text.length, 0);
  };
  await minute();
  const first = await minute();
  // These four hours reach the journal as one big piece in the next minute, so that minute isn't
  // measured.
  runner.go(4 * 3600, 3, {bpm: 150});
  await minute();
  const late = await minute();
  expect(set).toHaveBeenCalledTimes(20);
  expect(late / first).toBeLessThan(1.1);
});

test('what a closed app leaves of a journal brings no deleted run back', async () => {
  const runner = new TestRunner({path: lap, config: {lapDistance: 400, isRDP: true}});
  const journal = new Journal('time');
  runner.press('start');
  for (let piece = 0; piece < 3; piece++) {
    runner.go(3, 3);
    await journal.keep(runner.state, runner.now);
  }
  // The beginnings are emptied before this removal fails. The second call then finds neither a
  // stored run nor a first piece, and drops the rest.
  vi.spyOn(kv, 'remove').mockRejectedValueOnce(new Error('closed'));
  await expect(clearJournals(journal.nameOf(runner.state))).rejects.toThrow('closed');
  expect((await kv.keys()).length).toBeGreaterThan(1);

  await clearJournals('that of the next run');
  expect(await GetProcessJson()).toEqual(idleProcess);
  expect(await kv.keys()).toEqual(['STORAGE_KEY_PROCESS_1']);
});
