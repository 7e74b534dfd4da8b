import {showMessage} from '@/platform/message';
import {
  askForPreciseLocation,
  askPermission,
  openRights,
  type PermissionAnswer,
  watchLocationRight,
} from '@/platform/permissions';
import {isIOS} from '@/platform/system';

const WHY_PRECISE = `大致位置的误差可达几公里，记录不了路线、距离和配速。\n\n跑步时请允许“${isIOS ? '精确' : '确切'}位置”。`;

const wantsPrecise = () =>
  new Promise<boolean>(answer =>
    showMessage(WHY_PRECISE, [
      {text: '取消', onPress: () => answer(false)},
      {text: '去允许', onPress: () => answer(true)},
    ]),
  );

/** A run without GPS needs no precise location. */
const suffices = (answer: PermissionAnswer, gpsMode: boolean) =>
  answer === 'granted' || (answer === 'approximate' && !gpsMode);

function tellRefusal(answer: PermissionAnswer) {
  if (answer !== 'blocked') showMessage('定位权限被禁止');
  else if (!openRights) showMessage('定位权限被禁止\n\n请在浏览器的网站设置里允许定位。');
  else {
    showMessage('定位权限被禁止\n\n请在系统设置里允许定位。', [
      {text: '取消', style: 'cancel'},
      {text: '去设置', onPress: openRights},
    ]);
  }
}

/** Asks the runner and tells what a refusal means. Where it means little (`isSilent`), the system's own question is enough. */
export async function mayLocate(gpsMode: boolean, isSilent = false): Promise<boolean> {
  let answer = await askPermission('location');
  if (answer === 'approximate' && gpsMode && !isSilent) {
    if (!(await wantsPrecise())) return false;
    answer = await askForPreciseLocation();
  }
  if (suffices(answer, gpsMode)) return true;
  if (!isSilent) tellRefusal(answer);
  return false;
}

/** After a refusal: calls `then` once the runner has allowed it in the system's settings. */
export function onceAllowed(gpsMode: boolean, then: () => void): () => void {
  const stop = watchLocationRight(answer => {
    if (!suffices(answer, gpsMode)) return;
    stop();
    then();
  });
  return stop;
}
