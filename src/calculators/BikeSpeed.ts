import type {Calculator} from '@/tools/page/calculator';
import {fixed, whole} from '@/tools/page/figures';
import {TYRES} from './tyres';

type Found = {circumference: string; gearRatio: string; speed: string};

const teeth = (from: number, to: number) => Array.from({length: to - from + 1}, (_, at) => String(from + at));
const [FIRST_TYRE] = Object.keys(TYRES);

/** How fast a bicycle goes in a gear. */
export const BikeSpeed: Calculator<Found> = {
  start: {tire: FIRST_TYRE, cadence: '90', chainring: '22', sprocket: '10'},
  keys: () => ({tire: 'tire', cadence: 'cadence', chainring: 'chainring', sprocket: 'sprocket'}),
  calculate({tire, cadence, chainring, sprocket}, before) {
    const circumference = TYRES[tire] ?? 0;
    const ratio = whole(chainring) / whole(sprocket);
    const found = {circumference: String(circumference || ''), gearRatio: fixed(ratio, 2)};
    if (!cadence) return {found: {...found, speed: before?.speed ?? ''}, isStopped: true};
    return {found: {...found, speed: fixed((ratio * whole(cadence) * 60 * circumference) / 1_000_000, 2)}};
  },
  rows: (_, found) => [
    {label: '轮胎', pieces: [{list: 'tire', options: Object.keys(TYRES)}]},
    {label: '周长', pieces: [{result: found?.circumference ?? ''}, 'mm']},
    {label: '踏频', pieces: [{field: 'cadence', digits: 3, isQuiet: true}, '次/分']},
    {label: '牙盘', pieces: [{list: 'chainring', options: teeth(22, 56)}]},
    {label: '飞轮', pieces: [{list: 'sprocket', options: teeth(10, 51)}]},
    {label: '齿比', pieces: [{result: found?.gearRatio ?? ''}]},
    {label: '速度', pieces: [{result: found?.speed ?? ''}, 'kmh']},
  ],
  notes: () => [
    '选择轮胎的型号，输入踏频，齿轮，飞轮，来计算速度。 轮胎数据来自网络。如果您有新的轮胎数据，也请联系作者，谢谢。',
  ],
};
