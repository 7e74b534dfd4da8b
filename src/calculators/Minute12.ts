/*
 * Turns the distance of a twelve-minute run into three estimates of VO2max and rates it in a table
 * for each sex. The estimates need the distance alone. The tables are built from the typed texts
 * rather than from the result, and mark the cell where the age band and the level meet.
 */
import type {Calculator} from '@/tools/page/calculator';
import {figure, whole} from '@/tools/page/figures';
import {vo2maxOf12Minutes} from '@/tools/vo2maxOf12Minutes';

const LEVELS = ['低', '较低', '一般', '较高', '高'];

/** Age bands by their last year, each with the last metre of every level but the highest. */
const BANDS = {
  man: [
    [29, 1999, 2399, 2799, 3199],
    [39, 1899, 2299, 2699, 3099],
    [49, 1799, 2199, 2599, 2999],
    [59, 1699, 2099, 2499, 2899],
    [Number.POSITIVE_INFINITY, 1599, 1999, 2399, 2799],
  ],
  woman: [
    [29, 1699, 1999, 2299, 2599],
    [39, 1499, 1799, 2099, 2399],
    [49, 1399, 1699, 1999, 2299],
    [59, 1299, 1599, 1899, 2199],
    [Number.POSITIVE_INFINITY, 1199, 1499, 1799, 2099],
  ],
};

/** "-1999", "2000-2399", "3200-": the ranges that end at these numbers. */
const rangesUpTo = (ends: readonly number[]) =>
  ends.map((end, at) => `${at > 0 ? ends[at - 1] + 1 : ''}-${Number.isFinite(end) ? end : ''}`);

function levelTable(sex: 'man' | 'woman', age: number, metres: number) {
  const bands = BANDS[sex];
  const names = rangesUpTo(bands.map(([lastYear]) => lastYear));
  // The first band that isn't too young wins, so 29 belongs to the first and 60 to the open last
  // one. If none fits, -1 leaves the table unmarked.
  const own = bands.findIndex(([lastYear]) => age <= lastYear);
  return {
    title: `12分钟全力跑的各年龄段等级（${sex === 'man' ? '男' : '女'}性）`,
    head: ['年龄', ...LEVELS],
    rows: bands.map(([, ...ends], at) => {
      // The open end adds the highest level. Without it there would be one cell fewer than LEVELS,
      // and long distances would reach none.
      const levels = [...ends, Number.POSITIVE_INFINITY];
      const reached = levels.findIndex(end => metres <= end);
      const cells = rangesUpTo(levels);
      return [names[at], ...cells.map((text, level) => ({text, isMarked: at === own && level === reached}))];
    }),
  };
}

/** VO2max from the distance of twelve minutes all out, and how good that distance is. */
export const Minute12: Calculator<string[]> = {
  keys: () => ({distance: 'minute12', age: 'age'}),
  // This tests the text, not the number: a typed "0" is calculated and gives negative values.
  calculate: ({distance}) =>
    distance ? {found: vo2maxOf12Minutes(whole(distance)).map(value => figure(value, 2))} : undefined,
  rows: () => [
    {label: '12分钟全力跑', pieces: [{field: 'distance', digits: 4}, '米']},
    {label: '年龄', pieces: [{field: 'age', digits: 3}, '岁']},
  ],
  results: (_, found) =>
    [1, 2, 3].map(method => ({
      label: `最大摄氧量(算法${method})`,
      pieces: [{result: found?.[method - 1] ?? ''}, 'ml/kg/min'],
    })),
  tables: ({age, distance}) =>
    (['man', 'woman'] as const).map(sex => levelTable(sex, whole(age), whole(distance))),
};
