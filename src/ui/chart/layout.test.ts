import {expect, test} from 'vitest';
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
  expect(heights(lines[0])[1]).toBeLessThan(180 - size.tick);
});

test('a level line and a single point have a place', () => {
  const {lines, axes} = layoutChart(
    {width: 300, height: 180, lines: [{color: 'red', points: [{x: 5, y: 0}]}], left: {}, x: {}},
    size,
  );
  expect(`${axes}${lines[0].path}`).not.toMatch(/NaN|Infinity/);
});
