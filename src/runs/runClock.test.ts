/*
 * Checks that the time of a run goes on evenly while the phone's clock is set, and that it counts
 * the time for which the app slept. Each test first runs for five seconds to give the clock a
 * past, then moves the phone's clock, the satellites or both, and compares how far the answers of
 * the clock have come.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {RunClock} from './runClock';

beforeEach(() => {
  // Only Date is faked. The stopwatch hardly moves meanwhile, as on a phone where it sleeps with
  // the app, which leaves a leap to the positions.
  vi.useFakeTimers({toFake: ['Date'], now: 1_000_000_000});
});
afterEach(() => {
  vi.useRealTimers();
});

const HOUR = 3_600_000;

/** The clock of the satellites. */
class Satellites {
  /**
   * Unlike the phone's time on purpose of no test: just the differences between positions count.
   */
  private time = 5_000_000;
  after(milliseconds: number) {
    this.time += milliseconds;
    return this.time;
  }
}

/** Seconds after each of which the run asks for the time, and a position comes. */
function runFor(clock: RunClock, seconds: number, satellites?: Satellites) {
  for (let second = 0; second < seconds; second++) {
    vi.setSystemTime(Date.now() + 1000);
    clock.now();
    if (satellites) clock.now(satellites.after(1000));
  }
  return clock.now();
}

test.each([
  ['set forward', [HOUR]],
  ['set back', [-HOUR]],
  ['set forward, and right again', [HOUR, -HOUR]],
  ['set back, and right again', [-HOUR, HOUR]],
])('a clock that is %s changes the run by no more than a second', (_, changes) => {
  const clock = new RunClock();
  const satellites = new Satellites();
  const start = runFor(clock, 5, satellites);
  for (const change of changes) {
    vi.setSystemTime(Date.now() + change);
    runFor(clock, 60, satellites);
  }
  // The second that passes together with a change may get lost in it. Set forward an hour, the
  // clock sees a leap of 3,601,000 ms and takes back all of it, so 1000 are missing.
  const missing = changes.length * 60_000 - (clock.now() - start);
  expect(missing).toBeGreaterThanOrEqual(0);
  expect(missing).toBeLessThanOrEqual(changes.length * 1000);
});

test.each([
  ['with the positions of that time in a heap', true, true],
  ['with the next position alone', true, false],
  ['without positions from then on', false, false],
])('an app that sleeps for ten minutes has run for them, %s', (_, isLocated, comeInHeap) => {
  const clock = new RunClock();
  const satellites = new Satellites();
  const start = runFor(clock, 5, satellites);
  vi.setSystemTime(Date.now() + 600_000);
  clock.now();
  // The time stands still while the heap comes in. Its second position is 2000 ms after the last
  // one before the sleep, more than the 1500 allowed, and confirms the leap.
  if (comeInHeap) for (let second = 0; second < 600; second++) clock.now(satellites.after(1000));
  else satellites.after(600_000);
  expect(runFor(clock, 20, isLocated ? satellites : undefined) - start).toBe(620_000);
});

test('a position from before a sleep, and no other for a while, is no sign that the clock was set', () => {
  const clock = new RunClock();
  const satellites = new Satellites();
  const start = runFor(clock, 5, satellites);
  const late = satellites.after(500);
  vi.setSystemTime(Date.now() + 600_000);
  clock.now(late);
  runFor(clock, 20);
  // With the 500 ms from before, the satellites are now 620 s on: 600 asleep and 20 awake.
  satellites.after(619_500);
  expect(runFor(clock, 20, satellites) - start).toBe(640_000);
});

test.each([
  ['that was never set', 0],
  ['that was set back before', -HOUR],
])('a press right after a long sleep counts when it happened, by a clock %s', (_, change) => {
  vi.useFakeTimers({toFake: ['Date', 'performance'], now: 1_000_000_000});
  const clock = new RunClock();
  const satellites = new Satellites();
  runFor(clock, 5, satellites);
  vi.setSystemTime(Date.now() + change);
  const start = runFor(clock, 5, satellites);
  // Moves Date and the stopwatch together, so nothing is left to doubt and the press counts at
  // once.
  vi.advanceTimersByTime(600_000);
  expect(clock.now() - start).toBe(600_000);
  satellites.after(600_000);
  expect(runFor(clock, 20, satellites) - start).toBe(620_000);
});

test('a run without positions believes the clock', () => {
  const clock = new RunClock();
  const start = runFor(clock, 5);
  // With no position to compare with, the leap is taken over without waiting.
  vi.setSystemTime(Date.now() + 600_000);
  expect(clock.now() - start).toBe(600_000);
});
