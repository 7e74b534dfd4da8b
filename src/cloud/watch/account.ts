import {YJX_REDIRECT_URL} from '@/shell/Constants';
import {raise} from '@/shell/events';
import {GlobalState} from '@/shell/GlobalState';
import {loadLinkSettings, saveLinkAndIdentity} from '@/shell/linkSettings';
import {ZiRorEdedo as installed} from '@/shell/presets/linkSettings';
import type {Config} from '@/types/config';
import {cloud, hasCloud} from '..';
import {explain, hasFailed, none} from '../answer';
import {settingsOf} from '../identity';
import {systemName} from '../register';
import {explainWatch, PAGE_TITLE, YjxClient} from './YjxClient';

/*
 * The link to the watch account. The account carries the runner's identity from phone to phone: the cloud's record of an
 * installation names it, and whoever logs in takes the newest such record over.
 */

const UNSTORED = '手机存储读写失败，没有改变。';

/** What the platform hands over in the address of the page that it leads back to; null for any other page. */
export function readRedirect(title: string, address: string): {scope: string; code: string} | null {
  if (title !== PAGE_TITLE || !address.startsWith(`${YJX_REDIRECT_URL}?`)) return null;
  const query = new URL(address).searchParams;
  const code = query.get('code');
  return code ? {scope: query.get('scope') ?? '', code} : null;
}

/** Links the account that a code from the login stands for. Answers why that failed, or the empty text. */
export async function link(scope: string, code: string): Promise<string> {
  if (!(await loadLinkSettings())) return UNSTORED;
  const token = await YjxClient.getToken(scope, code);
  if (token.is !== 'found') return explainWatch(token);
  const user = await YjxClient.getUserInfo(token.value);
  if (user.is !== 'found') return explainWatch(user);
  const userInfo = user.value;

  const bound = hasCloud ? await cloud.devices.GetAuthByUserId(userInfo.user_id) : none;
  // Without knowing who the runner was, the next sign of life would bind the account to this installation.
  if (hasFailed(bound)) return explain(bound);
  const {deviceId_init: former, nickName, isMorvel} = GlobalState.config;
  const identity: Partial<Config> =
    bound.is === 'found'
      ? {deviceId_init: bound.value.id, ...settingsOf(bound.value)}
      : {nickName: nickName || userInfo.name};
  const account = {code, scope, token: token.value, userInfo, lastDate: '', firstID: ''};
  const saved = await saveLinkAndIdentity(account, {...identity, isMan: userInfo.sex === 'M'});
  if (saved !== 0) return UNSTORED;

  if (bound.is !== 'found') void cloud.devices.SetActiveDayByDeviceId(former);
  else {
    if (bound.value.id !== former) void cloud.devices.DeleteDeviceById(former);
    if (isMorvel !== GlobalState.config.isMorvel) raise('REFRESH_RUN_COURSE', 'ConnectYJX');
    raise('REFRESH_RUN_RESULT_LIST', 'ConnectYJX');
  }
  return '';
}

const NO_RIGHTS = {isAdmin: false, isStridon: false, isMorvel: false, objectId_shoe: ''};

/**
 * Ends the link. The old record stays in the cloud, without the token, for the next login; this installation gets a new
 * one. Answers why that failed, or the empty text.
 */
export async function unlink(): Promise<string> {
  const {deviceId_init, isMorvel} = GlobalState.config;
  const {user_id, name} = GlobalState.ZiRorEdedo.userInfo;
  let id = '';
  if (hasCloud) {
    // The record may not have heard of the account yet, by which the next login has to find it.
    const owner = {yjxUserId: String(user_id), yjxUserName: name, yjxToken: ''};
    const emptied = await cloud.devices.SetAuthrityByDeviceId(deviceId_init, owner);
    if (hasFailed(emptied)) return explain(emptied);
    const created = await cloud.devices.GetDeviceId(systemName, {
      ...GlobalState.config,
      ...NO_RIGHTS,
      deviceId_upload: '',
    });
    if (created.is !== 'found') return hasFailed(created) ? explain(created) : UNSTORED;
    id = created.value;
  }
  const account = {code: '', scope: '', token: '', userInfo: {...installed.userInfo}};
  const saved = await saveLinkAndIdentity(account, {...NO_RIGHTS, deviceId_init: id, deviceId_upload: id});
  if (saved !== 0) return UNSTORED;
  if (isMorvel) raise('REFRESH_RUN_COURSE', 'ConnectYJX');
  return '';
}
