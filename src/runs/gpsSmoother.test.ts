import {expect, test} from 'vitest';
import {installedConfig} from '@/shell/presets/settings';
import type {GpsFix} from './engine';
import {GetDistance, GetLastPolyline, Init, RDPsd} from './gpsSmoother';
import {placeAt} from './testRunner';

const config = installedConfig(true, 390);
const fixAt = (east: number, north: number, second: number): GpsFix => ({
  ...placeAt([east, north]),
  time: second * 1000,
  ele: null,
});

test.each([
  ['nine metres in a second are half noise', 9, 1, 4.5],
  ['but not in three seconds', 9, 3, 9],
  ['nor are six metres', 6.7, 1, 6.7],
])('%s', (_, metres, seconds, expected) => {
  const first = GetDistance(Init(), fixAt(0, 0, 0), config);
  expect(first.distance).toBe(0);
  const {distance} = GetDistance(first.smoother, fixAt(0, metres, seconds), config);
  expect(distance).toBeCloseTo(expected * 0.995, 1);
});

test('a point counts only when it lies more than the tolerance off the line', () => {
  const line = (aside: number) => [fixAt(0, 0, 0), fixAt(10, aside, 1), fixAt(20, 0, 2)];
  expect(RDPsd(line(3.4), 3.5)).toHaveLength(2);
  expect(RDPsd(line(3.6), 3.5)).toHaveLength(3);
});

test('turning back adds half the way, never less than nothing', () => {
  let {smoother} = GetDistance(Init(), fixAt(0, 0, 0), config);
  for (const [second, east] of [3, 6, 9].entries()) {
    ({smoother} = GetDistance(smoother, fixAt(east, 0, second + 1), config));
  }
  expect(GetDistance(smoother, fixAt(6, 0, 4), config).distance).toBeCloseTo(1.5, 1);
});

test('its pieces make the whole track without repeating a joint', () => {
  let smoother = Init();
  const track: GpsFix[] = [];
  for (let second = 0; second < 100; second++) {
    const next = GetDistance(smoother, fixAt(second * 2, second % 25 === 0 ? 30 : 0, second), config);
    smoother = next.smoother;
    track.push(...(next.newPolyline ?? []));
    expect(smoother.buffer.length).toBeLessThanOrEqual(13);
  }
  track.push(...GetLastPolyline(smoother));
  const times = track.map(({time}) => time);
  expect([times[0], times.at(-1)]).toEqual([0, 99_000]);
  expect(times).toEqual([...new Set(times)].sort((a, b) => a - b));
});

test.each(['abc', '', '-5'])('limits set to "%s" are the built-in ones', text => {
  const set = {...config, RDP_EPSLION: text, RDP_CLEAR_BUFFER_LEN: text, RDP_CLEAR_BUFFER_DIS: text};
  const run = (of: typeof config) => {
    let [smoother, metres] = [Init(), 0];
    for (let second = 0; second < 60; second++) {
      const next = GetDistance(smoother, fixAt(second * 3, second % 2, second), of);
      smoother = next.smoother;
      metres += next.distance;
    }
    return metres;
  };
  expect(run(set)).toBe(run(config));
});
