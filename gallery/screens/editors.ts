import type {Picture} from '../picture';
import {workout} from '../samples';

export const pictures: Picture[] = [
  {screen: 'Interval_Edit', params: workout},
  {screen: 'Interval_Edit', name: '大字', params: workout, settings: {base_font_size: 15}, press: ['repeat']},
  {screen: 'Interval_Edit', name: '细分', params: workout, press: ['细分计划']},
  {screen: 'Interval_Edit', name: '保存', params: workout, press: ['save']},
];
