import dayjs from 'dayjs';
import {GlobalState} from '@/shell/GlobalState';
import {flag, id, line, list, needed, number, or, type Read, record} from '@/shell/shapes';
import {entry} from '@/shell/tables/catalog';
import type {EntryRecord, EventRecord} from '@/types/catalog';
import {type Answer, found, hasFailed, map, none, readAs} from '../answer';
import type {Bmob} from '../bmob';
import {getTimeStamp} from '../moment';
import type {OwnServer} from '../ownServer';
import {decideSignUp, type SignUp, teamsOf} from '../signUp.mjs';
import {readEvent, toBmobNames, toLocalText} from './groupPlans';

export type {SignUp};

/** 0: done. 1: done with a note. Below 0 nothing was written, and `msg` tells why. */
export type EventAnswer = {code: number; msg: string};

/** Months as "01" to "12". */
export type Period = {year: string; from: string; to: string};

export type Ranking = 'checkIn' | 'stridon' | 'volunteer' | 'cancel' | 'pigeon';
export type RankedMember = {userId?: string; userName: string; count: number};

/** An installation to which rights can be given. */
export type Applicant = {
  id: string;
  nickName: string;
  os?: string;
  version?: string;
  isLinked: boolean;
  isMorvel: boolean;
  isStridon: boolean;
};

export type Profile = {nickName: string; isMan: boolean; avatar: string};

export type EventClient = {
  Entry(wish: SignUp): Promise<EventAnswer>;
  GetUserList(eventId: string): Promise<Answer<EntryRecord[]>>;
  /** Tells the cloud who a member is. */
  SetProfile(userId: string, profile: Profile): Promise<Answer<unknown>>;

  GetEventList(period: Period): Promise<Answer<EventRecord[]>>;
  /** A member is found by the id, or where there is none by the name. */
  GetUserActiveList(period: Period, userId: string, userName: string): Promise<Answer<EntryRecord[]>>;
  GetRanking(ranking: Ranking, period: Period): Promise<Answer<RankedMember[]>>;

  GetWaitingUserList(): Promise<Answer<Applicant[]>>;
  UpdateUserAuth(user: Applicant): Promise<EventAnswer>;

  AddVipEventPlan(event: EventRecord): Promise<EventAnswer>;
  /** The event names its record. Whoever signed up for another day or kind follows. */
  UpdateVipEventPlan(event: EventRecord): Promise<EventAnswer>;
  CancelEvent(eventId: string): Promise<EventAnswer>;
  /** From then on who neither came nor took leave counts as missing. */
  SetEventEnd(eventId: string): Promise<EventAnswer>;
};

const NO_NETWORK: EventAnswer = {code: -99, msg: '网络链接失败'};
const NO_RIGHT: EventAnswer = {code: -1, msg: '没有权限'};
const NO_EVENT: EventAnswer = {code: -98, msg: '活动不存在'};

const signUps = list(entry);

const ranked = list(record({userId: line, userName: or(line, ''), _count: or(number, 0)}));
const toRanked = (rows: Read<typeof ranked>): RankedMember[] =>
  rows.map(({userId, userName, _count}) => ({userId, userName, count: _count}));

const applicants = list(
  record({
    objectId: id,
    deviceId: id,
    nickName: or(line, ''),
    os: line,
    version: line,
    yjxUserId: line,
    isMorvel: or(flag, false),
    isStridon: or(flag, false),
  }),
);
const toApplicant = (user: Read<typeof applicants>[number]): Applicant => ({
  id: user.objectId ?? user.deviceId ?? '',
  nickName: user.nickName,
  os: user.os,
  version: user.version,
  isLinked: !!user.yjxUserId,
  isMorvel: user.isMorvel,
  isStridon: user.isStridon,
});
/** The stamps by which phones learn that there is something new. */
const stamps = list(record({objectId: needed(id), vipPlanDate: or(line, '')}));

const nameOf = ({day, kind = ''}: EventRecord) => day + kind;

/** The Bmob cloud finds days as texts: no month has a 32nd. */
const textBounds = ({year, from, to}: Period) => ({$gte: `${year}-${from}-01`, $lte: `${year}-${to}-32`});
const dayBounds = ({year, from, to}: Period) => ({
  from: `${year}-${from}-01`,
  to: dayjs(`${year}-${to}-01`).endOf('month').format('YYYY-MM-DD'),
});

const PAGE = 1000;
const MISSING = {isCheckIn: false, isCancel: false, isEventEnd: true};
const COUNTED: Record<Ranking, object> = {
  checkIn: {isCheckIn: true},
  stridon: {isCheckIn: true, isCancel: false, isStridon: true},
  volunteer: {isCheckIn: true, teamName: '最美志愿者'},
  cancel: {isCancel: true},
  pigeon: MISSING,
};

export function bmobEvents(bmob: Bmob): EventClient {
  /** All records, page by page. */
  async function findAll(
    name: string,
    query: {where: object; order?: string; keys?: string},
    skip = 0,
  ): Promise<Answer<unknown[]>> {
    const page = await bmob.find(name, {...query, limit: PAGE, skip});
    if (page.is !== 'found' || page.value.length < PAGE) return page;
    return map(await findAll(name, query, skip + PAGE), more => [...page.value, ...more]);
  }
  const entriesOf = async (where: object, order?: string) =>
    readAs(await findAll('entry', {where, order}), signUps);

  /** Changes sign-ups one after the other; the next try goes on where this one fails. */
  async function changeEach(
    entries: readonly EntryRecord[],
    change: (id: string) => Promise<Answer<unknown>>,
  ): Promise<boolean> {
    for (const {objectId} of entries) if (hasFailed(await change(objectId))) return false;
    return true;
  }

  async function readStored(eventId: string): Promise<Answer<EventRecord>> {
    const answer = await bmob.read('speedRunAdmin', eventId);
    if (answer.is !== 'found') return answer;
    const [event] = readEvent(answer.value);
    return event ? found(event) : none;
  }

  /** Tells all phones that there is something new. The stamp only grows, also by a clock that is slow. */
  async function tellPhones() {
    const apps = readAs(await bmob.find('app', {keys: 'objectId,vipPlanDate'}), stamps);
    if (apps.is !== 'found') return;
    const last =
      apps.value
        .map(app => app.vipPlanDate)
        .sort()
        .at(-1) ?? '';
    const now = dayjs().format('YYYY-MM-DD HH:mm:ss');
    const vipPlanDate = now > last ? now : dayjs(last).add(1, 'second').format('YYYY-MM-DD HH:mm:ss');
    for (const {objectId} of apps.value) await bmob.change('app', objectId, {vipPlanDate});
  }

  const time = (iso?: string) => iso && {__type: 'Date', iso};
  const toFields = (event: EventRecord) => ({
    day: event.day,
    kind: event.kind,
    memo: event.memo,
    comment: event.comment,
    point: event.point,
    commit: event.commit,
    plan: JSON.stringify(event.plan),
    location: JSON.stringify(event.location ?? {}),
    location2: JSON.stringify(event.location2 ?? {}),
    teamList: JSON.stringify(event.teamList ?? []),
    startTime: time(event.startTime),
    endTime: time(event.endTime),
    startEntryTime: time(event.startEntryTime),
    endEntryTime: time(event.endEntryTime),
  });

  return {
    async Entry(wish) {
      if (!wish.userId || !wish.eventId) return NO_NETWORK;
      if (wish.isCheckInByAdmin && !GlobalState.config.isAdmin) return NO_RIGHT;
      if (hasFailed(await getTimeStamp())) return NO_NETWORK;
      const [event, entries] = await Promise.all([
        readStored(wish.eventId),
        entriesOf({eventId: wish.eventId}),
      ]);
      if (hasFailed(event) || entries.is !== 'found') return NO_NETWORK;
      const known = event.is === 'found' && {
        isCancel: event.value.isCancel,
        teams: teamsOf(event.value.teamList, GlobalState.teamList),
      };
      const {code, msg, write} = decideSignUp(wish, known || undefined, entries.value);
      if (!write) return {code, msg};
      const {isMan = true, avatar = ''} = GlobalState.config;
      const {userId, eventId} = wish;
      // The phone may not have heard yet that the event was moved to another day.
      const eventName = event.is === 'found' ? nameOf(event.value) : wish.eventName;
      const written = write.id
        ? await bmob.change('entry', write.id, {
            ...write.fields,
            ...(!wish.isCheckInByAdmin && {isMan, ...(avatar && {avatar})}),
          })
        : await bmob.create('entry', {userId, eventId, eventName, ...write.fields, isMan, avatar});
      return written.is === 'found' ? {code, msg} : NO_NETWORK;
    },

    GetUserList: async eventId =>
      eventId
        ? entriesOf({eventId}, 'teamName,-isStridon,-isCheckIn,isCancel,createdAt')
        : {is: 'unreachable'},

    async SetProfile(userId, {nickName}) {
      const answer = await bmob.change('device', userId, {nickName});
      if (answer.is !== 'found') return answer;
      const entries = await entriesOf({userId});
      if (entries.is !== 'found') return entries;
      const old = entries.value.filter(({userName}) => userName !== nickName);
      const isDone = await changeEach(old, id => bmob.change('entry', id, {userName: nickName}));
      return isDone ? answer : {is: 'unreachable'};
    },

    GetEventList: async period =>
      map(await findAll('speedRunAdmin', {where: {day: textBounds(period)}, order: 'day'}), events =>
        events.flatMap(readEvent),
      ),

    async GetUserActiveList(period, userId, userName) {
      const member = userId ? {userId} : {userName};
      if (!userId && !userName) return none;
      return entriesOf({...member, eventName: textBounds(period)}, 'eventName');
    },

    async GetRanking(ranking, period) {
      const where = {...COUNTED[ranking], eventName: textBounds(period)};
      const rows = await bmob.find('entry', {where, groupby: 'userName', groupcount: true, limit: PAGE});
      return map(readAs(rows, ranked), toRanked);
    },

    async GetWaitingUserList() {
      if (!GlobalState.config.isAdmin) return none;
      const keys = 'objectId,nickName,os,version,yjxUserId,isMorvel,isStridon';
      const where = {nickName: {$ne: ''}};
      const users = readAs(await findAll('device', {where, order: '-updatedAt', keys}), applicants);
      return map(users, list => list.filter(({nickName}) => nickName).map(toApplicant));
    },

    async UpdateUserAuth({id, isMorvel, isStridon}) {
      if (!GlobalState.config.isAdmin) return NO_RIGHT;
      const answer = await bmob.change('device', id, {isMorvel, isStridon});
      if (answer.is === 'none') return {code: -98, msg: 'device不存在'};
      return answer.is === 'found' ? {code: 0, msg: '已修改'} : NO_NETWORK;
    },

    async AddVipEventPlan(event) {
      if (!GlobalState.config.isAdmin) return NO_RIGHT;
      const answer = await bmob.create('speedRunAdmin', {...toFields(event), no: event.no});
      if (answer.is !== 'found') return NO_NETWORK;
      await tellPhones();
      return {code: 0, msg: '已创建'};
    },

    async UpdateVipEventPlan(event) {
      const {eventId = ''} = event;
      if (!GlobalState.config.isAdmin) return NO_RIGHT;
      const fields = toFields(event);
      const answer = await bmob.change('speedRunAdmin', eventId, {
        ...fields,
        startEntryTime: fields.startEntryTime || {__op: 'Delete'},
      });
      if (answer.is === 'none') return NO_EVENT;
      const entries = await entriesOf({eventId});
      if (answer.is !== 'found' || entries.is !== 'found') return NO_NETWORK;
      const eventName = nameOf(event);
      // Also those that an earlier try left under the old name.
      const old = entries.value.filter(entry => entry.eventName !== eventName);
      if (!(await changeEach(old, id => bmob.change('entry', id, {eventName})))) return NO_NETWORK;
      await tellPhones();
      return {code: 0, msg: '已修改'};
    },

    async CancelEvent(eventId) {
      if (!GlobalState.config.isAdmin) return NO_RIGHT;
      const stored = await readStored(eventId);
      if (stored.is === 'none') return NO_EVENT;
      if (stored.is !== 'found') return NO_NETWORK;
      const {isCancel, memo = ''} = stored.value;
      if (!isCancel) {
        const fields = {isCancel: true, memo: `【取消】${memo}`};
        if ((await bmob.change('speedRunAdmin', eventId, fields)).is !== 'found') return NO_NETWORK;
      }
      const entries = await entriesOf({eventId});
      if (entries.is !== 'found') return NO_NETWORK;
      if (!(await changeEach(entries.value, id => bmob.remove('entry', id)))) return NO_NETWORK;
      await tellPhones();
      return {code: 0, msg: '已取消,并删除了报名信息'};
    },

    async SetEventEnd(eventId) {
      if (!GlobalState.config.isAdmin) return NO_RIGHT;
      const entries = await entriesOf({eventId});
      if (entries.is !== 'found') return NO_NETWORK;
      const open = entries.value.filter(({isEventEnd, avatar}) => !isEventEnd || avatar);
      const end = (id: string) => bmob.change('entry', id, {isEventEnd: true, avatar: ''});
      return (await changeEach(open, end)) ? {code: 0, msg: ''} : NO_NETWORK;
    },
  };
}

const eventAnswer = record<EventAnswer>({code: needed(number), msg: or(line, '')});

const PATHS: Record<Ranking, string> = {
  checkIn: '/getRankingCheckIn',
  stridon: '/getRankingStridon',
  volunteer: '/getRankingVolunteer',
  cancel: '/getRankingCancel',
  pigeon: '/getRankingPigeon',
};

type OwnEvent = {eventNo?: number; day?: unknown};
const toStoredNames = (event: unknown) => {
  const {eventNo, day, ...others}: OwnEvent = Object(event);
  return toBmobNames({...others, no: eventNo, strDay: toLocalText(day, 'YYYY-MM-DD')});
};

export function ownEvents(server: OwnServer): EventClient {
  const toBody = (event: EventRecord) => ({
    ...event,
    eventName: event.memo,
    plan: JSON.stringify(event.plan),
    location: JSON.stringify(event.location ?? {}),
    location2: JSON.stringify(event.location2 ?? {}),
    teamList: JSON.stringify(event.teamList ?? []),
  });
  const did = (answer: Answer<unknown>, done: string, missing: EventAnswer): EventAnswer => {
    if (hasFailed(answer)) return NO_NETWORK;
    return answer.is === 'found' ? {code: 0, msg: done} : missing;
  };
  return {
    async Entry(wish) {
      if (!wish.userId || !wish.eventId) return NO_NETWORK;
      if (wish.isCheckInByAdmin && !GlobalState.config.isAdmin) return NO_RIGHT;
      if (hasFailed(await getTimeStamp())) return NO_NETWORK;
      const answer = readAs(await server.post('/entry', wish), eventAnswer);
      return answer.is === 'found' ? answer.value : NO_NETWORK;
    },
    GetUserList: async eventId =>
      eventId ? readAs(await server.getList('/getEventUserList', {eventId}), signUps) : {is: 'unreachable'},
    SetProfile: (deviceId, profile) => server.change('/setAvatar', {deviceId}, profile),

    GetEventList: async period =>
      map(await server.getList('/getEventList', dayBounds(period)), events =>
        events.map(toStoredNames).flatMap(readEvent),
      ),
    GetUserActiveList: async (period, userId) =>
      userId
        ? readAs(await server.getList('/getUserActiveList', {userId, ...dayBounds(period)}), signUps)
        : none,
    GetRanking: async (ranking, period) =>
      map(readAs(await server.getList(PATHS[ranking], dayBounds(period)), ranked), toRanked),

    GetWaitingUserList: async () =>
      GlobalState.config.isAdmin
        ? map(readAs(await server.getList('/getWaitingUserList'), applicants), list => list.map(toApplicant))
        : none,
    async UpdateUserAuth({id: deviceId, isMorvel, isStridon}) {
      if (!GlobalState.config.isAdmin) return NO_RIGHT;
      const answer = await server.change('/setAuth', {deviceId}, {isMorvel, isStridon});
      return did(answer, '已修改', {code: -98, msg: 'device不存在'});
    },

    async AddVipEventPlan(event) {
      if (!GlobalState.config.isAdmin) return NO_RIGHT;
      const answer = await server.post('/addEvent', toBody(event));
      return did(answer, '已创建', {code: -1, msg: '没有创建'});
    },
    async UpdateVipEventPlan(event) {
      if (!GlobalState.config.isAdmin) return NO_RIGHT;
      return did(await server.post('/updateEvent', toBody(event)), '已修改', NO_EVENT);
    },
    async CancelEvent(eventId) {
      if (!GlobalState.config.isAdmin) return NO_RIGHT;
      return did(await server.post('/cancelEvent', {eventId}), '已取消,并删除了报名信息', NO_EVENT);
    },
    // The server ends its events itself.
    SetEventEnd: async () => ({code: 0, msg: ''}),
  };
}
