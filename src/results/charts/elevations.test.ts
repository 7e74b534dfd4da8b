/*
 * Checks where the elevation summary comes from, and when it counts as not measured.
 */
import {expect, test} from 'vitest';
import type {TrackLine} from '@/types/track';
import {elevationsOf} from './elevations';

/**
 * One stretch of points at the same place, so that only the heights differ.
 */
const track = (...elevations: number[]): TrackLine => [
  elevations.map(ele => ({latitude: 30, longitude: 120, ele})),
];
const stored = {max: '12.0', min: '3.0', average: '7.0', asc: '9.0', desc: '0.0'};

// An empty summary is still truthy, so the track is not asked; its absent max and min count as 0
// and give null.
test.each([
  ['the stored summary wins over the track', stored, track(100, 200, 300), '12.0'],
  ['without one the track is asked', undefined, track(100, 200, 300), '200.0'],
  ['all at 0 means that nothing was measured', undefined, track(0, 0, 0), undefined],
  ['a run below the sea was measured', {...stored, max: '0.0', min: '-4.0'}, undefined, '0.0'],
  ['neither summary nor track', undefined, undefined, undefined],
  ['an empty summary', {}, undefined, undefined],
])('%s', (_, ele, line, highest) => expect(elevationsOf(ele, line)?.max).toBe(highest));
