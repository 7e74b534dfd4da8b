/*
 * Predicts longer races by adding a fixed number of seconds per km to the 5 km pace. The table
 * RACES drives both the calculation and the rows shown, matched by index.
 */
import type {Calculator} from '../page/calculator';
import {bestTimeKeys, clock, FULL, HALF, isTyped, secondsOf, timeFields} from '../page/figures';

/** Each race is so many seconds per km slower than 5 km. */
const RACES: [name: string, km: number, slower: number][] = [
  ['5km', 5, 0],
  ['10km', 10, 10],
  ['Half', HALF, 15],
  ['Full', FULL, 30],
];

/** Longer races from a time over 5 km. */
export const FiveKm: Calculator<string[][]> = {
  predicts: 'Time_5k',
  keys: () => bestTimeKeys('5'),
  calculate(texts) {
    if (!isTyped(texts)) return undefined;
    const pace = secondsOf(texts) / 5;
    // 20:00 is 1200 / 5 = 240 seconds per km, so 10 km is run at 250 and takes 2500 seconds, or
    // 41:40.
    const found = RACES.map(([, km, slower]) => [clock(pace + slower), clock((pace + slower) * km)]);
    // Relies on the order of RACES.
    const [fiveK, tenK, half, full] = found.map(([, time]) => time);
    return {found, times: {full, half, tenK, fiveK}};
  },
  rows: (_, found) => [
    {
      label: '5K成绩',
      pieces: [...timeFields('input', {hours: false}), '配速', {result: found?.[0][0] ?? ''}],
    },
  ],
  tables: (_, found) => [
    {
      head: ['距离', '配速', '时间'],
      rows: RACES.map(([name], at) => [name, ...(found?.[at] ?? ['', ''])]),
    },
  ],
};
