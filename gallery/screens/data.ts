import type {Picture} from '../picture';

const from = {from: 'INFO_LIST', subTitle: '', mode: ''} as const;

export const pictures: Picture[] = [
  {screen: 'MainTab', name: '信息', params: {screen: '信息'}},
  {screen: 'DataIO', name: '批量导入', params: {...from, description: '批量导入导出'}},
  {
    screen: 'DataIO',
    name: '批量导出',
    params: {...from, description: '批量导入导出'},
    act: page => page.getByRole('tab', {name: '批量导出'}).click(),
  },
];
