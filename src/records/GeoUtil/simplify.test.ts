import {describe, expect, test} from 'vitest';
import type {PackedPoint, TrackPoint} from '@/types/track';
import {
  ALPHA_MAX,
  ALPHA_MAX_UPLOAD,
  CompressRoute,
  CompressRouteS,
  CompressRouteS_WayPoints,
} from './simplify';

const METRE = 1 / 111_319.49;
/** On the equator, where metres east and north are equally long in degrees. */
const at = (east: number, north: number, name?: string): TrackPoint => ({
  latitude: north * METRE,
  longitude: east * METRE,
  ...(name && {name}),
});

describe('a corner is kept', () => {
  test.each([
    ['when it lies far enough from the last kept point', [at(0, 0), at(0, 40), at(100, 40)], [0, 1, 2]],
    ['but not when it is too near', [at(0, 0), at(0, 30), at(100, 30)], [0, 2]],
    ['unless it has a name', [at(0, 0), at(0, 10, '桥'), at(0, 100)], [0, 1, 2]],
    ['not next to the end, which takes its place', [at(0, 0), at(0, 100), at(20, 100)], [0, 2]],
    ['even there when it has a name', [at(0, 0), at(0, 100, '桥'), at(20, 100)], [0, 1, 2]],
    ['not on a straight line', [at(0, 0), at(0, 50), at(0, 100), at(0, 150)], [0, 3]],
    ['when small bends add up', circle(36, 50).slice(0, 9), [0, 2, 4, 6, 8]],
  ])('%s', (_, segment, kept) => {
    expect(CompressRoute(segment, ALPHA_MAX)).toEqual(kept.map(index => segment[index]));
  });
});

/** A circle of steps of so many metres. */
function circle(steps: number, metres: number): TrackPoint[] {
  const radius = (steps * metres) / (2 * Math.PI);
  return Array.from({length: steps + 1}, (_, i) => {
    const angle = (2 * Math.PI * i) / steps;
    return at(radius * Math.cos(angle), radius * Math.sin(angle));
  });
}

test('a wandering track keeps its ends, its order and its own points, in either form', () => {
  let [east, north, heading] = [0, 0, 0];
  const track = Array.from({length: 2000}, (_, i) => {
    heading += Math.sin(i / 7) * Math.cos(i * i);
    east += 8 * Math.sin(heading);
    north += 8 * Math.cos(heading);
    return at(east, north);
  });
  const packed = track.map(({latitude, longitude}): PackedPoint => [latitude, longitude]);
  const simple = CompressRoute(track, ALPHA_MAX);
  const places = simple.map(point => track.indexOf(point));
  expect([places[0], places.at(-1)]).toEqual([0, track.length - 1]);
  expect(places).toEqual([...places].sort((a, b) => a - b));
  expect(CompressRoute(packed, ALPHA_MAX)).toEqual(places.map(index => packed[index]));
  expect(CompressRoute(track, ALPHA_MAX_UPLOAD).length).toBeLessThan(simple.length);
  expect(simple.length).toBeLessThan(track.length / 4);
});

test('a segment of one point is no line', () => {
  const line = [[at(0, 0)], [at(0, 0), at(0, 5)], []];
  expect(CompressRouteS(line, ALPHA_MAX)).toEqual([line[1]]);
});

test('way points keep their place on a route made ready for guidance', () => {
  const line = [[at(0, 0), at(0, 50), at(0, 90), at(0, 200)]];
  const wayPoint = {i: 0, j: 1, name: '桥', latitude: line[0][1].latitude, longitude: line[0][1].longitude};
  const guided = CompressRouteS_WayPoints(line, [
    wayPoint,
    {...wayPoint, j: 2, name: '移动过'},
    {...wayPoint, i: 7, name: '没有'},
  ]);
  expect(guided).toEqual([[line[0][0], {...line[0][1], name: '桥'}, line[0][3]]]);
  expect(line[0][1].name).toBeUndefined();
});

test('a way point on a segment of one point is named where another segment goes on', () => {
  const line = [[at(0, 90)], [at(0, 0), at(0, 90)]];
  const {latitude, longitude} = line[0][0];
  expect(CompressRouteS_WayPoints(line, [{i: 0, j: 0, name: '桥', latitude, longitude}])).toEqual([
    [line[1][0], {...line[1][1], name: '桥'}],
  ]);
});

test.each([
  ['a route that begins elsewhere', at(0, 200), at(0, 200, '桥'), '桥'],
  ['one drawn in pieces', at(0, 200, '桥'), at(0, 209), '桥'],
  ['one with a gap', at(0, 200), at(0, 240), undefined],
])('a runner is led over the joint of %s', (_, end, start, name) => {
  const guided = CompressRouteS_WayPoints([[at(0, 0), end], [at(9, 9)], [start, at(100, 240)]]);
  const joint = {...end, ...(name && {name})};
  expect(guided).toEqual(
    name
      ? [[at(0, 0), joint, at(100, 240)]]
      : [
          [at(0, 0), end],
          [start, at(100, 240)],
        ],
  );
});
