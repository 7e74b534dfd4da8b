/*
 * Plays an hour of a run with a heart rate strap, then ten minutes after it has died, and checks
 * the series of heart rates. The mocks keep the listener that the app hands to the strap, so run
 * can send measurements while it moves the faked clock.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import type {BluetoothState, LinkListener} from '@/platform/strap';
import {GlobalState} from '@/shell/GlobalState';
import {changeSettings} from '@/shell/settings';
import {timeRun} from './timeRun';

let strap: LinkListener;

vi.mock('./mayLocate', () => ({mayLocate: async () => false, onceAllowed: () => () => {}}));
vi.mock('@/platform/strap', () => ({
  needsTap: false,
  isKnown: () => true,
  watchBluetooth: (tell: (state: BluetoothState) => void) => {
    // Bluetooth answers after watchBluetooth has returned. Microtasks are not among the faked
    // functions, so no clock has to move for it.
    queueMicrotask(() => tell('on'));
    return () => {};
  },
  linkStrap: (_: string, listener: LinkListener) => {
    strap = listener;
    return () => {};
  },
}));

beforeEach(async () => {
  vi.useFakeTimers({
    toFake: ['Date', 'setInterval', 'clearInterval', 'setTimeout', 'clearTimeout'],
    now: Date.UTC(2026, 4, 1, 6),
  });
  GlobalState.bleDeviceList = [{id: 'A', name: 'belt'}];
  changeSettings({countDown: 0, heartRate_running: true});
  await timeRun.open({});
  await vi.waitUntil(() => strap, 4000);
  strap.onLinked();
});
afterEach(() => {
  vi.useRealTimers();
});

/** The strap sends every 1.05 s, and the phone's ticks come a little late. */
function run(seconds: number, sends = true) {
  const end = Date.now() + 1000 * seconds;
  let next = Date.now();
  while (Date.now() < end) {
    vi.advanceTimersByTime(50);
    if (!sends || Date.now() < next) continue;
    // Counted from the due time, so no delay adds up: 20 measurements in 21 s, and one second in
    // 21 gets none.
    next += 1050;
    strap.onMeasurement(Uint8Array.of(0, 150));
  }
}

test('a strap that never sends on the second leaves none empty, and one that dies leaves zeros', () => {
  timeRun.press({button: 'start'});
  run(3600);
  const series = () => timeRun.snapshot()?.heartRateData ?? [];
  expect(series().length).toBeGreaterThanOrEqual(3600);
  expect(series().filter(bpm => bpm !== 150)).toEqual([]);

  run(600, false);
  expect(series().length).toBeGreaterThanOrEqual(4200);
  // The first four or so seconds after the last measurement may still hold 150.
  expect(
    series()
      .slice(3604)
      .every(bpm => bpm === 0),
  ).toBe(true);
  expect(timeRun.snapshot()?.bpm).toBe(0);
});
