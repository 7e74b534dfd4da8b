import {showMessage} from '@/platform/message';
import {tellAfterRun} from '@/shell/afterRun';
import {ADMIN_1_ID, ADMIN_2_ID} from '@/shell/Constants';
import {raise} from '@/shell/events';
import {GlobalState} from '@/shell/GlobalState';
import {saveSettings} from '@/shell/settings';
import type {Config} from '@/types/config';
import {type Cloud, cloud} from '.';
import {hasFailed} from './answer';
import {settingsOf} from './identity';
import {refreshIdentity, register} from './register';

/* What the screen "About" does with the runner's identity. */

/** What somebody with these rights is called. */
export const rightsText = ({isMorvel, isAdmin, isStridon}: Config) =>
  `${isMorvel ? '黑练' : ''}${isAdmin ? '管理员' : isStridon ? '配速员' : '用户'}`;

/** Reads the rights again, through the client of the screen that shows them; a new phone is registered. */
export async function refreshRights(client: Cloud) {
  const {deviceId_init, isMorvel} = GlobalState.config;
  if (!deviceId_init) {
    await register();
    return;
  }
  await refreshIdentity(client);
  if (GlobalState.config.isMorvel === isMorvel) return;
  raise('REFRESH_RUN_COURSE', 'About');
  if (!isMorvel) {
    const isLinked = GlobalState.ZiRorEdedo.token !== '';
    showMessage(
      `\n黑练权限已经开通\n\n欢迎一起黑练，周四间歇，周日耐力\n\n${
        isLinked ? '' : '请在[信息-联接郁金香运动]登录郁金香，以绑定权限'
      }`,
    );
  }
}

export async function modifyNickName(typed: string) {
  const nickName = typed.trim();
  if (!nickName) return showMessage('\r\n请输入昵称\r\n');
  if ((await saveSettings({nickName})) !== 0) return;
  const answer = await cloud.devices.SetNickName(GlobalState.config.deviceId_init, nickName);
  tellAfterRun(answer.is === 'found' ? '\r\n昵称已经修改\n' : '\r Network request failed\n');
}

const TRY_AGAIN = '\n请保持网络畅通，重新提交';

/**
 * Takes rights, names and backups of another phone over, which loses its rights. What was cut off half-way can be done
 * again. Answers whether it is done.
 */
export async function changePhone(typedId: string, typedName: string): Promise<boolean> {
  const tell = (text: string) => {
    tellAfterRun(text);
    return false;
  };
  const oldId = typedId.trim();
  const {deviceId_init: ownId, isMorvel} = GlobalState.config;
  if (!oldId || oldId === ownId) return tell('\n请输入旧手机的[我的ID]');
  const old = await cloud.devices.GetDeviceInfo(oldId);
  if (old.is === 'none') return tell('\n旧手机的[我的ID]错误');
  if (old.is !== 'found') return tell(`${TRY_AGAIN}.`);

  // The other phone's record has lost its rights when the first try got this far: they are in this phone's own.
  const isMoved = old.value.memo?.endsWith(` --> ${ownId}`);
  const source = isMoved ? await cloud.devices.GetDeviceInfo(ownId) : old;
  if (source.is !== 'found') return tell(`${TRY_AGAIN}..`);
  const record = {
    ...source.value,
    uploadId: source.value.uploadId || oldId,
    nickName: typedName.trim() || source.value.nickName,
  };
  if (!isMoved) {
    const taken = await cloud.devices.SetAuthrityByDeviceId(ownId, record);
    if (taken.is !== 'found') return tell(`${TRY_AGAIN}..`);
    const memo = `${record.nickName ?? ''} --> ${ownId}`;
    const stripped = {...record, memo, isAdmin: false, isStridon: false, isMorvel: false};
    const left = await cloud.devices.SetAuthrityByDeviceId(oldId, stripped);
    if (left.is !== 'found') return tell(`${TRY_AGAIN}(2)`);
  }

  if ((await saveSettings(settingsOf(record))) !== 0) return false;
  const hasNewGroup = record.isMorvel === true && !isMorvel;
  if (record.isMorvel !== isMorvel) raise('REFRESH_RUN_COURSE', 'About');
  tellAfterRun(hasNewGroup ? '\n黑练权限已经开通\n\n请享受[VIP - 黑练计划]' : '\n新手机权限已经开通\n\n');
  return true;
}

/** Only the administrators' own installations may take another id. */
export const canResetId = ({isAdmin, deviceId_init}: Config) =>
  isAdmin && deviceId_init !== '' && [ADMIN_1_ID, ADMIN_2_ID].includes(deviceId_init);

export async function resetId(typedId: string): Promise<boolean> {
  const id = typedId.trim();
  if (!canResetId(GlobalState.config)) return false;
  const record = await cloud.devices.GetDeviceInfo(id);
  if (record.is === 'found') return (await saveSettings({deviceId_init: id})) === 0;
  tellAfterRun(hasFailed(record) ? `${TRY_AGAIN}.` : '\n[我的ID]错误');
  return false;
}
