import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {watchHealthStore} from './health';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

test('the health store is read only after the answer to the question, and no more once nobody listens', async () => {
  let answer = () => {};
  const newest = vi.fn(async () => ({bpm: 140, time: Date.now() - 90_000}));
  const stopWatching = vi.fn();
  const store = {
    allow: () => new Promise<void>(resolve => (answer = resolve)),
    newest,
    readMinutes: async () => [],
    read: async () => [],
    watch: () => stopWatching,
  };
  const told: (number | undefined)[] = [];
  const stop = watchHealthStore(store, sample => told.push(sample?.bpm));
  await vi.advanceTimersByTimeAsync(10_000);
  expect(newest).not.toHaveBeenCalled();
  answer();
  await vi.advanceTimersByTimeAsync(3000);
  expect(told).toEqual([140, 140, 140]);
  newest.mockRejectedValueOnce(new Error('locked'));
  await vi.advanceTimersByTimeAsync(1000);
  expect(told.at(-1)).toBe(0);
  stop();
  await vi.advanceTimersByTimeAsync(3000);
  expect(told).toHaveLength(4);
  expect(stopWatching).toHaveBeenCalled();
});
