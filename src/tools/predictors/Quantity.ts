/*
 * Estimates a marathon time with three formulas and their mean. calculate waits until the needed
 * texts are filled in, works out the methods in seconds and passes on the mean as the predicted
 * marathon. The table pairs its results with METHODS by position, so both must keep the same
 * order, with the mean last.
 */
import type {Calculator, Field} from '../page/calculator';
import {clock, decimal, FULL, mean, round, secondsOf, timeFields, whole} from '../page/figures';

const METHODS = ['算法1(跑量,速度)', '算法2(跑量,速度)', '算法3(跑量,个人数据)', '平均'];
const NEEDED = [
  'quantity_Month',
  'input_trainDays',
  'pace_minutes',
  'weight',
  'height',
  'age',
  'intput_raceTimes',
] as const;

const number = (field: string, digits: number, takes?: 'decimals'): Field => ({field, digits, takes});

/** The marathon from what a runner trains, weighs and has run before. */
export const Quantity: Calculator<string[][]> = {
  predicts: 'Time_Quantity',
  // Pace seconds are stored but not in NEEDED, so leaving them empty doesn't hold up the
  // calculation.
  keys: () => ({...Object.fromEntries(NEEDED.map(name => [name, name])), pace_seconds: 'pace_seconds'}),
  calculate(texts) {
    if (NEEDED.some(name => !texts[name])) return undefined;
    const [month, days, races, age] = [
      texts.quantity_Month,
      texts.input_trainDays,
      texts.intput_raceTimes,
      texts.age,
    ].map(whole);
    const pace = secondsOf(texts, 'pace');
    const height = decimal(texts.height) / 100;
    const bmi = round(decimal(texts.weight) / height ** 2, 1);
    // With 200 km on 20 days at 5:30 the first line gives 449.88 - 76.1 - 114.5 = 259.2 minutes,
    // or 4:19:14. The second would still give a believable time for a month or pace of 0, so it is
    // set to NaN there, which shows as a blank.
    const methods = [
      60 * (449.88 - (7.61 * month) / days - (0.63 * 1000) / (pace / 60)),
      month > 0 && pace > 0
        ? (17.1 + 140 * Math.exp((-0.0053 * month) / 4) + 0.55 * pace) * FULL
        : Number.NaN,
      height > 0 ? 60 * (114.398 - 0.23 * month + 7.163 * bmi - 0.723 * races + 0.514 * age) : Number.NaN,
    ];
    const found = [...methods, mean(methods)].map(full => [clock(full / FULL), clock(full)]);
    return {found, times: {full: found[3][1]}};
  },
  rows: () => [
    {label: '月跑量', pieces: [number('quantity_Month', 3), '公里']},
    {label: '月跑天数', pieces: [number('input_trainDays', 2), '天']},
    {label: '平均配速', pieces: timeFields('pace', {hours: false})},
    {label: '体重', pieces: [number('weight', 5, 'decimals'), 'kg']},
    {label: '身高', pieces: [number('height', 5, 'decimals'), 'cm']},
    {label: '年龄', pieces: [number('age', 3), '岁']},
    {label: '参赛次数', pieces: [number('intput_raceTimes', 2), '次']},
  ],
  tables: (_, found) => [
    {
      head: ['全程', '配速', '时间'],
      rows: METHODS.map((name, at) => [name, ...(found?.[at] ?? ['', ''])]),
    },
  ],
};
