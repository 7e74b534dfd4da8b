/*
 * Lays out whole charts from small inputs and checks where lines, bars and ticks land on the
 * screen, where y grows downwards. Lines are judged by the y of their spots, bars by numbers read
 * back out of their SVG path strings. Nothing is drawn, and the tests share only constants and
 * pure helpers.
 */
import {expect, test} from 'vitest';
import {heightAround, tickSize} from './frame';
import {layoutChart} from './layout';

const size = {tick: 10, label: 12};
const heights = (line: {spots: {y: number}[]}) => line.spots.map(({y}) => y);

test('each line is measured on its own axis', () => {
  const cadence = {
    color: 'red',
    points: [
      {x: 1, y: 170},
      {x: 2, y: 180},
    ],
  };
  const stride = {
    color: 'blue',
    right: true,
    points: [
      {x: 1, y: 1.1},
      {x: 2, y: 1.3},
    ],
  };
  const {lines, left, right} = layoutChart(
    {width: 300, height: 180, lines: [cadence, stride], left: {steps: 4}, right: {steps: 2}},
    size,
  );
  // The lowest and the highest value of either axis meet the same two heights, so 170 and 1.1
  // share one y, and 180 and 1.3 the other.
  expect(heights(lines[0])).toEqual(heights(lines[1]));
  expect(left.ticks.map(({text}) => text)).toEqual(['170', '172.5', '175', '177.5', '180']);
  expect(right?.ticks).toHaveLength(3);
});

test('a value beyond its axis is drawn at the end of it, not over the texts below', () => {
  const {lines} = layoutChart(
    {
      width: 300,
      height: 180,
      lines: [
        {
          color: 'red',
          points: [
            {x: 1, y: 10},
            {x: 2, y: -500},
          ],
        },
      ],
      left: {min: 8, max: 12},
      x: {},
    },
    size,
  );
  // With `x` given, the axis ends at 180 - GAP - (10 + TICK). `heightOf` holds -500 there, so the
  // spot stays above 170, where the texts have their room.
  expect(heights(lines[0])[1]).toBeLessThan(180 - size.tick);
});

test('a level line and a single point have a place', () => {
  const {lines, axes} = layoutChart(
    {width: 300, height: 180, lines: [{color: 'red', points: [{x: 5, y: 0}]}], left: {}, x: {}},
    size,
  );
  // One point makes the lowest and the highest value equal on both axes. A division by that empty
  // span would show up as a word in these strings.
  expect(`${axes}${lines[0].path}`).not.toMatch(/NaN|Infinity/);
});

/** The heights of the bars, by colour. */
const barHeights = ({bars}: ReturnType<typeof layoutChart>) =>
  Object.fromEntries(
    bars.map(({color, path}) => [
      color,
      Array.from(path.matchAll(/ ([\d.]+)V([\d.]+)/g), ([, foot, top]) =>
        Math.round(Number(foot) - Number(top)),
      ),
    ]),
  );

test('bars stand on 0, with one path for each colour', () => {
  const values = [10, 0, 5, 2.5];
  const bars = values.map((y, x) => ({x, y, color: x === 2 ? 'red' : 'blue', label: `${y}`}));
  const layout = layoutChart({width: 300, height: 180, bars, left: {}, x: {whole: true}}, size);
  const {blue, red} = barHeights(layout);
  expect(blue).toHaveLength(2);
  expect(red).toEqual([Math.round(blue[0] / 2)]);
  expect(layout.below.ticks.map(({text}) => text)).toEqual(['0', '1', '2', '3']);
});

test('bars between given ends have a point for each unit, as far as the ends reach', () => {
  const bars = [90, 150, 230, 80].map((y, x) => ({x, y, color: 'red'}));
  // The axis spans 210 - 90 = 120 units on 120 points: 150 stands 60 high, 230 is cut to 120,
  // while 90 and 80 have no height and so no bar.
  const height = heightAround(120);
  const left = {min: 90, max: 210, ticks: [230, 150, 148, 150]};
  const layout = layoutChart({width: 300, height, bars, left, x: {}}, {...size, tick: tickSize()});
  expect(barHeights(layout)).toEqual({red: [60, 120]});
  const [first, second, ...others] = layout.left.ticks;
  expect(others).toEqual([]);
  expect(second.at - first.at).toBeCloseTo(2);
  // 148 lies 2 points under 150, too close for two texts, so the lower text moves down by one text
  // size while its tick stays.
  expect(second.textAt - first.textAt).toBeCloseTo(tickSize());
});

test('days over years can be seen: the shorter bars stand before the longer ones, right of the axis', () => {
  const bars = Array.from({length: 3000}, (_, x) => ({x, y: x % 2 ? 10 : 30, color: x % 2 ? 'red' : 'blue'}));
  const {bars: paths, axes} = layoutChart({width: 300, height: 180, bars, leastBar: 2, left: {}}, size);
  const axis = Number(/M([\d.]+)/.exec(axes)?.[1]);
  const drawn = paths.map(({path}) =>
    Array.from(path.matchAll(/M([\d.]+) ([\d.]+)V([\d.]+)h([\d.]+)/g), bar => bar.slice(1).map(Number)),
  );
  const [short, long] = drawn;
  // 3000 bars share less than 300 points, under 0.1 for each, so the width of 2 comes from
  // `leastBar`.
  for (const [x, , , width] of drawn.flat()) expect([width, x >= axis, x < 300]).toEqual([2, true, true]);
  // At the same x the long bar starts where the short one ends, so neither covers the other.
  expect(long.map(([x, foot]) => [x, foot])).toEqual(short.map(([x, , top]) => [x, top]));
});
