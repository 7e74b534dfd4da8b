/*
 * Predicts four race times from one time over a mile. calculate turns that time into a pace per
 * kilometre, slows it down for the longer races and returns both the table rows and the times by
 * race; rows and tables only show this result or blanks.
 */
import type {Calculator} from '../page/calculator';
import {bestTimeKeys, clock, FULL, HALF, secondsOf, timeFields} from '../page/figures';

type Found = {pace: string; rows: string[][]};

const MILE = 1.6;

/** Races from the time of one mile run all out. */
export const MagicMile: Calculator<Found> = {
  predicts: 'MagicMile',
  keys: () => bestTimeKeys(String(MILE)),
  calculate(texts) {
    if (!texts.input_minutes) return undefined;
    const mile = secondsOf(texts);
    const pace = mile / MILE;
    // The 5k adds 33 seconds to the mile before dividing: 7:00 gives 453 / 1.6 = 283 s per km, or
    // 23:36. Zero needs its own case, or those 33 seconds alone would make a 5k time.
    const races: [name: string, km: number, pace: number][] = [
      ['5k', 5, mile === 0 ? 0 : (mile + 33) / MILE],
      ['10k', 10, pace * 1.15],
      ['Half', HALF, pace * 1.2],
      ['Full', FULL, pace * 1.3],
    ];
    const rows = races.map(([name, km, racePace]) => [name, clock(racePace), clock(racePace * km)]);
    const [fiveK, tenK, half, full] = rows.map(([, , time]) => time);
    return {found: {pace: clock(pace), rows}, times: {full, half, tenK, fiveK}};
  },
  rows: (_, found) => [
    {
      label: '1600米成绩',
      pieces: [...timeFields('input', {hours: false}), '配速', {result: found?.pace ?? ''}],
    },
  ],
  tables: (_, found) => [
    {
      head: ['距离', '配速', '时间'],
      rows: found?.rows ?? ['5k', '10k', 'Half', 'Full'].map(name => [name, '', '']),
    },
  ],
  notes: () => ['MagicMile公式,以全力跑1英里(1600m）的时间为基础，预测计算5km,10km,半马,全马的成绩。'],
};
