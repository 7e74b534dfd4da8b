/*
 * Shows the information tab and the screens reached from it, among them import and export, topics
 * and two that are opened with `isAdmin` set. Most need nothing but params.
 */
import type {Picture} from '../picture';

/**
 * Covers both cases of a topic: the first has no address, the others have one. `sortNo` runs 3, 2,
 * 1, which the `max` and `min` stored with the topics repeat.
 */
const topics = ['怎样开始跑步', '配速和心率', '什么时候换跑鞋'].map((title, index) => ({
  title,
  subTitle: '每周三次，每次半小时',
  url: index ? 'https://stridon.invalid/a.pdf' : '',
  sortNo: 3 - index,
}));

/**
 * Shared params; the description is added by each entry that has one.
 */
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
  {screen: 'ClearData', params: {...from, description: '压缩・合并・重构・清除数据'}},
  {screen: 'TopicTab', params: from, stored: {STRIDON_KEY_TOPIC_1_QA: {max: 3, min: 1, topics}}},
  {screen: 'Comment', params: {...from, description: '意见反馈'}},
  {screen: 'QR', params: {...from, description: 'StridonApp二维码'}},
  {screen: 'Thanks', params: {...from, description: '众筹 - 感谢有你🙇'}},
  {
    screen: 'TestStorage',
    params: {...from, description: '测试：Storage', key: 'STORAGE_KEY_CONFIG_SPEED_1'},
    settings: {isAdmin: true},
  },
  {screen: 'UploadBMOB', params: {...from, description: '上传测试'}, settings: {isAdmin: true}},
];
