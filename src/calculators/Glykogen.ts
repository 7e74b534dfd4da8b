/*
 * Estimates the glycogen store from weight and body fat, sets its energy against what a marathon
 * takes, and turns the gap into gels. `calculate` returns six figures whose order has to match
 * RESULTS, because `results` pairs them by index. It also returns both gel fields, so the unit
 * that wasn't typed is filled in.
 */
import type {Calculator} from '@/tools/page/calculator';
import {decimal, exact, FULL, figure, fixed, round} from '@/tools/page/figures';

const KJ_PER_KCAL = 4.18585182085;

const RESULTS = [
  ['肌肉量', 'kg'],
  ['糖原储备量', 'g'],
  ['糖原储备能量', 'kcal'],
  ['马拉松需要能量', 'kcal'],
  ['储备 - 需要', 'kcal'],
  ['相当于能量胶', '根'],
];

/** The energy of a gel in both units, from the one that was typed. */
function gelOf(gelKcal: string, gelKJ: string) {
  // Kilocalories win when both are there; kilojoules count only while gelKcal is empty or not
  // above zero.
  return decimal(gelKcal) > 0
    ? {gelKcal, gelKJ: fixed(decimal(gelKcal) * KJ_PER_KCAL, 2)}
    : {gelKcal: fixed((decimal(gelKJ) || 0) / KJ_PER_KCAL, 2), gelKJ};
}

/** Whether the sugar in the muscles lasts for a marathon, and how many gels make up for the rest. */
export const Glykogen: Calculator<string[]> = {
  keys: () => ({weight: 'weight', fatRate: 'fatRate'}),
  calculate(texts) {
    const [weight, fat] = [decimal(texts.weight), decimal(texts.fatRate)];
    if (Number.isNaN(weight) || Number.isNaN(fat)) return undefined;
    // Half of the fat-free weight: 60 kg at 20% gives 60 * 80 / 200 = 24, then 460 g and 1840
    // kcal.
    const muscle = round((weight * (100 - fat)) / 200);
    const glycogen = 100 + 15 * muscle;
    const energy = 4 * glycogen;
    const needed = round(weight * FULL);
    const gel = gelOf(texts.gelKcal, texts.gelKJ);
    // Rounded up, as 692 kcal short at 100 a gel takes 7. A surplus gives a negative count.
    const count = Math.ceil(exact((needed - energy) / decimal(gel.gelKcal)));
    return {
      found: [muscle, glycogen, energy, needed, energy - needed, count].map(value => figure(value)),
      texts: gel,
    };
  },
  start: {gelKcal: '', gelKJ: ''},
  rows: () => [
    {label: '体重', pieces: [{field: 'weight', digits: 5, takes: 'decimals'}, 'kg']},
    {label: '体脂率', pieces: [{field: 'fatRate', digits: 5, takes: 'decimals', isQuiet: true}, '%']},
    {
      label: '1根能量胶的热量',
      pieces: [
        {field: 'gelKcal', digits: 4, takes: 'decimals', isQuiet: true, empties: 'gelKJ'},
        '千卡(kcal)',
        {field: 'gelKJ', digits: 4, takes: 'decimals', isQuiet: true, empties: 'gelKcal'},
        '千焦(kj)',
      ],
    },
  ],
  results: (_, found) =>
    RESULTS.map(([label, unit], at) => ({label, pieces: [{result: found?.[at] ?? ''}, unit]})),
  notes: () => [
    '这个能量的负数说明，仅靠体内的储备不足以跑完全马，途中必须要补给。\n\n考虑到跑步能效性，不足的能量还要大。',
  ],
};
