import type {Calculator} from '@/tools/page/calculator';
import {decimal, figure, SEX_ROW, whole} from '@/tools/page/figures';

type Formula = (weight: number, height: number, age: number) => number;

/** Kilocalories a day. */
const FORMULAS: Record<string, Formula[]> = {
  man: [
    (weight, height, age) => 66.47 + 13.75 * weight + 5 * height - 6.76 * age,
    (weight, height, age) => 13.397 * weight + 4.799 * height - 5.677 * age + 88.362,
    weight => 14.1 * weight + 620,
    (weight, height, age) => megajoules(weight, height, age) - 0.5473 * KCAL,
  ],
  woman: [
    (weight, height, age) => 665.1 + 9.56 * weight + 1.85 * height - 4.68 * age,
    (weight, height, age) => 9.247 * weight + 3.098 * height - 4.3 * age + 447.593,
    weight => 10.8 * weight + 620,
    (weight, height, age) => megajoules(weight, height, age) - 1.0946 * KCAL,
  ],
};
/** In a megajoule. */
const KCAL = 1000 / 4.186;
const megajoules: Formula = (weight, height, age) =>
  (0.1238 + 0.0481 * weight + 0.0234 * height - 0.0138 * age) * KCAL;

/** What the body uses at rest. */
export const BEE: Calculator<string[]> = {
  keys: () => ({weight: 'weight', height: 'height', age: 'age', sex: 'sex'}),
  calculate(texts) {
    if (!texts.age || !texts.weight) return undefined;
    const body = [decimal(texts.weight), decimal(texts.height), whole(texts.age)] as const;
    return {found: FORMULAS[texts.sex === 'man' ? 'man' : 'woman'].map(formula => figure(formula(...body)))};
  },
  rows: () => [
    {label: '体重', pieces: [{field: 'weight', digits: 5, takes: 'decimals'}, 'kg']},
    {label: '身高', pieces: [{field: 'height', digits: 5, takes: 'decimals'}, 'cm']},
    {label: '年龄', pieces: [{field: 'age', digits: 3}, '岁']},
    SEX_ROW,
  ],
  results: (_, found) =>
    [1, 2, 3, 4].map(formula => ({
      label: `基础代谢(公式${formula})`,
      pieces: [{result: found?.[formula - 1] ?? ''}, 'kcal/day'],
    })),
};
