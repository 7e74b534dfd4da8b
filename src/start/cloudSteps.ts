import {cloud, hasCloud} from '@/cloud';
import {hasWatchPlatform} from '@/cloud/addresses';
import type {AppRecord} from '@/cloud/clients/app';
import {identify, systemName} from '@/cloud/register';
import {importNewest} from '@/cloud/watch/importActivities';
import {YjxClient} from '@/cloud/watch/YjxClient';
import {openUrl} from '@/platform/openUrl';
import {isIOS} from '@/platform/system';
import {tellAfterRun} from '@/shell/afterRun';
import {DOWNLOAD_2_URL} from '@/shell/Constants';
import {GlobalState} from '@/shell/GlobalState';
import {loadLinkSettings, saveLinkSettings} from '@/shell/linkSettings';

/**
 * What the app asks of the cloud at each start, once the runner has agreed to it. Nothing waits for the answers, and
 * without them the app goes on with what it knows.
 */
export async function askCloud(): Promise<void> {
  const isLinkKnown = await loadLinkSettings();
  if (hasCloud) {
    void checkVersion();
    await identify();
  }
  // An unread link looks like none, and telling the cloud so would cut the account off.
  if (!isLinkKnown) return;
  const {token, isAutoDownload, userInfo} = GlobalState.ZiRorEdedo;
  if (token && !userInfo.user_id) await completeUser(token);
  if (hasCloud) void cloud.devices.SetActiveDayByDeviceId(GlobalState.config.deviceId_init);
  if (hasWatchPlatform && token && isAutoDownload !== false) await importNewest();
}

async function completeUser(token: string) {
  const user = await YjxClient.getUserInfo(token);
  if (user.is === 'found') await saveLinkSettings({userInfo: user.value});
}

async function checkVersion() {
  const answer = await cloud.app.GetVersion(systemName);
  if (answer.is !== 'found') return;
  const {VersionNo, download, updateStr, ...values} = answer.value;
  // What the record lacks is unset here too.
  Object.assign(GlobalState, values);
  if (offersUpdate(answer.value, GlobalState.VersionNo, isIOS)) {
    tellAfterRun(`\r\n有新版本，建议更新\n\n${updateStr}`, [
      {text: '取消', style: 'cancel'},
      {text: isIOS ? '确定' : '官网下载', onPress: () => openUrl(download)},
      ...(!isIOS && DOWNLOAD_2_URL ? [{text: '百度网盘', onPress: () => openUrl(DOWNLOAD_2_URL)}] : []),
    ]);
  }
}

/** Versions compare as texts: "6.10" comes before "6.9". */
export function offersUpdate(
  {VersionNo, download, canCheckVersion}: AppRecord,
  running: string,
  isPhoneOfApple: boolean,
): boolean {
  return (!isPhoneOfApple || !!canCheckVersion) && download !== '' && VersionNo > running;
}
