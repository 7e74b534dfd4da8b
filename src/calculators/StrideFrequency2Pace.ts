/*
 * Calculates whichever of stride, cadence and pace is missing from the other two, then lists
 * finish times at that pace. The result is the pace in seconds per kilometre, which the table
 * multiplies by each distance. The completed values go back into the fields, while `kept` holds on
 * to what was typed.
 */
import type {Calculator, Row} from '@/tools/page/calculator';
import {clock, exact, FULL, HALF, round, timeFields, whole} from '@/tools/page/figures';

const DISTANCES: [name: string, km: number][] = [
  ['100m', 0.1],
  ['200m', 0.2],
  ['400m', 0.4],
  ['800m', 0.8],
  ['1000m', 1],
  ['1600m', 1.6],
  ['5km', 5],
  ['10km', 10],
  ['20km', 20],
  ['Half', HALF],
  ['Full', FULL],
];

const quietRow = (label: string, field: string, unit: string): Row => ({
  label,
  pieces: [{field, digits: 3, isQuiet: true}, unit, {erase: [field]}],
});

/** Stride in centimetres, steps a minute and pace: two of them give the third. */
export const StrideFrequency2Pace: Calculator<number> = {
  keys: () => ({
    stride: 'stride',
    frequency: 'frequency',
    pace_minutes: 'pace_minutes',
    pace_seconds: 'pace_seconds',
  }),
  calculate(texts) {
    const typed = [texts.stride, texts.frequency, texts.pace_minutes, texts.pace_seconds];
    if (!typed.some(Boolean)) return undefined;
    let [stride, frequency, minutes, seconds] = typed.map(whole);
    // Centimetres to cover in a minute. It is a function because minutes and seconds may still be
    // reassigned.
    const perMinute = () => 100_000 / (minutes + seconds / 60);
    if (stride && frequency) {
      // Stride and cadence take precedence over a typed pace. 6,000,000 is 100,000 cm times 60 s:
      // 120 cm at 180 steps gives 278 s, so 4:38.
      const pace = round(6_000_000 / (stride * frequency));
      [minutes, seconds] = [Math.floor(pace / 60), pace % 60];
    } else if (!minutes || !(stride || frequency)) {
      // A pace below one minute ends here as well, since its minutes are 0.
      return {message: '\n输入错误\n'};
    } else if (stride) {
      // Cut off, not rounded: 4:38 with 120 cm gives 179.86, so 179.
      frequency = Math.trunc(exact(perMinute() / stride));
    } else {
      stride = Math.trunc(exact(perMinute() / frequency));
    }
    return {
      found: minutes * 60 + seconds,
      texts: {
        stride: String(stride),
        frequency: String(frequency),
        pace_minutes: String(minutes),
        pace_seconds: String(seconds),
      },
      // What was computed is computed again the next time.
      kept: texts,
    };
  },
  rows: () => [
    quietRow('步幅', 'stride', '厘米'),
    quietRow('步频', 'frequency', '步/分'),
    {
      label: '配速',
      pieces: [
        ...timeFields('pace', {hours: false, isQuiet: true}),
        {erase: ['pace_minutes', 'pace_seconds']},
      ],
    },
  ],
  tables: (_, pace) => [
    {
      head: ['距离', '配速', '时间'],
      rows: DISTANCES.map(([name, km]) =>
        pace === undefined ? [name, '', ''] : [name, clock(pace), clock(pace * km)],
      ),
    },
  ],
  notes: () => ['输入步幅，步频，配速中的任意两个，计算另外一个。'],
};
