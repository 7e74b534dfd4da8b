import {AMAP_WEB_KEY, BMOB_DOMAIN, MY_DOMAIN, SERVER_BMOB_AT_START} from './Constants';

const KEPT = [
  '跑步记录、路线、心率和设置都保存在这台设备上，不需要账号。删除应用时，它们也一起删除。',
  '打开跑步页面时开始定位，用来记录路线、距离和配速；锁屏后继续，跑步结束就停止。',
];

/** Whatever leaves the device by itself has to be named here. */
const SENT = [
  AMAP_WEB_KEY && '保存或导入没有名字的跑步时，它的起点会发给高德地图，换回那里的地名。',
  (SERVER_BMOB_AT_START ? BMOB_DOMAIN : MY_DOMAIN) &&
    '打开应用或使用云端功能时，Stridon 的服务器会得到这台设备的编号、系统名称和使用日期。跑步数据只在你上传、备份或分享时发出。',
].filter(Boolean);

/** What the app keeps, and what it sends, where and when. It stands in for the policy of builds that have none. */
export const PRIVACY = [
  ...KEPT,
  ...(SENT.length > 0 ? SENT : ['应用不会自己向任何服务器发送数据。']),
  '分享和导出的内容只发到你选择的地方。',
].join('\n\n');
