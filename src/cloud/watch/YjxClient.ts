import type {YjxFeed, YjxFeedDetail} from '@/records/activity/feed';
import {fits, type Shape} from '@/records/formats/shapes';
import {YJX_CLIENT_ID, YJX_CLIENT_SECRET, YJX_DOMAIN, YJX_REDIRECT_URL} from '@/shell/Constants';
import type {LinkSettings} from '@/types/config';
import {type Answer, check, explain, map} from '../answer';
import {sender} from '../request';
import {isLine} from '../shapes';

/* The open platform that watches send their activities to. */

/** Where the runner logs in and lets the app read. */
export const URL_ZIROREDEDO = `${YJX_DOMAIN}/oauth2/authorize?${new URLSearchParams({
  scope: 'read_stream',
  redirect_uri: YJX_REDIRECT_URL,
  response_type: 'code',
  client_id: YJX_CLIENT_ID,
})}`;
/** The title of the page that the platform leads back to. */
export const PAGE_TITLE = 'Stridon APP';

/** An activity in the platform's list. */
export type WatchFeed = YjxFeed & {
  activity_id: number | string;
  activity_type: string;
  /** "YYYY-MM-DD HH:mm:ss" on the runner's clock. */
  start_date_local: string;
  /** Names the map that the platform drew, if the activity had one. */
  static_map?: string;
};

export type WatchUser = LinkSettings['userInfo'];

/** What the platform answers, or its reason in words for the user. Some codes say that the token has run out. */
export type WatchAnswer<Value> = Answer<Value> | {is: 'rejected'; code: number; msg: string};

const send = sender();

const get = (path: string, query: Record<string, string>, token = '') =>
  send(`${YJX_DOMAIN}${path}?${new URLSearchParams(query)}`, {
    headers: token ? {Authorization: `Bearer ${token}`} : {},
  });

type Envelope = {code: number; msg: unknown};
const isEnvelope = (value: unknown): value is Envelope =>
  fits(value, {}) && Number.isFinite(Reflect.get(Object(value), 'code'));

function open<Value>(
  answer: Answer<unknown>,
  isValue: (value: unknown) => value is Value,
): WatchAnswer<Value> {
  const envelope = check(answer, isEnvelope);
  if (envelope.is !== 'found') return envelope;
  const {code, msg} = envelope.value;
  if (code !== 0) return {is: 'rejected', code, msg: isLine(msg) ? msg : `Code:${code}`};
  return check({is: 'found', value: msg}, isValue);
}

const isPlain = (value: unknown) => isLine(value) || Number.isFinite(value);
const isToken = (value: unknown): value is {access_token: string} => {
  const token: unknown = Reflect.get(Object(value), 'access_token');
  return isLine(token) && token !== '';
};

const USER = [
  'height',
  'phone',
  'birthday',
  'user_id',
  'avatar',
  'name',
  'sex',
  'email',
  'weight',
  'location',
];
const isUser = (value: unknown): value is Partial<WatchUser> =>
  fits(value, Object.fromEntries(USER.map(field => [field, isPlain]))) &&
  !!Reflect.get(Object(value), 'user_id');

const FEED: Shape = {
  activity_id: isPlain,
  activity_type: isLine,
  moving_time: isPlain,
  activity_distance: isPlain,
  start_date_local: isLine,
  desc: isLine,
  device: isLine,
  static_map: isLine,
};
const isFeed = (value: unknown): value is WatchFeed =>
  fits(value, FEED) &&
  /^\d{4}-\d\d-\d\d /.test(String(Reflect.get(Object(value), 'start_date_local'))) &&
  isPlain(Reflect.get(Object(value), 'activity_id'));

const isDegree = (value: unknown) => value === null || Number.isFinite(value);
const isPoint = (value: unknown) =>
  Array.isArray(value) &&
  isDegree(value[0]) &&
  isDegree(value[1]) &&
  value.every(part => part === null || isPlain(part));
const isDetail = (value: unknown): value is YjxFeedDetail =>
  fits(value, {
    total_distance: isPlain,
    map_data_list: [isPoint],
    split_info: [{KM: isPlain, PACE: isPlain}],
    location: value => typeof value !== 'string' || isLine(value),
    sta: isPlain,
    vo: isPlain,
    tte: isPlain,
    max_cadence: isPlain,
  });

const isList = (value: unknown): value is unknown[] => Array.isArray(value);

export const YjxClient = {
  async getToken(scope: string, code: string): Promise<Answer<string>> {
    const answer = await get('/oauth2/token', {
      code,
      redirect_uri: YJX_REDIRECT_URL,
      client_id: YJX_CLIENT_ID,
      scope,
      client_secret: YJX_CLIENT_SECRET,
      grant_type: 'authorization_code',
    });
    return map(check(answer, isToken), ({access_token}) => access_token);
  },

  async getUserInfo(token: string): Promise<WatchAnswer<WatchUser>> {
    const user = open(await get('/api/v1/user', {}, token), isUser);
    if (user.is !== 'found') return user;
    const text = (field: keyof WatchUser) => String(user.value[field] ?? '');
    return {
      is: 'found',
      value: {
        height: text('height'),
        phone: text('phone'),
        birthday: text('birthday'),
        user_id: text('user_id'),
        avatar: text('avatar'),
        name: text('name'),
        sex: text('sex'),
        email: text('email'),
        weight: text('weight'),
        location: text('location'),
      },
    };
  },

  /** The activities from one day until before another, newest first. */
  async getFeeds4likes(token: string, start: string, end: string): Promise<WatchAnswer<WatchFeed[]>> {
    const query = {start_time: start, end_time: end};
    const feeds = open(await get('/api/v1/feeds4likes', query, token), isList);
    return feeds.is === 'found' ? {is: 'found', value: feeds.value.filter(isFeed)} : feeds;
  },

  async getFeedDetail(token: string, activityId: number | string): Promise<Answer<YjxFeedDetail>> {
    return check(await get('/api/v1/feeddetail', {activity_id: String(activityId)}, token), isDetail);
  },
};

/** Why the platform gave nothing, in words for the user. */
export function explainWatch(answer: Exclude<WatchAnswer<unknown>, {is: 'found'}>): string {
  if (answer.is === 'rejected') return answer.msg;
  return answer.is === 'none' ? '没有数据' : explain(answer);
}
