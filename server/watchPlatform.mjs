/*
 * The platform that watches send their activities to: a login page that lets everybody in, and the activities of the
 * collection "activity". What the platform would have measured is made up from a few figures of each.
 */

/** A lap of the track on which all activities are run: its middle, its radius in metres. */
const TRACK = {latitude: 31.19, longitude: 121.44, radius: 160};
const METRES_PER_DEGREE = 111_320;
const SECONDS_BETWEEN_POINTS = 2;

const refused = {body: {code: 4005, msg: 'access_token已失效'}};

/** Times have no zone: they are those on the runner's own clock. */
const clock = (start, seconds) =>
  new Date(Date.parse(`${start.replace(' ', 'T')}Z`) + seconds * 1000)
    .toISOString()
    .slice(0, 19)
    .replace('T', ' ');

const secondsOf = ({km, pace}) => Math.round(km * pace);

function pointsOf({start, km, pace, isIndoor}) {
  const seconds = secondsOf({km, pace});
  const times = Array.from({length: Math.floor(seconds / SECONDS_BETWEEN_POINTS) + 1}, (_, index) =>
    Math.min(seconds, index * SECONDS_BETWEEN_POINTS),
  );
  return times.map(time => {
    const metres = (time * 1000) / pace;
    const angle = metres / TRACK.radius;
    const [north, east] = [Math.sin(angle), Math.cos(angle)].map(part => part * TRACK.radius);
    const place = [
      TRACK.latitude + north / METRES_PER_DEGREE,
      TRACK.longitude + east / METRES_PER_DEGREE / Math.cos((TRACK.latitude * Math.PI) / 180),
    ];
    const bpm = Math.round(135 + 15 * Math.sin(time / 200));
    return [...(isIndoor ? [0, 0] : place), 4, 1, Math.round(metres), bpm, clock(start, time), 88];
  });
}

const feedOf = activity => ({
  activity_id: activity.id,
  activity_type: activity.type ?? 'run',
  start_date_local: activity.start,
  moving_time: secondsOf(activity),
  activity_distance: activity.km,
  desc: activity.name,
  device: 'garmin',
  static_map: activity.isIndoor ? 'treadmill.png' : `map_${activity.id}.png`,
});

const detailOf = activity => ({
  activity_id: activity.id,
  total_distance: activity.km,
  map_data_list: pointsOf(activity),
  split_info: Array.from({length: Math.ceil(activity.km)}, (_, index) => ({
    KM: Math.min(activity.km, index + 1),
    PACE: activity.pace,
  })),
  location: activity.isIndoor ? ',,' : '中国,上海市徐汇区',
  sta: 240,
  vo: 8.1,
  tte: 3.2,
  max_cadence: 92,
});

const escapeSigns = text => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`);

/** A link back to the app, as the runner would get it after logging in. One that isn't a page could run as code of the app. */
function loginPage(query) {
  const back = new URL(query.get('redirect_uri') ?? '/');
  if (!/^https?:$/.test(back.protocol)) return undefined;
  back.searchParams.set('scope', query.get('scope') ?? '');
  back.searchParams.set('code', 'stand-in');
  return `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>郁金香运动</title><body style="font: 18px sans-serif; text-align: center; padding: 2em">
<p>这里代替郁金香运动的登录页面。</p><p><a href="${escapeSigns(back.href)}">授权并返回</a></p></body></html>`;
}

/**
 * The answer, or undefined when the path belongs to somebody else.
 *
 * @param {import('./store.mjs').Store} store
 * @param {Request} request
 * @param {URL} url
 */
export async function answerWatchPlatform(store, request, {pathname, searchParams}) {
  if (pathname === '/oauth2/authorize') return {html: loginPage(searchParams)};
  if (pathname === '/oauth2/token') {
    return {body: searchParams.get('code') ? {access_token: `token-${searchParams.get('code')}`} : {}};
  }
  if (!pathname.startsWith('/api/v1/')) return undefined;
  if (!request.headers.get('Authorization')?.startsWith('Bearer token-')) return refused;

  switch (pathname) {
    case '/api/v1/user':
      return {body: {code: 0, msg: store.find('watchUser')[0] ?? {user_id: '1', name: '跑者', sex: 'M'}}};
    case '/api/v1/feeds4likes': {
      const [from, to] = [searchParams.get('start_time'), searchParams.get('end_time')];
      const found = store.find('activity', {where: {start: {$gte: from, $lt: to}}, order: '-start'});
      return {body: {code: 0, msg: found.map(feedOf)}};
    }
    case '/api/v1/feeddetail': {
      const [activity] = store.find('activity', {where: {id: Number(searchParams.get('activity_id'))}});
      return activity ? {body: detailOf(activity)} : {status: 404, body: {code: 404, msg: 'not found'}};
    }
    default:
      return undefined;
  }
}
