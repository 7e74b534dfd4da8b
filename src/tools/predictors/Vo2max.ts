/*
 * Turns a VO2max into race times by interpolating in VO2MAX_TIMES, whose values fall from row to
 * row. calculate refuses values outside 0 to 100, while the second table marks a row straight from
 * the typed text and needs no result. Names, distances and time columns are matched by position.
 */
import {GetSecondByTime} from '@/shell/CommonUtil';
import type {Calculator} from '../page/calculator';
import {clock, decimal, FULL, HALF} from '../page/figures';
import {VO2MAX_TIMES} from './vo2maxTimes';

const RACES = [
  ['1500m', 1.5],
  ['5km', 5],
  ['10km', 10],
  ['Half', HALF],
  ['Full', FULL],
] as const;
const NAMES = RACES.map(([name]) => name);

/** The place of the first row that isn't above the value; -1 below the whole table. */
const rowOf = (vo2max: number) => VO2MAX_TIMES.findIndex(([value]) => value <= vo2max);

/** Between two rows, or on the line through the last two at either end. */
function timesAt(vo2max: number): number[] {
  const at = rowOf(vo2max);
  // The pair is always two neighbouring rows. Above the table at is 0 and becomes 1, since row -1
  // doesn't exist; below it the last two rows are taken. A value exactly on a row gives that row's
  // own times.
  const lower = at < 0 ? VO2MAX_TIMES.length - 1 : Math.max(1, at);
  const [[above, ...fast], [below, ...slow]] = [VO2MAX_TIMES[lower - 1], VO2MAX_TIMES[lower]];
  return fast.map((time, race) => {
    const [from, to] = [time, slow[race]].map(GetSecondByTime);
    return from + ((to - from) / (below - above)) * (vo2max - above);
  });
}

/** Races from a VO2max value. */
export const Vo2max: Calculator<string[][]> = {
  predicts: 'Vo2max',
  keys: () => ({input_vo2max: 'input_vo2max'}),
  calculate({input_vo2max: text}) {
    if (!text || Number(text) === 0) return undefined;
    const vo2max = decimal(text);
    // Written as a negation so that NaN, which fails both comparisons, is refused as well.
    if (!(vo2max >= 0 && vo2max < 100)) return {message: '\n输入错误\n'};
    const found = timesAt(vo2max).map((seconds, race) => [clock(seconds), clock(seconds / RACES[race][1])]);
    const [, fiveK, tenK, half, full] = found.map(([time]) => time);
    return {found, times: {full, half, tenK, fiveK}};
  },
  rows: () => [
    {label: 'VO2Max', pieces: [{field: 'input_vo2max', digits: 4, takes: 'decimals'}, 'ml/kg/min']},
  ],
  tables: ({input_vo2max}, found) => [
    {
      title: '预测成绩',
      head: ['', ...NAMES],
      rows: [
        ['时间\n配速', ...NAMES.map((_, race) => ({text: found?.[race].join('\n') ?? '', isMarked: true}))],
      ],
    },
    {
      title: 'VO2Max一览表',
      head: ['VO2Max', ...NAMES],
      rows: VO2MAX_TIMES.map((row, at) =>
        row.map(cell => ({text: String(cell), isMarked: at === rowOf(decimal(input_vo2max))})),
      ),
    },
  ],
};
