import type {Picture} from '../picture';

export const pictures: Picture[] = [{screen: 'MainTab', name: '信息', params: {screen: '信息'}}];
