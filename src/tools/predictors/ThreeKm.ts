/*
 * Reads training paces and race results for a 3 km time from the rows of GRADES. calculate turns
 * the time into a place in that table and shows one row, or the two it falls between; LABELS names
 * the columns by position.
 */
import type {Calculator} from '../page/calculator';
import {bestTimeKeys, clock, isTyped, secondsOf, timeFields} from '../page/figures';
import {GRADES} from './threeKmGrades';

type Found = {pace: string; results: string[]};

const FASTEST = 8 * 60;
const SLOWEST = 15 * 60;
const STEP = 15;
const LABELS = [
  '无氧运动阈值配速',
  '有氧运动阈值配速',
  '恢复配速',
  'vo2Max',
  '半马成绩',
  '全马成绩',
  '全马配速',
];

/** Thresholds and longer races from a time over 3 km. */
export const ThreeKm: Calculator<Found> = {
  predicts: 'Time_3k',
  keys: () => bestTimeKeys('3'),
  calculate(texts) {
    if (!isTyped(texts)) return undefined;
    const seconds = secondsOf(texts);
    if (seconds < FASTEST || seconds > SLOWEST) return {message: '\r\n超出了本公式的计算范围'};
    // Rows are 15 seconds apart from 8:00 on, so 9:05 lies at 65 / 15 = 4.33, between rows 4 and
    // 5. At 15:00 the place is 28, which GRADES must still have.
    const place = (seconds - FASTEST) / STEP;
    const [faster, slower] = [GRADES[Math.floor(place)], GRADES[Math.ceil(place)]];
    const results = faster.map((text, at) => (faster === slower ? text : `${text} - ${slower[at]}`));
    const [, , , , half, full] = faster;
    return {found: {pace: clock(seconds / 3), results}, times: {full, half}};
  },
  rows: (_, found) => [
    {label: '3K成绩', pieces: [...timeFields('input', {hours: false}), '配速', {result: found?.pace ?? ''}]},
  ],
  tables: (_, found) => [
    {head: ['', '预测'], rows: LABELS.map((label, at) => [label, found?.results[at] ?? ''])},
  ],
  notes: () => [
    '根据3km的最好成绩，来预测。\n无氧运动阈值：乳酸急速增加,约4mol,半马配速\n有氧运动阈值：乳酸约2mol,大半训练的配速\n全马配速：乳酸约3mol',
  ],
};
