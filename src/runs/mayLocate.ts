import {showMessage} from '@/platform/message';
import {askForPreciseLocation, askPermission} from '@/platform/permissions';
import {isIOS} from '@/platform/system';

const WHY_PRECISE = `大致位置的误差可达几公里，记录不了路线、距离和配速。\n\n跑步时请允许“${isIOS ? '精确' : '确切'}位置”。`;

const wantsPrecise = () =>
  new Promise<boolean>(answer =>
    showMessage(WHY_PRECISE, [
      {text: '取消', onPress: () => answer(false)},
      {text: '去允许', onPress: () => answer(true)},
    ]),
  );

/** Asks the runner and tells what a refusal means. A run without GPS needs no precise location. */
export async function mayLocate(gpsMode: boolean): Promise<boolean> {
  let answer = await askPermission('location');
  if (answer === 'approximate') {
    if (!gpsMode) return true;
    if (!(await wantsPrecise())) return false;
    answer = await askForPreciseLocation();
  }
  if (answer !== 'granted') showMessage('定位权限被禁止');
  return answer === 'granted';
}
