import {showMessage} from '@/platform/message';
import {reCreateResultList} from '@/records/RunDataUtil';
import {raise} from '@/shell/events';

/** For a run that stands in the list and can't be read: the list made anew holds what is really there. */
export function offerRebuild() {
  showMessage('\r\n读取失败，请手工重构数据\r\n[信息] - [清除・压缩・重构・合并数据] - [重构数据]\r\n', [
    {text: '取消', style: 'cancel'},
    {
      text: '重构数据',
      onPress: async () => {
        if ((await reCreateResultList()) === 0) raise('REFRESH_RUN_RESULT_LIST', 'reCreateResultList');
      },
    },
  ]);
}
