import type {Picture} from '../picture';
import {keyOf, runs} from '../samples';

const straps = [
  {id: 'C0:11:22:33:44:55', name: 'Belt 7'},
  {id: 'C0:11:22:33:44:66', name: 'Watch'},
];

const worn = {key: keyOf(runs.intervals), keys: [keyOf(runs.intervals)], keyIdx: 0};

export const pictures: Picture[] = [
  {screen: 'BlueTooth', params: {description: '蓝牙心率设备'}},
  {
    screen: 'BlueTooth',
    name: '选择设备',
    params: {description: '蓝牙心率设备'},
    stored: {STORAGE_KEY_BLE_DEVICE_1_: straps},
    press: ['心率'],
  },
  {screen: 'SetBpmZone', params: {description: '心率区间'}},
  {screen: 'HeartRateHelp'},
  {screen: 'LoadDetail', name: '重读心率', params: worn, press: ['重读心率']},
];
