import type {Calculator} from '../page/calculator';
import {clock, isTyped, round, secondsOf, timeFields, whole} from '../page/figures';

/** Parts of the VDOT at which one trains. */
const INTENSITIES: [name: string, part: number][] = [
  ['Easy', 0.7],
  ['Threshold', 0.88],
  ['VO2 max', 0.973],
  ['Speed', 1.091],
];

/** After Daniels and Gilbert: the oxygen that a speed takes, and the part of VO2max that can be held for a time. */
function vdotOf(metres: number, minutes: number) {
  const speed = metres / minutes;
  const oxygen = -4.6 + 0.182258 * speed + 0.000104 * speed ** 2;
  const part = 0.8 + 0.1894393 * Math.exp(-0.012778 * minutes) + 0.2989558 * Math.exp(-0.1932605 * minutes);
  return round(oxygen / part, 2);
}

/** Metres a minute. */
const speedAt = (oxygen: number) => 29.54 + 5.000663 * oxygen - 0.007546 * oxygen ** 2;

/** Training paces from a result over any distance. */
export const DanielsGilbert: Calculator<string[][]> = {
  keys: () => ({
    distance: 'riegelDistance',
    input_hours: 'riegel_hours',
    input_minutes: 'riegel_minutes',
    input_seconds: 'riegel_seconds',
  }),
  calculate(texts) {
    if (!texts.distance || !isTyped(texts)) return undefined;
    const vdot = vdotOf(whole(texts.distance), secondsOf(texts) / 60);
    const found = INTENSITIES.map(([, part]) => {
      const speed = speedAt(vdot * part);
      return [1000, 200, 400].map(metres => clock((60 / speed) * metres));
    });
    return {found};
  },
  rows: () => [
    {label: '距离', pieces: [{field: 'distance', digits: 6}, '米']},
    {label: '成绩', pieces: timeFields()},
  ],
  tables: (_, found) => [
    {
      head: ['分类', '配速', '200m', '400m'],
      rows: INTENSITIES.map(([name], at) => [name, ...(found?.[at] ?? ['', '', ''])]),
    },
  ],
  notes: () => ['输入任意距离的成绩，预测各种训练的配速。'],
};
