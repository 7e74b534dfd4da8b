/*
 * Compares the built-in sample routes with a fixed table, so that a slip in their coordinates
 * shows up. For each it checks the points per segment, the start, the length and the bounds of the
 * city.
 */
import {expect, test} from 'vitest';
import {GetDistance} from '@/records/GeoUtil';
import type {LatLng} from '@/types/track';
import {SAMPLES} from './sampleLines';

const place = ([latitude, longitude]: LatLng) => ({latitude, longitude});

// Each row holds the name, the stated length, the number of points in each segment and the first
// point.
test.each([
  ['🐰 动如脱兔', 19930, [73, 17], [31.2125, 121.4129]],
  ['🐯 虎', 13833, [16, 11, 9], [31.245, 121.4348]],
  ['🐯 虎虎生威', 17546, [17, 16, 12], [31.2168, 121.459]],
  ['🐘 吉象如意', 18877, [27, 38, 10, 3, 3, 4, 2, 2], [31.2018, 121.5064]],
  ['🐷 掌上明猪', 10805, [50, 20], [31.231, 121.4858]],
  ['🐑 喜气羊羊', 12816, [111, 2], [31.2424, 121.4715]],
  ['🦅 展翅高飞', 23010, [115], [31.241, 121.4412]],
  ['🐎 马到功成', 13278, [67, 70, 6, 8], [31.2416, 121.4832]],
  ['🐶 繁荣兴旺', 18136, [100], [31.2783, 121.4815]],
  ['🐒 王猴将相', 11859, [39, 3, 26, 4, 3], [31.2263, 121.411]],
  ['🐂 牛气冲天', 19896, [101], [31.2552, 121.4586]],
])(
  '%s is as long as it says, and stays in the city',
  (name, totalDistance, points, [latitude, longitude]) => {
    // An unknown name gives an empty line, which fails at the next check.
    const {polylines} = SAMPLES.find(({trackName}) => trackName === name) ?? {polylines: []};
    expect(polylines.map(({length}) => length)).toEqual(points);
    const [first] = polylines[0];
    expect(first[0]).toBeCloseTo(latitude, 4);
    expect(first[1]).toBeCloseTo(longitude, 4);
    // slice(1) shifts the index, so segment[i] is the point before `point`. Gaps between segments
    // aren't counted.
    const legs = polylines.flatMap(segment =>
      segment.slice(1).map((point, i) => GetDistance(place(segment[i]), place(point), true)),
    );
    expect(Math.abs(legs.reduce((sum, leg) => sum + leg, 0) - totalDistance)).toBeLessThan(10);
    for (const [north, east] of polylines.flat()) {
      expect(north >= 31.163 && north <= 31.2783 && east >= 121.3962 && east <= 121.5081).toBe(true);
    }
  },
);

test('there are eleven', () => expect(SAMPLES).toHaveLength(11));
