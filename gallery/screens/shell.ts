import type {Picture} from '../picture';

export const pictures: Picture[] = [
  {screen: 'MainTab', name: '隐私政策', isNew: true, settings: {firtTimeOpen: true}},
  {screen: 'OpenUrl', params: {url: 'about:blank', description: '使用说明'}},
];
