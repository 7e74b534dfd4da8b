import {expect, test, vi} from 'vitest';
import {startBackgroundTimer} from './backgroundTimer.android';

const phone = vi.hoisted(() => ({
  calls: [] as string[],
  begin: () => {},
  comeBack: (_: 'active') => {},
}));

vi.mock('react-native', () => ({
  AppState: {
    addEventListener(_: string, listener: typeof phone.comeBack) {
      phone.comeBack = listener;
    },
  },
  PermissionsAndroid: {PERMISSIONS: {}, check: async () => true},
}));
vi.mock('./permissions', () => ({askPermission: async () => 'granted'}));
vi.mock('react-native-background-actions', () => ({
  default: {
    async start(task: () => void) {
      phone.calls.push('start');
      phone.begin = task;
    },
    async stop() {
      phone.calls.push('stop');
    },
  },
}));

test('the service of a run is stopped only when it has begun, and started again when it was refused', async () => {
  vi.useFakeTimers();
  const stop = startBackgroundTimer(() => {}, 1000);
  await vi.advanceTimersByTimeAsync(6000);
  expect(phone.calls.splice(0)).toEqual(['start']);

  phone.comeBack('active');
  await vi.advanceTimersByTimeAsync(1);
  expect(phone.calls.splice(0)).toEqual(['stop', 'start']);
  stop();
  await vi.advanceTimersByTimeAsync(1);
  expect(phone.calls).toEqual([]);
  phone.begin();
  await vi.advanceTimersByTimeAsync(1);
  expect(phone.calls).toEqual(['stop']);
  vi.useRealTimers();
});
