/*
 * Checks how points are numbered across segments and how names find their points again after a
 * route is reversed or starts elsewhere. The results are compared as name, segment and index, so a
 * name on the wrong point shows up directly.
 */
import {expect, test} from 'vitest';
import {settleWayPoints} from '@/records/track/wayPoints';
import type {Place, WayPoint} from '@/types/track';
import {reverseRoute} from '../routes/reverse';
import {findWayPoints, pointAt, startAt, stepOf, withName} from './points';

/**
 * Whole degrees are enough here, as no distances are measured.
 */
const at = (east: number): Place => ({latitude: 31.2, longitude: 121.4 + east});
const line = [
  [at(0), at(1), at(2)],
  [at(5), at(6)],
];
/**
 * The name is made of the original indices, so a result shows both where a way point came from and
 * where it is now.
 */
const name = (i: number, j: number): WayPoint => ({i, j, name: `${i}${j}`, ...line[i][j]});
const places = (wayPoints: WayPoint[]) => wayPoints.map(point => [point.name, point.i, point.j]);

test('points are counted over all segments', () => {
  // Steps 3 and 4 lie on either side of the break between the segments.
  expect([3, 4].map(step => pointAt(line, step))).toEqual([
    {i: 0, j: 2},
    {i: 1, j: 0},
  ]);
  expect([1, 2, 3, 4, 5].map(step => stepOf(line, pointAt(line, step)))).toEqual([1, 2, 3, 4, 5]);
});

test('a route that starts elsewhere runs through the same points, with its names on them', () => {
  // The point at 1 now stands at both ends of the route. Its name goes to the first of them, as
  // its old indices belong to another point by now.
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

test('a joint is named and cleared at either of its ends, also after the route begins elsewhere', () => {
  // The place at 2 joins the two segments, and the place at 0 is both start and end of the round.
  const joined = [
    [at(0), at(1), at(2)],
    [at(2), at(3), at(0)],
  ];
  const named = settleWayPoints(joined, [{name: '桥', ...at(2)}]);
  expect(places(findWayPoints(joined, named))).toEqual([
    ['桥', 0, 2],
    ['桥', 1, 0],
  ]);
  for (const end of [
    {i: 0, j: 2},
    {i: 1, j: 0},
  ]) {
    const opened = findWayPoints(joined, named);
    const renamed = withName(opened, {...end, name: '新桥', ...at(2)});
    expect(renamed.map(({name}) => name)).toEqual(['新桥', '新桥']);
    expect(withName(renamed, {...end, name: '', ...at(2)}).filter(({name}) => name)).toEqual([]);
  }
  // The line is now 3 0 / 0 1 2 / 2 3, so the joint has moved one segment further.
  expect(places(findWayPoints(startAt(joined, {i: 1, j: 1}), named))).toEqual([
    ['桥', 1, 2],
    ['桥', 2, 0],
  ]);

  // A round has its start and its end in one place, each with a name of its own.
  const both = [
    {i: 0, j: 0, name: '起点', ...at(0)},
    {i: 1, j: 2, name: '终点', ...at(0)},
  ];
  // Both entries match the same two places; their stored indices keep them from changing ends.
  // Clearing one leaves the other alone, because their names differ.
  expect(findWayPoints(joined, both)).toEqual(both);
  expect(places(withName(both, {...both[1], name: ''}))).toEqual([
    ['起点', 0, 0],
    ['', 1, 2],
  ]);
});
