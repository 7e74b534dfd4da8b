import type {Picture} from '../picture';

export const pictures: Picture[] = [
  {screen: 'MainTab', name: '数据', params: {screen: '数据'}},
  {screen: 'MainTab', name: '检索', params: {screen: '数据'}, press: ['展开']},
  {screen: 'MainTab', name: '没有数据', params: {screen: '数据'}, isNew: true},
  {screen: 'RunResultList'},
  {screen: 'HandmadeAdd'},
];
