/*
 * Shows cloud backup and the link to a watch account. An entry counts as linked only if it stores
 * `linked`, so `ConnectYJX` can appear both ways.
 */
import {ZiRorEdedo} from '@/shell/presets/linkSettings';
import type {Picture} from '../picture';

/**
 * `userInfo` is spread by itself, or its other preset fields would be lost.
 */
const linked = {
  STRIDON_KEY_ZIROREDEDO_1_: {
    ...ZiRorEdedo,
    token: 'token',
    isAutoDownload: false,
    userInfo: {...ZiRorEdedo.userInfo, user_id: '77', name: '手表小王'},
  },
};
const list = {screen: 'MainTab', params: {screen: '数据'}} as const;
const description = '联接郁金香运动，同步手表数据';

export const pictures: Picture[] = [
  {...list, name: '云端备份', press: ['云端备份']},
  {...list, name: '郁金香数据下载', stored: linked, press: ['郁金香数据下载']},
  {screen: 'ConnectYJX', params: {description}},
  {screen: 'ConnectYJX', name: '已联接', params: {description}, stored: linked},
  {
    screen: 'About',
    settings: {deviceId_init: '0123456789', deviceId_upload: '9876543210', nickName: '小王', isMorvel: true},
    press: ['ID说明'],
  },
];
