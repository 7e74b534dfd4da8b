import type {
  GeolocationError,
  GeolocationOptions,
  GeolocationResponse,
} from '@react-native-community/geolocation';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {findArea, watchPositions} from './location.android';

const gps = vi.hoisted(() => ({
  starts: 0,
  tell: (_: GeolocationResponse) => {},
  fail: (_: GeolocationError) => {},
  /** What each source answers when it is asked once: a latitude, a failure, or nothing. */
  sources: {} as {gps?: number | string; network?: number | string},
}));

vi.mock('@react-native-community/geolocation', () => ({
  default: {
    setRNConfiguration() {},
    clearWatch() {},
    watchPosition(tell: typeof gps.tell, fail: typeof gps.fail) {
      Object.assign(gps, {tell, fail});
      return gps.starts++;
    },
    getCurrentPosition(
      tell: typeof gps.tell,
      fail: typeof gps.fail,
      {enableHighAccuracy, timeout}: GeolocationOptions,
    ) {
      const answer = enableHighAccuracy ? gps.sources.gps : gps.sources.network;
      if (typeof answer === 'number') tell({coords: {latitude: answer, longitude: 0}} as GeolocationResponse);
      else {
        const error = {code: answer ? 2 : 3, message: answer ?? 'timed out'} as GeolocationError;
        setTimeout(() => fail(error), answer ? 0 : timeout);
      }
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

test.each([
  ['indoors, by the network', {network: 1}, 1],
  ['with an approximate location alone', {gps: 'not allowed', network: 1}, 1],
  ['outdoors, without a network that locates', {gps: 2, network: 'not available'}, 2],
  ['by the GPS while the network is silent', {gps: 2}, 2],
  [
    'nowhere with the location switched off, and says so',
    {gps: 'off', network: 'off'},
    '请打开手机的定位服务(GPS)',
  ],
])('a map opens %s', async (_, sources, expected) => {
  gps.sources = sources;
  const place = findArea(20_000).then(
    ({latitude}) => latitude,
    error => error.message,
  );
  await vi.advanceTimersByTimeAsync(1000);
  expect(await place).toBe(expected);
});
