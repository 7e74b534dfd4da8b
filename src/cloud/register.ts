import {isIOS} from '@/platform/system';
import {SERVER_BMOB_AT_START} from '@/shell/Constants';
import {GlobalState} from '@/shell/GlobalState';
import {areSettingsKnown, GetConfigJson} from '@/shell/LocalStore';
import {changeSettings, saveSettings} from '@/shell/settings';
import {type Cloud, cloud} from '.';
import {settingsOf} from './identity';

export const systemName = isIOS ? 'ios' : 'android';

let registering: Promise<boolean> | undefined;

/**
 * Gives the installation an id in the cloud, unless it has one. Whoever asks meanwhile gets the same answer: whether there
 * is an id now.
 */
export function register(): Promise<boolean> {
  registering ??= getId().finally(() => {
    registering = undefined;
  });
  return registering;
}

async function getId(): Promise<boolean> {
  if (GlobalState.config.deviceId_init) return true;
  if (!areSettingsKnown()) return false;
  // In the browser another tab may have registered.
  const {deviceId_init = '', deviceId_upload = ''} = await GetConfigJson();
  if (!deviceId_init) return createId();
  changeSettings({deviceId_init, deviceId_upload});
  return true;
}

/** An id that can't be kept would be lost, and another one made at every start: the settings must be storable. */
async function createId(): Promise<boolean> {
  if ((await saveSettings()) !== 0) return false;
  const answer = await cloud.devices.GetDeviceId(systemName);
  if (answer.is !== 'found') return false;
  return (await saveSettings({deviceId_init: answer.value, deviceId_upload: answer.value})) === 0;
}

const OWN_SERVER_ID = 11;

/** Brings rights and ids up to date with the cloud, or registers. What can't be asked now is asked at the next start. */
export async function identify(): Promise<void> {
  const {deviceId_init} = GlobalState.config;
  if (!deviceId_init) {
    await register();
    return;
  }
  if (SERVER_BMOB_AT_START && deviceId_init.length === OWN_SERVER_ID) {
    // The Bmob cloud doesn't know this id, but perhaps the runner's watch account.
    const known = await cloud.devices.GetAuthByUserId(String(GlobalState.ZiRorEdedo.userInfo.user_id));
    if (known.is === 'found') await saveSettings({deviceId_init: known.value.id, ...settingsOf(known.value)});
    if (known.is === 'none') await createId();
    return;
  }
  await refreshIdentity(cloud);
}

const identityNow = () => {
  const {deviceId_init, deviceId_upload, nickName, isAdmin, isStridon, isMorvel, objectId_shoe} =
    GlobalState.config;
  return JSON.stringify([
    deviceId_init,
    deviceId_upload,
    nickName,
    isAdmin,
    isStridon,
    isMorvel,
    objectId_shoe,
  ]);
};

/** Takes over what the cloud knows of this installation, unless something of it was changed here meanwhile. */
export async function refreshIdentity({devices}: Cloud): Promise<void> {
  const asked = identityNow();
  const record = await devices.GetDeviceInfo(GlobalState.config.deviceId_init);
  if (record.is !== 'found' || identityNow() !== asked) return;
  // The record may not have heard of a first backup of the shoes; the next sign of life tells it.
  const objectId_shoe = record.value.shoe || GlobalState.config.objectId_shoe;
  await saveSettings({...settingsOf(record.value), objectId_shoe});
}
