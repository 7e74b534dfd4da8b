/*
 * Predicts a time at a new body weight by two methods, the second of which also counts the
 * temperature. calculate turns the old result into minutes and metres and builds rows for the new
 * weight and up to 5 kg less. Only the first method at the new weight goes into the predicted
 * times, in the column that RACES names for the distance.
 */
import {GetSecondByTime} from '@/shell/CommonUtil';
import type {Calculator, Piece, Texts} from '../page/calculator';
import {bestTimeKeys, clock, decimal, FULL, HALF, secondsOf, timeFields, withPace} from '../page/figures';

type Found = {pace: string; rows: string[][]};

/** For each distance its column in the table of predicted times, and the line of the second method. */
const RACES: Record<string, {column: 'full' | 'half' | 'tenK' | 'fiveK'; a: number; b: number}> = {
  [FULL]: {column: 'full', a: 0.2698, b: 9.5685},
  [HALF]: {column: 'half', a: 0.2524, b: 8.0223},
  10: {column: 'tenK', a: 0.2433, b: 8.6394},
  5: {column: 'fiveK', a: 0.2337, b: 8.446},
};

/** Below this weight there is nothing to lose. */
const LIGHTEST = 35;

/** Oxygen cost after the American College of Sports Medicine: the body takes up as much as it did at the old weight. */
function minutesByWeight(metres: number, minutes: number, change: number) {
  // Solves the cost for speed again after scaling it. A marathon in 210 minutes is 200.9 metres a
  // minute and costs 43.7; going from 70 to 65 kg multiplies that by 70 / 65 to 47.0, which allows
  // 217.7 metres a minute, or 3:13:48.
  const cost = 0.2 * (metres / minutes) + 3.5;
  return metres / ((cost * change - 3.5) * 5);
}

/** What the heat above 15 °C adds to a time. */
const heat = (minutes: number, degrees: number) => (0.0033 * minutes - 0.08) * (Math.max(15, degrees) - 15);

function calculate(texts: Texts, before?: Found) {
  if (!texts.oldWeight || !texts.newWeight || (!texts.input_hours && !texts.input_minutes)) {
    // Without both weights and some hours or minutes there is nothing to predict. The rows are
    // emptied, but the pace from the result before stays on show.
    return {found: {pace: before?.pace ?? '', rows: []}, isStopped: true as const};
  }
  const {column, a, b} = RACES[texts.distance];
  const metres = Number(texts.distance) * 1000;
  const minutes = secondsOf(texts) / 60;
  const [oldWeight, newWeight] = [decimal(texts.oldWeight), decimal(texts.newWeight)];
  // An empty temperature blanks only the second method, since byWeight never uses the degrees.
  const [oldDegrees, newDegrees] = [decimal(texts.oldTmp), decimal(texts.newTmp)];

  const byWeight = (weight: number) => clock(60 * minutesByWeight(metres, minutes, oldWeight / weight));
  // The heat is taken out of the old time first and the new heat added last, so the weight ratio
  // works on a cool time. For 210 minutes at 15 °C, 11384 / 210 - 9.57 = 44.6; times 70 / 65 plus
  // 9.57 is 57.6, and 11384 / 57.6 gives 3:17:29.
  function byBoth(weight: number) {
    const coolBefore = minutes - heat(minutes, oldDegrees);
    const fitness = (a * metres) / coolBefore - b;
    const cool = (a * metres) / ((fitness * oldWeight) / weight + b);
    return clock(60 * (cool + heat(cool, newDegrees)));
  }
  // The pace comes from the formatted time, so that it agrees with the rounded figure beside it.
  const cell = (time: string) => withPace(time, clock((GetSecondByTime(time) / metres) * 1000));

  // At 35 kg or less the table stays empty, though the predicted time is still returned.
  const lighter = newWeight > LIGHTEST ? [0, 1, 2, 3, 4, 5].map(less => newWeight - less) : [];
  const rows = lighter.map(weight => [
    `${Number(weight.toFixed(2))} kg`,
    cell(byWeight(weight)),
    cell(byBoth(weight)),
  ]);
  return {
    found: {pace: clock((60 * minutes * 1000) / metres), rows},
    times: {[column]: byWeight(newWeight)},
  };
}

const condition = (when: 'old' | 'new'): Piece[] => [
  '体重',
  {field: `${when}Weight`, digits: 5, takes: 'decimals'},
  'kg',
  '温度',
  {field: `${when}Tmp`, digits: 4, takes: 'decimals'},
  '℃',
];

/** Today's time over a distance, after the weight and the weather of the best one. */
export const Weight: Calculator<Found> = {
  predicts: 'Weight',
  start: {distance: String(FULL)},
  keys: ({distance}) => ({
    ...bestTimeKeys(distance),
    oldWeight: 'oldWeight',
    newWeight: 'newWeight',
    oldTmp: 'oldTmp',
    newTmp: 'newTmp',
  }),
  forgets: [...[FULL, HALF, 10, 5, 1.5].flatMap(km => Object.values(bestTimeKeys(String(km))))].filter(
    key => key !== '',
  ),
  calculate,
  rows: (_, found) => [
    {
      label: '比赛距离',
      pieces: [
        {
          choice: 'distance',
          options: [
            [String(FULL), 'Full'],
            [String(HALF), 'Half'],
            ['10', '10km'],
            ['5', '5km'],
          ],
        },
      ],
    },
    {
      label: '最好成绩',
      pieces: [...timeFields('input', {hourDigits: 1}), '配速', {result: found?.pace ?? ''}],
    },
    {label: '当时', pieces: condition('old')},
    {label: '现在', pieces: condition('new')},
  ],
  tables: (_, found) => [
    {head: ['体重', '预测算法1(体重)', '预测算法2(体重+气温)'], rows: found?.rows ?? []},
  ],
  notes: () => [
    '减重并不等于刷新PB，而随着训练的积累，体力/肌力提高了，然后再加上体重轻了，结果才有了成绩的提高。\n\n预测算法是假设减重前后的体能一致的情况下而计算的，但实际上随着训练增加带来体重减轻，体能自然也提高了，那么随之而来的成绩提高幅度应该更大。 反过来说，如果不是通过训练而来的减重，自然体能要下降，那么成绩缩短的就要少。\n\n另外，气温在15℃以上，也会对成绩有影响。',
  ],
};
