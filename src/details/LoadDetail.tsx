import {StackActions} from '@react-navigation/native';
import {useEffect} from 'react';
import {showMessage} from '@/platform/message';
import {reCreateResultList} from '@/records/RunDataUtil';
import {readRun} from '@/records/runStore';
import {raise} from '@/shell/events';
import {GlobalState} from '@/shell/GlobalState';
import {changeSettings} from '@/shell/settings';
import type {ScreenProps} from '@/types/routes';
import {Loading} from '@/ui/Loading';
import {useHasScreen} from '@/ui/useHasScreen';
import {toDetailParams} from './detailParams';
import {screenOfKind} from './screenOfKind';

/** Reads a stored run and gives way to the details of its kind. */
export function LoadDetail({navigation, route}: ScreenProps<'LoadDetail'>) {
  const {from, key, ...place} = route.params;
  const hasScreen = useHasScreen();

  async function open() {
    const run = await readRun(key).catch(() => null);
    // Back was faster.
    if (!navigation.isFocused()) return;
    if (!run) {
      navigation.goBack();
      offerRebuild();
      return;
    }
    const isFromShoe = from === 'SHOE';
    const screen = `${screenOfKind[run.kbn]}${isFromShoe ? '_2' : ''}`;
    if (!hasScreen(screen)) {
      navigation.goBack();
      showMessage('这类跑步的明细还没有做好，暂时不能打开。');
      return;
    }
    changeSettings({fast_time_include_rest: false});
    const params = toDetailParams(run, {from: 'RESULT_LIST', isFromShoe, ...place}, GlobalState.config.zone);
    navigation.dispatch(StackActions.replace(screen, params));
  }
  useEffect(() => void open(), []);

  return <Loading canTilte={false} />;
}

function offerRebuild() {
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
