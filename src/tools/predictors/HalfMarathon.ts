/*
 * Estimates a marathon from a half marathon by three formulas and their mean, which alone is
 * reported as the predicted time.
 */
import type {Calculator} from '../page/calculator';
import {bestTimeKeys, clock, FULL, HALF, isTyped, mean, secondsOf, timeFields, whole} from '../page/figures';

type Found = {pace: string; rows: string[][]};

const METHODS = ['算法1', '算法2', '算法3', '平均'];

/** The marathon from a half marathon. */
export const HalfMarathon: Calculator<Found> = {
  predicts: 'Time_Half',
  keys: () => bestTimeKeys(String(HALF)),
  calculate(texts) {
    if (!isTyped(texts)) return undefined;
    const half = secondsOf(texts);
    const [hours, minutes] = [whole(texts.input_hours), whole(texts.input_minutes)];
    // Below 1:30:00 the third method multiplies by 2.1, from there on by 2.2.
    const isFast = hours === 0 || (hours === 1 && minutes < 30);
    // For 1:30:00 these give 11400, about 11402 and 11880 seconds. Beyond 7.5 hours the root is of
    // a negative number, so the second method and the mean have no time.
    const methods = [
      2 * half + 600,
      ((60 - Math.sqrt(3600 - 480 * (half / 3600))) / 2) * 3600,
      half * (isFast ? 2.1 : 2.2),
    ];
    const rows = [...methods, mean(methods)].map(full => [clock(full / FULL), clock(full)]);
    return {found: {pace: clock(half / HALF), rows}, times: {full: rows[3][1]}};
  },
  rows: (_, found) => [{label: '半马成绩', pieces: [...timeFields(), '配速', {result: found?.pace ?? ''}]}],
  tables: (_, found) => [
    {
      head: ['全程', '配速', '时间'],
      rows: METHODS.map((name, at) => [name, ...(found?.rows[at] ?? ['', ''])]),
    },
  ],
};
