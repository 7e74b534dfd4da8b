import type {Shoe} from '@/types/run';
import type {Picture} from '../picture';

const shoe = (id: number, name: string, kilometres: number, more: Partial<Shoe> = {}): Shoe => ({
  id,
  name,
  outKM: 600,
  meter: kilometres * 1000,
  second: kilometres * 310,
  count: Math.ceil(kilometres / 12),
  minDate: '2026-01-03',
  maxDate: '2026-07-20',
  maxDis: 21_098,
  maxSec: 6300,
  lastUse: 1_000_000 - id,
  ...more,
});

const shoes = [
  shoe(1, '日常训练 - 缓震厚底款 42.5码', 345.678, {memo: '雨天抓地一般，鞋带容易松。'}),
  shoe(2, '比赛用碳板', 98.2, {outKM: 300, maxDis: ''}),
  shoe(3, '新鞋', 0, {count: 0, minDate: '', maxDate: ''}),
  shoe(4, '旧训练鞋', 812, {out: true}),
];
const stored = {STORAGE_KEY_MY_SHOE_LIST_1_: shoes};

export const pictures: Picture[] = [
  {screen: 'Shoe_List', params: {description: '我的跑鞋'}, stored},
  {screen: 'Shoe_List', name: '排序', params: {description: '我的跑鞋'}, stored, press: ['排序']},
  {
    screen: 'Shoe_List',
    name: '空',
    params: {description: '我的跑鞋'},
    stored: {STORAGE_KEY_MY_SHOE_LIST_1_: []},
  },
  {screen: 'Shoe_Add'},
  {screen: 'Shoe_Detail', params: {data: shoes[0]}, stored},
  {screen: 'Shoe_Detail', name: '编辑', params: {data: shoes[1], canEdit: true}, stored, press: ['编辑']},
];
