import type {LinkSettings} from '@/types/config';
import {ZiRorEdedo as installed} from '../presets/linkSettings';
import {figure, flag, isRecord, type Kind, key, list, number, or, record, text} from '../shapes';

const user = record<LinkSettings['userInfo']>({
  height: or(text, ''),
  phone: or(text, ''),
  birthday: or(text, ''),
  user_id: or(text, ''),
  avatar: or(text, ''),
  name: or(text, ''),
  sex: or(text, ''),
  email: or(text, ''),
  weight: or(text, ''),
  location: or(text, ''),
});

/** What opens the account is taken as it is or not at all. */
const secret: Kind<string> = value => (typeof value === 'string' ? value : '');

type Account = 'firstID' | 'lastDate' | 'code' | 'token' | 'userInfo';

/**
 * The link as it is stored. Without its account it is that of a new installation. What the record says nothing of in the
 * rules for laps stays open: they have fallbacks of their own where they are applied, or laps would be cut in other places.
 */
export const linkSettings = record<Pick<LinkSettings, Account> & Partial<LinkSettings>>({
  firstID: or(text, installed.firstID),
  lastDate: or(text, installed.lastDate),
  deletedIds: list(key),
  code: secret,
  scope: text,
  token: secret,
  userInfo: value => user(isRecord(value) ? value : {}) ?? {...installed.userInfo},
  isLapStridon: flag,
  isLapInterval: flag,
  lapInterval: number,
  isLapSlowSpeed: flag,
  lapSlowPace: text,
  lapSlowSpeed: figure,
  lapSlowCount: number,
  isLapDistance: flag,
  lapDistance: figure,
  isLapOrignal: flag,
  isAutoDownload: flag,
  isMergeSameDay: flag,
  isFartletSec: flag,
  fartletWarmUpSec: text,
  fartletLoopSec: text,
  fartletCoolDownSec: text,
  isFartletDis: flag,
  fartletWarmUpDis: text,
  fartletLoopDis: text,
  fartletCoolDownDis: text,
}) as Kind<LinkSettings | undefined>;
