import {expect, test} from 'vitest';
import type {Place, WayPoint} from '@/types/track';
import {reverseRoute} from '../routes/reverse';
import {findWayPoints, pointAt, startAt, stepOf} from './points';

const at = (east: number): Place => ({latitude: 31.2, longitude: 121.4 + east});
const line = [
  [at(0), at(1), at(2)],
  [at(5), at(6)],
];
const name = (i: number, j: number): WayPoint => ({i, j, name: `${i}${j}`, ...line[i][j]});
const places = (wayPoints: WayPoint[]) => wayPoints.map(point => [point.name, point.i, point.j]);

test('points are counted over all segments', () => {
  expect([3, 4].map(step => pointAt(line, step))).toEqual([
    {i: 0, j: 2},
    {i: 1, j: 0},
  ]);
  expect([1, 2, 3, 4, 5].map(step => stepOf(line, pointAt(line, step)))).toEqual([1, 2, 3, 4, 5]);
});

test('a route that starts elsewhere runs through the same points, with its names on them', () => {
  const moved = startAt(line, {i: 0, j: 1});
  expect(moved).toEqual([[at(1), at(2)], line[1], [at(0), at(1)]]);
  expect(places(findWayPoints(moved, [name(0, 0), name(0, 1), name(1, 1)]))).toEqual([
    ['01', 0, 0],
    ['11', 1, 1],
    ['00', 2, 0],
  ]);
});

test('reversed twice, a route is what it was', () => {
  const wayPoints = [name(0, 0), name(1, 0)];
  const reversed = reverseRoute(line, wayPoints);
  expect(places(reversed.wayPoints)).toEqual([
    ['10', 0, 1],
    ['00', 1, 2],
  ]);
  for (const {i = 0, j = 0, latitude} of reversed.wayPoints)
    expect(reversed.polylines[i][j].latitude).toBe(latitude);
  expect(reverseRoute(reversed.polylines, reversed.wayPoints)).toEqual({polylines: line, wayPoints});
});
