import type {StoredRunDetail} from '@/types/run';
import type {Picture} from '../picture';
import {keyOf, runs} from '../samples';

const open = (run: StoredRunDetail) => ({key: keyOf(run), keys: Object.values(runs).map(keyOf), keyIdx: 1});

export const pictures: Picture[] = [
  {screen: 'LoadDetail', name: '间歇', params: open(runs.intervals)},
  {screen: 'LoadDetail', name: '间歇 编辑', params: open(runs.intervals), press: ['编辑']},
  {screen: 'LoadDetail', name: '间歇 小计', params: open(runs.intervals), press: ['小计']},
  {screen: 'LoadDetail', name: '配速组', params: open(runs.group)},
  {screen: 'LoadDetail', name: '自由跑', params: open(runs.easy)},
  {screen: 'LoadDetail', name: '自由跑 编辑', params: open(runs.easy), press: ['编辑']},
  {screen: 'LoadDetail', name: '马拉松', params: open(runs.marathon)},
  {screen: 'LoadDetail', name: '马拉松 VDOT', params: open(runs.marathon), press: ['小计', 'VDOT']},
  {screen: 'LoadDetail', name: '跑步机', params: open(runs.treadmill)},
];
