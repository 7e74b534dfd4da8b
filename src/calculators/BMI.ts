import type {Calculator} from '@/tools/page/calculator';
import {decimal, figure} from '@/tools/page/figures';

type Range = readonly [from: string, to: string];
const NONE: Range = ['', ''];
const LEVELS: [name: string, who: Range, asian: Range, chinese: Range, risk: string][] = [
  ['偏瘦', ['', '18.4'], ['', '18.4'], ['', '18.4'], '低\n但其它疾病危险增加'],
  ['正常', ['18.5', '24.9'], ['18.5', '22.9'], ['18.5', '23.9'], '平均水平'],
  ['偏胖', ['25.0', '29.9'], ['23.0', '24.9'], ['24.0', '27.9'], '增加'],
  ['肥胖', ['30.0', '34.9'], ['25.0', '29.9'], ['28.0', ''], '中度增加'],
  ['重度肥胖', ['35.0', '39.9'], ['30.0', ''], NONE, '严重增加'],
  ['极重度肥胖', ['40.0', ''], NONE, NONE, '非常严重增加'],
];

const rangeCell = ([from, to]: Range, index: number) => ({
  text: `${from}-${to}`,
  isMarked: Number(from) <= index && index <= Number(to || 100),
});

/** The body mass index, and what three standards call it. */
export const BMI: Calculator<string> = {
  keys: () => ({weight: 'weight', height: 'height'}),
  calculate(texts) {
    const [weight, height] = [decimal(texts.weight), decimal(texts.height) / 100];
    return weight > 0 && height > 0 ? {found: figure(weight / height ** 2, 1)} : undefined;
  },
  rows: () => [
    {label: '体重', pieces: [{field: 'weight', digits: 5, takes: 'decimals'}, 'kg']},
    {label: '身高', pieces: [{field: 'height', digits: 5, takes: 'decimals'}, 'cm']},
  ],
  results: (_, found) => [{label: 'BMI', pieces: [{result: found ?? ''}]}],
  tables: (_, found) => [
    {
      head: ['', 'WHO标准', '亚洲标准', '中国标准', '相关疾病危险'],
      rows: LEVELS.map(([name, who, asian, chinese, risk]) => [
        name,
        ...[who, asian, chinese].map(range => rangeCell(range, Number(found ?? 0))),
        risk,
      ]),
    },
  ],
  notes: () => ['体质指数(Body Mass Index)=体重÷身高^2\n最理想的BMI是22'],
};
