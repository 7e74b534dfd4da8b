import type {Picture} from '../picture';

export const pictures: Picture[] = [
  {screen: 'OpenUrl', params: {url: 'about:blank', description: '使用说明'}},
];
