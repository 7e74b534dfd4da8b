import type {Picture} from '../picture';

export const pictures: Picture[] = [
  {
    screen: 'MainTab',
    name: '工具',
    params: {screen: '工具', params: {processJson: {kbn: 'null', state: null, props: null}}},
  },
];
