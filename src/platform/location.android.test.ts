import type {GeolocationError, GeolocationResponse} from '@react-native-community/geolocation';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {watchPositions} from './location.android';

const gps = vi.hoisted(() => ({
  starts: 0,
  tell: (_: GeolocationResponse) => {},
  fail: (_: GeolocationError) => {},
}));

vi.mock('@react-native-community/geolocation', () => ({
  default: {
    setRNConfiguration() {},
    clearWatch() {},
    watchPosition(tell: typeof gps.tell, fail: typeof gps.fail) {
      Object.assign(gps, {tell, fail});
      return gps.starts++;
    },
  },
}));

beforeEach(() => {
  vi.useFakeTimers();
  gps.starts = 0;
});
afterEach(() => {
  vi.useRealTimers();
});

test.each([
  ['starts anew while no position comes', false, 2],
  ['is left alone when positions come', true, 1],
])('a watch that failed %s', (_, isFound, starts) => {
  const stop = watchPositions({distanceFilter: 1, onError: () => {}, onPosition: () => {}});
  gps.fail({message: 'temporarily unavailable'} as GeolocationError);
  vi.advanceTimersByTime(1000);
  if (isFound) gps.tell({coords: {}, timestamp: 0} as GeolocationResponse);
  vi.advanceTimersByTime(10_000);
  expect(gps.starts).toBe(starts);
  stop();
});
