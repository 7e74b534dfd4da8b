/*
 * Checks how a GPS line is packed, thinned, marked at its kilometres and summed up in elevation.
 * Small lines are built from a few numbers, and results are turned back into such numbers, so that
 * the cases can be read as metres or indexes. Where a function takes both points and arrays, the
 * same line is given in both forms and must lead to the same result.
 */
import {describe, expect, test} from 'vitest';
import type {PackedLine, TrackLine} from '@/types/track';
import {getElevation} from './elevation';
import {GetKmMarkersArray, Markers_Array2MapBox} from './kmMarkers';
import {
  CompressGPSLine_Array2Array,
  CompressGPSLine_Json2Array,
  DecompressGPSLine_Array2Json,
  GPSLine_Json2MapBox,
} from './line';

describe('the stored form of a line', () => {
  // The empty segment comes first because isPacked has to look past it for a point to judge the
  // form by.
  const line: TrackLine = [
    [],
    [
      {latitude: 30.1, longitude: 120.2, time: 1714521600000, ele: 12.5, hr: 140},
      {latitude: 30.1, longitude: 120.2, time: 1714521600000},
      {latitude: 30.1, longitude: 120.2},
    ],
  ];
  const stored = '[[],[[30.1,120.2,1714521600000,12.5,140],[30.1,120.2,1714521600000],[30.1,120.2]]]';

  test('never changes, and is read back as it was, an empty first segment included', () => {
    expect(JSON.stringify(CompressGPSLine_Json2Array(line, 2_000_000))).toBe(stored);
    expect(DecompressGPSLine_Array2Json(JSON.parse(stored))).toEqual(line);
    // A line that already consists of points comes back as the same object, not as a copy.
    expect(DecompressGPSLine_Array2Json(line)).toBe(line);
  });

  test('fills a gap before a known member with null', () => {
    // Members are known by their position: without the null, 7 would be read back as the time.
    const packed = CompressGPSLine_Json2Array([[{latitude: 30.1, longitude: 120.2, ele: 7}]], 2_000_000);
    expect(packed).toEqual([[[30.1, 120.2, null, 7]]]);
    expect(DecompressGPSLine_Array2Json(packed)[0][0]).toEqual({
      latitude: 30.1,
      longitude: 120.2,
      time: null,
      ele: 7,
    });
  });
});

test('a line is thinned evenly as soon as its text reaches the limit', () => {
  const packed: PackedLine = [
    Array.from({length: 9}, (_, i) => [30, 120 + i]),
    Array.from({length: 4}, (_, i) => [31, 120 + i]),
  ];
  const length = JSON.stringify(packed).length;
  const east = (line: PackedLine) => line.map(segment => segment.map(point => point[1] - 120));
  // The step is floor(length / limit) + 1. With a limit one above the length that is 0 + 1, and
  // the line itself comes back; with a limit equal to the length it is 2.
  expect(CompressGPSLine_Array2Array(packed, length + 1)).toBe(packed);
  // Each segment counts from its own first point, which therefore stays; its last may go, as the
  // fourth does here.
  expect(east(CompressGPSLine_Array2Array(packed, length))).toEqual([
    [0, 2, 4, 6, 8],
    [0, 2],
  ]);
  // The text of points is longer than that of the stored form.
  const points = DecompressGPSLine_Array2Json(packed);
  // The limit applies to the points before they are packed: 421 characters against 2 * 122 = 244
  // give a step of 2, while the packed text would have fitted.
  expect(east(CompressGPSLine_Json2Array(points, length * 2))).toEqual([
    [0, 2, 4, 6, 8],
    [0, 2],
  ]);
});

describe('kilometre markers', () => {
  /** Degrees of latitude that a run counts as so many metres. */
  const north = (metres: number) => metres / 0.995 / 111_319.49;
  const segment = (...metres: number[]) => metres.map(m => ({latitude: 30 + north(m), longitude: 120}));
  const metresNorth = (markers: number[][]) =>
    markers.map(([latitude]) => Math.round((latitude - 30) / north(1)));

  // A marker set within a step lands at 995 for 1000 m, one set on a point at that point's own
  // metres. After 0 to 2005 one marker is set and 1005 m are carried. A step of 4 m makes 1009,
  // close enough for its end; one of 100 m makes 1105, so the marker goes 1000 - 1005 = -5 m along
  // the step, back to 2000.
  test.each([
    ['several on one long step', [segment(0, 2500)], [995, 1990]],
    ['on the point itself when it lies close behind', [segment(0, 1005, 1800, 2008)], [1005, 2008]],
    ['the next step places what a step left over', [segment(0, 2005, 2009)], [995, 2009]],
    ['behind the next step when that is longer', [segment(0, 2005, 2105)], [995, 2000]],
    ['counted on over a gap, the gap left out', [segment(0, 600), segment(5000, 5600)], [5398]],
    ['none on a line without length', [segment(0), []], []],
  ])('%s', (_, line, expected) => {
    expect(metresNorth(GetKmMarkersArray(line))).toEqual(expected);
  });

  test('maps give and take them longitude first', () => {
    const line = [segment(0, 600, 1300)];
    const [marker] = GetKmMarkersArray(line);
    // The line for the map is longitude first, and `true` asks for markers in the same order.
    const [forMap] = GetKmMarkersArray(GPSLine_Json2MapBox(line), true);
    expect(Markers_Array2MapBox([[marker[0], marker[1]]])).toEqual([forMap]);
    expect(Markers_Array2MapBox()).toEqual([]);
  });
});

describe('elevation', () => {
  const track = (...elevations: (number | null | undefined)[]): TrackLine => [
    elevations.map(ele => ({latitude: 30, longitude: 120, ele})),
  ];
  // Expected are highest, lowest, mean, ascent and descent. In the third case 20, 30 and 25 count:
  // the climb of 10 reaches across the gap, and the final 0 is left out as the last point.
  test.each([
    ['the last point not counted', track(10, 12, 11, 50), ['12.0', '10.0', '11.0', '2.0', '1.0']],
    ['below the sea', track(-154.25, -160, -152, 0), ['-152.0', '-160.0', '-155.4', '8.0', '5.8']],
    [
      'gaps passed over',
      track(null, 20, undefined, 30, null, 25, 0),
      ['30.0', '20.0', '25.0', '10.0', '5.0'],
    ],
    ['nothing measured', track(null, undefined, null), []],
  ])('%s', (_, line, expected) => {
    const {max, min, average, asc, desc} = getElevation(line);
    expect([max, min, average, asc, desc].filter(value => value !== undefined)).toEqual(expected);
    // Packing writes a null elevation as null but leaves an undefined one out, and both must be
    // passed over as in the points.
    expect(getElevation(CompressGPSLine_Json2Array(line, 2_000_000))).toEqual(getElevation(line));
  });
});
