/*
 * Gives a fast and a slow marathon time from a 10 km or half marathon result. calculate looks up
 * the band for the typed time in BANDS, multiplies by its two factors and formats the range once
 * as pace and once as time. Only the fast end goes into the predicted times, next to the typed
 * result itself.
 */
import type {ToolKey} from '@/shell/presets/toolData';
import type {Calculator} from '../page/calculator';
import {bestTimeKeys, clock, FULL, HALF, isTyped, secondsOf, timeFields} from '../page/figures';

type Found = {pace: string; paces: string; times: string};
/**
 * Bands are searched from the top and upTo is included, so they must stay in rising order. 1:30:00
 * is 5400 s and still takes 2.15 to 2.18; one second more takes 2.18 to 2.22. A band without upper
 * has an open slow end.
 */
type Band = readonly [upTo: number, lower: number, upper?: number];

/** How many times as long as the race the marathon takes, by the time of the race. */
const BANDS: Record<string, readonly Band[]> = {
  10: [
    [1800, 4.5, 4.65],
    [2100, 4.55, 4.7],
    [2400, 4.6, 4.75],
    [2700, 4.7, 4.85],
    [3000, 4.8, 4.9],
    [3300, 4.9, 5],
    [Number.POSITIVE_INFINITY, 5],
  ],
  [HALF]: [
    [4200, 2.08, 2.12],
    [4800, 2.12, 2.15],
    [5400, 2.15, 2.18],
    [6000, 2.18, 2.22],
    [6600, 2.22, 2.3],
    [7200, 2.3, 2.4],
    [Number.POSITIVE_INFINITY, 2.4],
  ],
};

/** A range for the marathon from a shorter race. */
export const Runners: Calculator<Found> = {
  predicts: 'Runners',
  start: {distance: String(HALF)},
  keys: ({distance}) => bestTimeKeys(distance),
  forgets: ['10', String(HALF)].flatMap(km => Object.values(bestTimeKeys(km)) as ToolKey[]),
  calculate(texts) {
    if (!isTyped(texts)) return undefined;
    const seconds = secondsOf(texts);
    const [, lower, upper = 0] = BANDS[texts.distance].find(([upTo]) => seconds <= upTo) ?? [0, 0];
    const [fastest, slowest] = [seconds * lower, seconds * upper];
    // Dividing by FULL gives paces and dividing by 1 gives whole times. The slow side stays blank
    // when the band has no upper factor or the time is 0.
    const range = (km: number) => `${clock(fastest / km)} 〜 ${slowest > 0 ? clock(slowest / km) : ''}`;
    const entered = clock(seconds);
    return {
      found: {
        pace: clock(seconds / Number(texts.distance)),
        paces: range(FULL),
        times: range(1),
      },
      times: {full: clock(fastest), ...(texts.distance === '10' ? {tenK: entered} : {half: entered})},
    };
  },
  rows: (_, found) => [
    {
      label: '距离',
      pieces: [
        {
          choice: 'distance',
          options: [
            [String(HALF), 'Half'],
            ['10', '10km'],
          ],
        },
      ],
    },
    {label: '成绩', pieces: [...timeFields(), '配速', {result: found?.pace ?? ''}]},
  ],
  tables: (_, found) => [
    {head: ['距离', '配速', '时间'], rows: [['Full', found?.paces ?? '', found?.times ?? '']]},
  ],
};
