/*
 * Works out target heart rates by the reserve between the resting and the highest rate.
 * `calculate` takes the highest rate from the chosen formula or from the typed field, and passes
 * it on unrounded with the resting rate and the free conversions. `rateAt` then turns percentages
 * of the reserve into beats for the inputs and the three tables. Without a result the tables still
 * show their fixed columns.
 */
import {toolInput} from '@/shell/toolInputs';
import type {Calculator, Piece} from '@/tools/page/calculator';
import {figure, SEX_ROW, whole} from '@/tools/page/figures';

/** The highest heart rate, the resting one, and what was asked for besides. */
type Found = {max: number; rest: number; free: string[]};

/**
 * Every formula gets all three arguments; the resting rate matters to 'bbb' alone, the sex to
 * 'Bell' and 'eee'.
 */
type Formula = (age: number, rest: number, isMan: boolean) => number;
const FORMULAS: [method: string, label: string, formula: Formula][] = [
  ['ACSM', 'MHR = 220 - age', age => 220 - age],
  ['Miller', 'MHR = 217 - 0.85 * age', age => 217 - 0.85 * age],
  ['ddd', 'MHR = 210 - age / 2', age => 210 - age / 2],
  ['JACC', 'MHR = 208 - 0.7 * age', age => 208 - 0.7 * age],
  ['ccc', 'MHR = 206.9 - 0.67 * age', age => 206.9 - 0.67 * age],
  ['aaa', 'MHR = 204 - 0.69 * age', age => 204 - 0.69 * age],
  ['bbb', 'MHR = 1.1 * RestHR + 115', (_, rest) => 1.1 * rest + 115],
  [
    'Bell',
    'MHR(男)   = 209 - 0.7 * age\nMHR(女) = 209 - 0.8 * age',
    (age, _, isMan) => 209 - (isMan ? 0.7 : 0.8) * age,
  ],
  [
    'eee',
    'MHR(男)   = 214 - 0.8 * age\nMHR(女) = 209 - 0.7 * age',
    (age, _, isMan) => (isMan ? 214 - 0.8 * age : 209 - 0.7 * age),
  ],
];
/**
 * This must differ from every method name in FORMULAS: finding no formula for it is what makes
 * `calculate` fall back to the typed rate.
 */
const TYPED = 'hand';

/**
 * The first number is a share of the reserve and is calculated with; the share of the highest rate
 * is fixed text and is just shown.
 */
const ZONES: [percent: number, ofMax: string, name: string][] = [
  [40, '63%', '恢复'],
  [50, '69%', '恢复'],
  [60, '75%', '有氧运动'],
  [70, '80%', 'AT(LT)'],
  [80, '88%', 'OBLA\n乳酸无氧运动'],
  [90, '95%', 'VO2max\n非乳酸无氧运动'],
];
type Range = [name: string, from: number, to: number];
const TRAININGS: Range[] = [
  ['间歇跑', 90, 100],
  ['配速跑', 80, 90],
  ['慢跑', 60, 80],
  ['LSD', 60, 70],
];
const RACES: Range[] = [
  ['短跑', 90, 100],
  ['半马', 85, 90],
  ['全马', 75, 85],
];

/** The heart rate at a part of the reserve between rest and the highest. */
const rateAt = (percent: number, {max, rest}: Pick<Found, 'max' | 'rest'>) =>
  figure(((max - rest) * percent) / 100 + rest);

/**
 * With 60 at rest and 190 at most, 90 to 100 percent becomes "177-190": 130 * 0.9 + 60 = 177.
 */
const rangeRow = ([name, from, to]: Range, found?: Found) => [
  name,
  `${from}%-${to}%`,
  found ? `${rateAt(from, found)}-${rateAt(to, found)}` : '-',
];

/**
 * The number picks both the field name and the place in `free`, so the two percentages must come
 * first there, in this order.
 */
const intensity = (number: 1 | 2, found?: Found): Piece[] => [
  {field: `freeHRR${number}`, digits: 2},
  '%',
  '心率',
  {result: found?.free[number - 1] ?? ''},
  '次/分',
];

/** Heart rates to train at. */
export const HeartTrain: Calculator<Found> = {
  keys: () => ({
    age: 'age',
    sex: 'sex',
    restHR: 'restHR',
    method: 'method',
    input_maxHR: 'maxHR',
    freeHRR1: 'freeHRR1',
    freeHRR2: 'freeHRR2',
    freeRate3: 'freeRate3',
  }),
  cleared: () => ({input_maxHR: toolInput('maxHR')}),
  calculate(texts) {
    const isTyped = texts.method === TYPED;
    const formula = FORMULAS.find(([method]) => method === texts.method)?.[2];
    // The resting rate is needed in either case. A formula also needs the age, even 'bbb', which
    // doesn't calculate with it.
    if (!texts.restHR || !(isTyped ? texts.input_maxHR : texts.age && formula)) return undefined;
    const rest = whole(texts.restHR);
    // The typed rate is read only if no formula was found, as the optional call then gives
    // undefined.
    const max = formula?.(whole(texts.age), rest, texts.sex === 'man') ?? whole(texts.input_maxHR);
    const percents = [texts.freeHRR1, texts.freeHRR2].map(whole);
    const rate = whole(texts.freeRate3);
    // Two percentages become rates and one rate becomes a percentage. With 60 and 190, 70% gives
    // 151 and a rate of 150 gives 90 / 130, so 69%. A rate below the resting one comes out
    // negative.
    const free = [
      ...percents.map(percent => (percent > 0 ? rateAt(percent, {max, rest}) : '')),
      rate > 0 ? figure(((rate - rest) / (max - rest)) * 100) : '',
    ];
    // A rate that a formula gives doesn't replace the one that was typed.
    const {input_maxHR, ...others} = texts;
    return {found: {max, rest, free}, kept: isTyped ? texts : others};
  },
  // The field for a typed rate stays locked until its own option is chosen.
  rows: (texts, found) => [
    {label: '年龄', pieces: [{field: 'age', digits: 2}, '岁']},
    SEX_ROW,
    {label: '静息心率', pieces: [{field: 'restHR', digits: 2}, '次/分']},
    {
      label: '最大心率\n计算公式',
      pieces: [
        {
          choice: 'method',
          isColumn: true,
          options: [
            ...FORMULAS.map(([method, label]) => [method, label] as const),
            [
              TYPED,
              '自己输入',
              [
                {field: 'input_maxHR', digits: 3, isLocked: texts.method !== TYPED, label: '最大心率'},
                '次/分',
              ],
            ],
          ],
        },
      ],
    },
    {label: '强度1', pieces: intensity(1, found)},
    {label: '强度2', pieces: intensity(2, found)},
    {
      label: '心率',
      pieces: [{field: 'freeRate3', digits: 3}, '次/分', '强度', {result: found?.free[2] ?? ''}, '%'],
    },
  ],
  // Rounding happens here for display; the tables use the exact rate.
  results: (_, found) => [
    {label: '最大心率MHR', pieces: [{result: found ? figure(found.max) : ''}, '次/分']},
    {label: '储备心率HRmax', pieces: [{result: found ? figure(found.max - found.rest) : ''}, '次/分']},
  ],
  tables: (_, found) => [
    {
      head: ['%HRmax', '靶心率', '%MHR', '训练区域'],
      rows: ZONES.map(([percent, ofMax, name]) => [
        `${percent}%`,
        found ? rateAt(percent, found) : '',
        ofMax,
        name,
      ]),
    },
    {head: ['训练种类', '%HRmax', '靶心率'], rows: TRAININGS.map(range => rangeRow(range, found))},
    {head: ['比赛', '%HRmax', '靶心率'], rows: RACES.map(range => rangeRow(range, found))},
  ],
  notes: () => [
    '最大心率(MHR maximum heart rate)=220 - 年齢等\n\n储备心率(HRR heart rate reserve)=最大心率 - 静息心率(RHR resting heart rate)\n\n运动负荷心率=储备心率 × 运动强度(%HRmax)\n\n靶心率 (THR target heart rate)=运动负荷心率+静息心率',
    '乳酸值维持在安静时的水平上的最大速度称为乳酸阈值（LT：lactate threshold）；乳酸值为4mmol/l的速度称为OBLA。\n\n速度慢时，血液中的乳酸值维持在1mmol/l左右（安静时值左右）。速度达到一定程度，血液中乳酸值开始上升（LT），乳酸值一旦达到4mmol/l(OBLA)后，再高就不能再做剧烈运动了。\n\n乳酸值最初开始增加的点就是乳酸阈值LT,而乳酸值达到4mmol/l的点称作“血中乳酸堆积开始点” (onset of blood lactate accumulation ,OBLA)。\n\nLT是无氧供能的开始点，而OBLA是有氧供能的上限点。',
  ],
};
