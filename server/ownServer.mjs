/*
 * The app's own server: a row for each path. It keeps the same records as the Bmob cloud; what it calls them otherwise is
 * told here and nowhere else.
 */

import {decideSignUp, teamsOf} from '../src/cloud/signUp.mjs';

/** @typedef {import('./store.mjs').Store} Store */
/** @typedef {Record<string, any>} Fields The query of a GET, the body of a POST. */

const missing = {error: 'not found'};
const count = changed => ({count: changed ? 1 : 0});
/** The record with its id under the name that this server has for it. */
const named = (record, name) => record && {...record, [name]: record.objectId};

const period = (from, to) => ({...(from && {$gte: from}), ...(to && {$lte: to})});

const TIMES = ['startTime', 'endTime', 'startEntryTime', 'endEntryTime'];
const LISTS = ['location', 'location2', 'teamList'];

/** An event by this server's names. */
const toOwnEvent = event => ({
  ...named(event, 'eventId'),
  isPoint: event.point,
  isCommit: event.commit,
  strDay: event.day,
  ...Object.fromEntries(TIMES.map(name => [name, event[name]?.iso])),
  ...Object.fromEntries(LISTS.map(name => [name, event[name] && JSON.parse(event[name])])),
});

/** An event as it is stored. */
const toStoredEvent = ({eventId, eventName, ...event}) => ({
  ...event,
  ...Object.fromEntries(
    TIMES.map(name => [name, event[name] ? {__type: 'Date', iso: event[name]} : {__op: 'Delete'}]),
  ),
});

function tellPhones(store) {
  const vipPlanDate = new Date(Date.now() + 8 * 3_600_000).toISOString().slice(0, 19).replace('T', ' ');
  for (const {objectId} of store.find('app')) store.change('app', objectId, {vipPlanDate});
}

function signUp(store, {isCheckInByAdmin = false, ...wish}) {
  const event = store.read('speedRunAdmin', wish.eventId);
  const own = event && JSON.parse(event.teamList ?? '[]');
  const common = JSON.parse(store.find('app')[0]?.teamList ?? '[]');
  const {code, msg, write} = decideSignUp(
    {...wish, isCheckInByAdmin},
    event && {isCancel: event.isCancel, teams: teamsOf(own, common)},
    store.find('entry', {where: {eventId: wish.eventId}}),
  );
  const {userId, eventId} = wish;
  const eventName = event && event.day + (event.kind ?? '');
  const {isMan = true, avatar = ''} = store.read('device', userId) ?? {};
  if (write?.id) store.change('entry', write.id, write.fields);
  else if (write) {
    store.create('entry', {userId, eventId, eventName, ...write.fields, isMan, avatar, isEventEnd: false});
  }
  return {code, msg};
}

/** An event is over for this server once its end has passed. */
function isOver(store, {eventId, isEventEnd}) {
  const end = store.read('speedRunAdmin', eventId)?.endTime?.iso;
  return isEventEnd || (!!end && new Date(`${end.replace(' ', 'T')}+08:00`) < new Date());
}

/** How many sign-ups of a period each member has that fit. */
function rank(store, {from, to}, fits) {
  const counts = new Map();
  for (const entry of store.find('entry')) {
    const day = entry.eventName.slice(0, 10);
    if (day < from || day > to || !fits(entry)) continue;
    const {userId, userName} = entry;
    counts.set(userId, {userId, userName, _count: (counts.get(userId)?._count ?? 0) + 1});
  }
  return [...counts.values()];
}

/** @type {Record<string, (store: Store, fields: Fields) => unknown>} */
const PATHS = {
  '/getAppInfo': (store, {os}) =>
    store.find('app', {where: {os}}).map(({locationList, teamList, ...app}) => ({
      ...app,
      ...(locationList && {locationList: JSON.parse(locationList)}),
      ...(teamList && {teamList: JSON.parse(teamList)}),
    })),

  '/createDevice': (store, {os, version}) => ({
    deviceId: store.create('device', {os, version, count: 1}).objectId,
  }),
  '/getDevice': (store, {deviceId}) => named(store.read('device', deviceId), 'deviceId') ?? missing,
  '/setAuth': (store, {deviceId, ...fields}) => count(store.change('device', deviceId, fields)),
  '/setActive': (store, {deviceId, ...fields}) =>
    count(store.change('device', deviceId, {...fields, count: {__op: 'Increment', amount: 1}})),
  '/setNickName': (store, {deviceId, nickName}) => {
    for (const {objectId} of store.find('entry', {where: {userId: deviceId}})) {
      store.change('entry', objectId, {userName: nickName});
    }
    return count(store.change('device', deviceId, {nickName}));
  },
  '/deleteDevice': (store, {deviceId}) => count(store.remove('device', deviceId)),
  '/getAuth': (store, {yjxUserId}) =>
    named(store.find('device', {where: {yjxUserId}, order: '-createdAt'})[0], 'deviceId') ?? {},

  '/addResult': (store, {userName, ...fields}) => ({
    count: 1,
    objectId: store.create('dataTransfer', {...fields, nickName: userName}).objectId,
  }),
  '/updateResult': (store, {objectId, ...fields}) => count(store.change('dataTransfer', objectId, fields)),
  '/deleteResult': (store, {objectId}) => count(store.remove('dataTransfer', objectId)),
  '/getResult': (store, {objectId}) => store.read('dataTransfer', objectId)?.data ?? missing,
  '/getResultList': (store, {deviceId, kbn, from, to}) =>
    store
      .find('dataTransfer', {
        where: {deviceId, ...(kbn && {kbn}), ...((from || to) && {day: period(from, to)})},
        order: 'day,createdAt',
      })
      .map(({objectId}) => ({objectId})),

  '/addShare': (store, {data, shareStr, ...fields}) => ({
    shareId: store.create('shareRoute', {...fields, plan: data, share: shareStr}).objectId,
  }),
  '/getShare': (store, {shareId}) => {
    const share = store.read('shareRoute', shareId);
    return share ? {data: JSON.parse(share.plan)} : missing;
  },
  '/updateShareStr': (store, {shareId, shareStr}) =>
    count(store.change('shareRoute', shareId, {share: shareStr})),
  '/deleteShare': (store, {shareId}) => count(store.remove('shareRoute', shareId)),

  '/getEventLast777': store => store.find('speedRunAdmin', {order: '-no', limit: 7}).map(toOwnEvent),
  '/getEventList': (store, {from, to}) =>
    store
      .find('speedRunAdmin', {where: {day: period(from, to)}, order: 'day'})
      .map(event => ({...toOwnEvent(event), eventNo: event.no})),
  '/addEvent': (store, fields) => {
    const event = store.create('speedRunAdmin', toStoredEvent(fields));
    tellPhones(store);
    return {count: 1, eventId: event.objectId};
  },
  '/updateEvent': (store, {eventId, no, ...fields}) => {
    const event = store.change('speedRunAdmin', eventId, toStoredEvent(fields));
    if (!event) return count(event);
    for (const {objectId} of store.find('entry', {where: {eventId}})) {
      store.change('entry', objectId, {eventName: event.day + (event.kind ?? '')});
    }
    tellPhones(store);
    return count(event);
  },
  '/cancelEvent': (store, {eventId}) => {
    const event = store.read('speedRunAdmin', eventId);
    if (!event) return count(event);
    if (!event.isCancel) {
      store.change('speedRunAdmin', eventId, {isCancel: true, memo: `【取消】${event.memo ?? ''}`});
    }
    for (const {objectId} of store.find('entry', {where: {eventId}})) store.remove('entry', objectId);
    tellPhones(store);
    return count(event);
  },

  '/entry': signUp,
  '/getEventUserList': (store, {eventId}) =>
    store.find('entry', {
      where: {eventId},
      order: 'teamName,-isStridon,-isCheckIn,isCancel,createdAt',
    }),
  '/getUserActiveList': (store, {userId, from, to}) =>
    store
      .find('entry', {where: {userId, eventName: period(from, `${to}~`)}, order: 'eventName'})
      .map(entry => ({...entry, isEventEnd: isOver(store, entry)})),
  '/getRankingCheckIn': (store, fields) => rank(store, fields, ({isCheckIn}) => isCheckIn),
  '/getRankingCancel': (store, fields) => rank(store, fields, ({isCancel}) => isCancel),
  '/getRankingStridon': (store, fields) =>
    rank(store, fields, ({isCheckIn, isCancel, isStridon}) => isCheckIn && !isCancel && isStridon),
  '/getRankingVolunteer': (store, fields) =>
    rank(store, fields, ({isCheckIn, teamName}) => isCheckIn && teamName === '最美志愿者'),
  '/getRankingPigeon': (store, fields) =>
    rank(store, fields, entry => !entry.isCheckIn && !entry.isCancel && isOver(store, entry)),
  '/getWaitingUserList': store =>
    store
      .find('device', {where: {nickName: {$ne: ''}}, order: '-updatedAt'})
      .filter(({nickName}) => nickName)
      .map(device => named(device, 'deviceId')),
  '/setAvatar': (store, {deviceId, ...profile}) => {
    for (const {objectId} of store.find('entry', {where: {userId: deviceId}})) {
      store.change('entry', objectId, {userName: profile.nickName});
    }
    return count(store.change('device', deviceId, profile));
  },

  '/getTabList': (store, {isStridon}) =>
    store
      .find('zizPlanSummary', {where: {isStridon: isStridon === 'true', sortNo: {$gt: 0}}, order: 'sortNo'})
      .map(({id, name, ...tab}) => ({...tab, planId: id, planName: name})),
  '/getPlanList': (store, {planId, isDesc}) =>
    store
      .find('zizPlanDetail', {where: {summaryId: planId}, order: isDesc === 'true' ? '-no' : 'no'})
      .map(day => named(day, 'planId')),
  '/addPlan': (store, {planId, isPoint, vipPlanKbn, ...fields}) => {
    const days = store.find('zizPlanDetail', {where: {summaryId: planId}});
    const no = Math.max(0, ...days.map(day => day.no)) + 1;
    const day = store.create('zizPlanDetail', {...fields, summaryId: planId, point: isPoint, no});
    return {count: 1, planId: day.objectId};
  },
  '/updatePlan': (store, {planId, no, isPoint, ...fields}) => {
    const filled = Object.entries(fields).filter(([, value]) => value !== '');
    const changes = {...Object.fromEntries(filled), ...(isPoint !== undefined && {point: isPoint})};
    return {...count(store.change('zizPlanDetail', planId, changes)), planId};
  },

  '/getCategoryList': store => store.find('category', {where: {sortNo: {$gt: 0}}, order: 'sortNo'}),
  '/getTopicList': (store, {classId, isDesc}) =>
    store
      .find('topic', {order: isDesc === 'true' ? '-sortNo' : 'sortNo'})
      .filter(topic => String(topic.classId) === classId),

  '/getRaceList': (store, {fromDay}) =>
    store
      .find('marathon', {
        where: {confirm: true, day: {$gte: fromDay}},
        order: 'day,-publish,isCancel,fullName',
      })
      .map(({time, url, ...race}) => ({...named(race, 'raceNo'), fireTime: time, webUrl: url})),
  '/addRace': (store, {fireTime, webUrl, ...race}) =>
    count(store.create('marathon', {...race, time: fireTime, url: webUrl})),
  '/updateRace': (store, {raceNo, fireTime, webUrl, ...race}) =>
    count(store.change('marathon', raceNo, {...race, time: fireTime, url: webUrl})),
  '/deleteRace': (store, {raceNo}) => count(store.remove('marathon', raceNo)),

  '/getComment': (store, {deviceId}) => {
    const [comment] = store.find('comment', {where: {deviceId}, order: '-createdAt', limit: 1});
    return comment ? {...named(comment, 'commentNo'), question: comment.data} : {};
  },
  '/addComment': (store, {question, ...fields}) => ({
    count: 1,
    commentNo: store.create('comment', {...fields, data: question}).objectId,
  }),
  '/setCommentRead': (store, {commentNo}) =>
    count(store.change('comment', commentNo, {readDate: new Date().toISOString()})),
};

/**
 * The answer, or undefined when the path belongs to somebody else.
 *
 * @param {Store} store
 * @param {Request} request
 * @param {URL} url
 */
export async function answerOwnServer(store, request, {pathname, searchParams}) {
  const act = PATHS[pathname];
  if (!act) return undefined;
  const fields = request.method === 'POST' ? await request.json() : Object.fromEntries(searchParams);
  return {body: act(store, fields)};
}
