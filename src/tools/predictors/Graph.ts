import type {Calculator, Texts} from '../page/calculator';
import {bestTimeKeys, clock, FULL, HALF, secondsOf, timeFields} from '../page/figures';

const RACES: [label: string, name: string, km: number][] = [
  ['1500m', '1500m', 1.5],
  ['3k', '3km', 3],
  ['5k', '5km', 5],
  ['10k', '10km', 10],
  ['Half', 'Half', HALF],
  ['30k', '30km', 30],
  ['Full', 'Full', FULL],
];

/** The texts of each race bear the names of their kept inputs. */
const keys = Object.fromEntries(
  RACES.flatMap(([, , km]) =>
    Object.values(bestTimeKeys(String(km))).flatMap(key => (key ? [[key, key]] : [])),
  ),
);
const nameOf = (km: number) => bestTimeKeys(String(km)).input_minutes.replace('_minutes', '');

type Point = {x: number; y: number};
const sum = (points: readonly Point[], value: (point: Point) => number) =>
  points.reduce((total, point) => total + value(point), 0);

/** The straight line with the least squares. */
function lineThrough(points: readonly Point[]) {
  const [sumX, sumY] = [sum(points, ({x}) => x), sum(points, ({y}) => y)];
  const slope =
    (points.length * sum(points, ({x, y}) => x * y) - sumX * sumY) /
    (points.length * sum(points, ({x}) => x * x) - sumX ** 2);
  return {slope, start: (sumY - slope * sumX) / points.length};
}

/** Pace by the logarithm of the distance, for every race that was run. */
const pointsOf = (texts: Texts): Point[] =>
  RACES.map(([, , km]) => ({x: Math.log10(km), y: secondsOf(texts, nameOf(km)) / km})).filter(({y}) => y > 0);

/** Other races from the runner's best times; the best line goes through the strongest of them. */
export const Graph: Calculator<string[][]> = {
  predicts: 'Graph',
  keys: () => keys,
  calculate(texts) {
    const points = pointsOf(texts);
    if (points.length < 2) return undefined;
    const {slope, start} = lineThrough(points);
    const best = Math.min(start, ...points.map(({x, y}) => y - slope * x));
    const found = RACES.map(([, , km]) =>
      [start, best].flatMap(from => {
        const pace = slope * Math.log10(km) + from;
        return [clock(pace), clock(pace * km)];
      }),
    );
    const [, , fiveK, tenK, half, , full] = found.map(([, time]) => time);
    return {found, times: {full, half, tenK, fiveK}};
  },
  rows: () =>
    RACES.map(([label, , km]) => ({
      label,
      pieces: timeFields(nameOf(km), {hours: km >= 10 ? '小时' : false}),
    })),
  tables: (_, found) => [
    {
      head: ['距离', '平均配速', '平均时间', '最快配速', '最快时间'],
      rows: RACES.map(([, name], at) => [name, ...(found?.[at] ?? ['', '', '', ''])]),
    },
  ],
};
