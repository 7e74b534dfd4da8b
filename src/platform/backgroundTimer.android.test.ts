import {expect, test, vi} from 'vitest';
import {startBackgroundTimer} from './backgroundTimer.android';

const phone = vi.hoisted(() => ({calls: [] as string[], begin: () => {}}));

vi.mock('react-native', () => ({
  AppState: {addEventListener() {}},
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

test('a run that is left at once stops its service only when that has begun', async () => {
  const stop = startBackgroundTimer(() => {}, 1000);
  await vi.waitFor(() => expect(phone.calls).toEqual(['start']));
  stop();
  await new Promise(resolve => setTimeout(resolve, 20));
  expect(phone.calls).toEqual(['start']);
  phone.begin();
  await vi.waitFor(() => expect(phone.calls).toEqual(['start', 'stop']));
});
