import type {HeartRateZone} from '@/types/heartRate';
import type {PaceZone} from '@/types/plan';
import {ZIZ_BLACK, ZIZ_BLUE, ZIZ_GREEN, ZIZ_PURPLE, ZIZ_RED, ZIZ_YELLOW} from '../Constants';

const COLORS = ['#F53C44', '#E9AD3C', '#42925A', '#449CFD', '#9E9E9E'];

/** Five zones from the highest down; the bounds in beats are worked out from the runner's own heart rates. */
const zones = (rows: [from: string, to: string, memo: string][]): HeartRateZone[] =>
  rows.map(([from_percent, to_percent, memo], index) => ({
    name: String(5 - index),
    from_percent,
    to_percent,
    from_bpm: '',
    to_bpm: '',
    color: COLORS[index],
    memo,
  }));

export const garmin935Zone = zones([
  ['96', '100', '间歇训练I'],
  ['89', '95', '无氧耐力A'],
  ['85', '88', '乳酸门槛T'],
  ['75', '84', '马拉松配速M'],
  ['  ', '74', '轻松E'],
]);

export const epsonZone = zones([
  ['92', '100', '力竭'],
  ['84', '91', '中强度/无氧'],
  ['71', '83', '基础/有氧'],
  ['61', '70', '热身'],
  ['  ', '60', '轻松活动'],
]);

export const garminFenix3Zone = zones([
  ['91', '100', '极限'],
  ['81', '90', '接近无氧'],
  ['71', '80', '高强度有氧'],
  ['61', '70', '低强度有氧'],
  ['  ', '60', '热身'],
]);

/** `min` and `max` are marathon targets as digits: 301 is 3:01. */
export const DEFAULT_PACE_ZONE: PaceZone[] = [
  {x: 'yellow', from: '2:00', to: '4:00', y: 0, color: ZIZ_YELLOW, fontColor: 'black', min: 200, max: 300},
  {x: 'black', from: '4:01', to: '4:20', y: 0, color: ZIZ_BLACK, fontColor: 'white', min: 301, max: 315},
  {x: 'purple', from: '4:21', to: '4:45', y: 0, color: ZIZ_PURPLE, fontColor: 'white', min: 316, max: 330},
  {x: 'blue', from: '4:46', to: '5:20', y: 0, color: ZIZ_BLUE, fontColor: 'white', min: 331, max: 400},
  {x: 'green', from: '5:21', to: '5:50', y: 0, color: ZIZ_GREEN, fontColor: 'white', min: 401, max: 430},
  {x: 'red', from: '5:51', to: '9:59', y: 0, color: ZIZ_RED, fontColor: 'white', min: 431, max: 700},
];
