import {useIsFocused} from '@react-navigation/native';
import {useEffect} from 'react';
import {onBackKey} from '@/platform/backKey';
import {showMessage} from '@/platform/message';

/** Keeps the back key from leaving a run under way. */
export function useBackKeyInRun(isUnderWay: boolean) {
  const isInFront = useIsFocused();
  useEffect(() => {
    if (!isUnderWay || !isInFront) return;
    return onBackKey(() => {
      showMessage('\r\n为了避免误操作，跑步中禁止返回键退出');
      return true;
    });
  }, [isUnderWay, isInFront]);
}
