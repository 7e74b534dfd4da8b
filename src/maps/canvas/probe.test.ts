/*
 * Checks which tile address belongs to a place, and how long a missing tile is asked for.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {pictureOf, watchPictures} from './probe';

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('a place lies on the picture with its number', () => {
  // The middle of Shanghai, as every map of this kind counts it.
  const place = {latitude: 31.2304, longitude: 121.4737};
  // Zoom 9 of the engine asks for tiles of zoom 10.
  expect(pictureOf('mapbox', 'standard', place, 9)).toBe('https://tiles.invalid/10/857/418.png');
});

test('missing pictures are told of until they come', async () => {
  vi.useFakeTimers();
  const answers = [false, false, true];
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => {
    if (!answers.shift()) throw new TypeError('offline');
    return new Response();
  });
  const told: boolean[] = [];
  watchPictures('https://tiles.invalid/1/1/1.png', hasFailed => told.push(hasFailed));
  // Time for more than three tries at 15 seconds each; a fourth would add another true, so this
  // also shows that asking ends.
  await vi.advanceTimersByTimeAsync(100_000);
  expect(told).toEqual([true, true, false]);
});
