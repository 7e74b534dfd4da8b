import {useIsFocused, useNavigation} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';
import {onBackKey} from '@/platform/backKey';
import {showMessage} from '@/platform/message';

/** Leaves an editor, after a question when work would be lost; the back key of Android does the same. */
export function useCarefulLeave(isWorkLost: boolean, {question, yes}: {question: string; yes: string}) {
  const navigation = useNavigation();
  const isInFront = useIsFocused();
  const leave = () => {
    if (!isWorkLost) return navigation.goBack();
    showMessage(question, [
      {text: 'No，继续编辑', style: 'cancel'},
      {text: yes, onPress: () => navigation.goBack()},
    ]);
  };
  const leaveByKey = useEffectEvent(leave);
  useEffect(() => {
    if (!isInFront) return;
    return onBackKey(() => {
      leaveByKey();
      return true;
    });
  }, [isInFront]);
  return leave;
}
