import type {Picture} from '../picture';

const params = {description: '一般设置', from: 'INFO_LIST'} as const;

export const pictures: Picture[] = [
  {screen: 'SettingPage', params},
  {screen: 'SettingPage', name: '管理员', params: {...params, running: true}, settings: {isAdmin: true}},
  {screen: 'GotoSettingPage'},
  {screen: 'SetPaceZone', params: {description: '饼图的配速区间'}},
  {screen: 'SetMetronome', settings: {metronome: true, metronomeType: 2}},
];
