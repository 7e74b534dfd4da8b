/*
 * Sends made-up routes through writing and reading and checks what arrives. Short ones must keep
 * their points, long ones may be thinned, and broken input must give null.
 */
import {expect, test} from 'vitest';
import type {TrackPoint, WayPoint} from '@/types/track';
import {readSharedRoute, writeSharedRoute} from './sharedRoute';

/** A point of a run that winds its way to the north. */
const at = (step: number): TrackPoint => ({
  latitude: 31.2 + step * 0.0004,
  longitude: 121.4 + Math.sin(step) * 0.0004,
  time: 1714521600000 + step,
  hr: 140,
});
/**
 * The numbers after the first are places in the single segment that get a name.
 */
const route = (points: number, ...named: number[]) => {
  const line = Array.from({length: points}, (_, step) => at(step));
  const wayPoints = named.map((j): WayPoint => {
    const {latitude, longitude} = line[j];
    return {i: 0, j, name: `路口${j}`, latitude, longitude};
  });
  return {name: '北上', totalDistance: 5000.5, polylines: [line], wayPoints};
};
/**
 * The text is parsed as JSON in between, as a receiver would have to do.
 */
const send = (sent: ReturnType<typeof route>) => {
  const text = writeSharedRoute(sent, '小王');
  return {text: String(text), received: readSharedRoute(JSON.parse(String(text)))};
};

test('a route arrives with its places and names, and without the run that it was made from', () => {
  const {text, received} = send(route(3, 1));
  expect(text).not.toMatch(/time|hr/);
  const {latitude, longitude} = at(1);
  expect(received).toMatchObject({shareName: '小王', name: '北上', totalDistance: 5000.5});
  expect(received?.polylines[0][1]).toEqual({latitude, longitude});
  // i and j are gone on arrival: a way point is then known by its place alone.
  expect(received?.wayPoints).toEqual([{name: '路口1', latitude, longitude}]);
});

test('a long route loses points, but no name and no end', () => {
  // Names at 1, 2 and 3 are neighbours, and 897 lies close to the end, so keeping points at
  // regular steps alone could lose some of them.
  const sent = route(900, 1, 2, 3, 450, 897);
  const {text, received} = send(sent);
  expect(text.length).toBeLessThan(25_000);
  const line = received?.polylines[0] ?? [];
  expect(line.length).toBeLessThan(700);
  expect(line.at(-1)?.latitude).toBe(at(899).latitude);
  for (const {latitude} of sent.wayPoints) expect(line.some(point => point.latitude === latitude)).toBe(true);
});

// One bad point is enough to refuse the whole route: 91 is beyond the 90 degrees of latitude.
test.each([
  ['no line', {trackName: 'x'}],
  ['an empty line', {polylines: [[]]}],
  [
    'a place off the earth',
    {
      polylines: [
        [
          [31, 121],
          [91, 121],
        ],
      ],
    },
  ],
  ['a text for a place', {polylines: [[['x', 121]]]}],
  ['no record', 'x'],
])('%s is no route', (_, value) => expect(readSharedRoute(value)).toBeNull());
