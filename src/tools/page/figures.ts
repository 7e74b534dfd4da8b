import {parseInt as parseWholeNumber, ToPaceFormat} from '@/shell/CommonUtil';
import type {ToolKey} from '@/shell/presets/toolData';
import type {Field, Piece, Row, Texts} from './calculator';

/** What the rules of the calculators have in common. */

export {FULL, HALF} from '@/shell/marathon';

/** Drops the error of binary fractions: 12658.499999999998 is 12658.5, and is rounded up. */
export const exact = (value: number) => Number(value.toPrecision(12));

/** Halves go up. */
export function round(value: number, decimals = 0): number {
  const scale = 10 ** decimals;
  return Math.floor(exact(value * scale) + 0.5) / scale;
}

/** The shortest text of a number, or nothing where there is none. */
export const figure = (value: number, decimals = 0) =>
  Number.isFinite(value) ? String(round(value, decimals) + 0) : '';

/** With all its decimals: "4.00". */
export const fixed = (value: number, decimals: number) =>
  Number.isFinite(value) ? round(value, decimals).toFixed(decimals) : '';

/** A time or a pace. One below zero can't be run and counts as none. */
export const clock = (seconds: number) => (seconds < 0 ? '' : ToPaceFormat(exact(seconds)));

/** "3:30:00 @ 4:59"; in a narrow column the pace goes into the next line, with its sign. */
export const withPace = (time: string, pace: string) => `${time} @\u00a0${pace}`;

const isTime = (seconds: number) => seconds >= 0 && Number.isFinite(seconds);
/** The mean of several methods. There is none when one of them has no time. */
export const mean = (times: readonly number[]) =>
  times.every(isTime) ? times.reduce((sum, seconds) => sum + seconds, 0) / times.length : Number.NaN;

export const whole = (text: string | undefined) => parseWholeNumber(text);
/** The decimal number at the start of a text. */
export const decimal = (text: string | undefined) => Number.parseFloat(text ?? '');

/** The seconds of the fields `name_hours`, `name_minutes` and `name_seconds`. */
export const secondsOf = (texts: Texts, name = 'input', end = '') =>
  whole(texts[`${name}_hours${end}`]) * 3600 +
  whole(texts[`${name}_minutes${end}`]) * 60 +
  whole(texts[`${name}_seconds${end}`]);

/** Whether any of these fields holds a text. */
export const isTyped = (texts: Texts, name = 'input') =>
  ['hours', 'minutes', 'seconds'].some(part => texts[`${name}_${part}`]);

type TimeFields = {
  hours?: string | false;
  hourDigits?: number;
  second?: string;
  end?: string;
} & Partial<Field>;

/** Fields for a time, each with its unit. */
export function timeFields(
  name = 'input',
  {hours = '小时', hourDigits = 2, second = '秒', end = '', ...more}: TimeFields = {},
): Piece[] {
  const field = (part: string, digits = 2) => ({field: `${name}_${part}${end}`, digits, ...more});
  return [
    ...(hours ? [field('hours', hourDigits), hours] : []),
    field('minutes'),
    '分',
    field('seconds'),
    second,
  ];
}

/** The best times that all calculators share, by their distance in kilometres. */
const BEST_TIMES: Record<string, string> = {
  '42.195': 'full',
  '30': '30km',
  '21.0975': 'half',
  '10': '10km',
  '5': '5km',
  '3': '3km',
  '1.6': '1600m',
  '1.5': '1500m',
};
const SHORT = ['5', '3', '1.6', '1.5'];

/** Where the best time of a distance is kept; short ones have no hours. No distance has none. */
export function bestTimeKeys(km: string): Record<string, ToolKey | ''> {
  const race = BEST_TIMES[km];
  if (!race) return {};
  const key = (part: string) => `graph_${race}_${part}` as ToolKey;
  return {
    input_hours: SHORT.includes(km) ? '' : key('hours'),
    input_minutes: key('minutes'),
    input_seconds: key('seconds'),
  };
}

/** Hours that aren't kept, as minutes: 1:05:00 over 5 km is 65:00. */
export function hoursAsMinutes(texts: Texts, keys: Readonly<Record<string, ToolKey | ''>>): Texts {
  const hours = whole(texts.input_hours);
  if (keys.input_hours !== '' || hours === 0) return texts;
  return {...texts, input_minutes: String(hours * 60 + whole(texts.input_minutes))};
}

/** The choice that many calculators share. */
export const SEX_ROW: Row = {
  label: '性别',
  pieces: [
    {
      choice: 'sex',
      options: [
        ['man', '男'],
        ['woman', '女'],
      ],
    },
  ],
};
