/*
 * Reads group events and their sign-ups, ranks members, grants rights and changes events, through
 * either of two back ends behind one client type. On Bmob the phone does the work itself: it reads
 * the rows, lets decideSignUp judge a wish, writes row after row, and lastly raises the stamps
 * that phones watch. On the own server a change is one request, and mostly names and forms are
 * translated. Shared readers bring the rows of both to the same types, and failures become
 * negative codes with a text. What needs an administrator tests GlobalState.config.isAdmin before
 * any request goes out.
 */
import dayjs from 'dayjs';
import {GlobalState} from '@/shell/GlobalState';
import {flag, id, line, list, needed, number, or, type Read, record} from '@/shell/shapes';
import {entry} from '@/shell/tables/catalog';
import type {EntryRecord, EventRecord} from '@/types/catalog';
import {
  type Answer,
  explain,
  type Failure,
  found,
  hasFailed,
  malformed,
  map,
  none,
  readAs,
  unreachable,
} from '../answer';
import type {Bmob} from '../bmob';
import {getTimeStamp} from '../moment';
import type {OwnServer} from '../ownServer';
import {decideSignUp, type SignUp, teamsOf} from '../signUp.mjs';
import {bmobDevices} from './devices';
import {readEvent, toBmobNames, toLocalText} from './groupPlans';

export type {SignUp};

/** 0: done. 1: done with a note. Below 0 nothing was written, and `msg` tells why. */
export type EventAnswer = {code: number; msg: string};

/** Months as "01" to "12". */
export type Period = {year: string; from: string; to: string};

/**
 * Keys of both COUNTED and PATHS, so a new ranking doesn't compile until each back end knows how
 * to get it.
 */
export type Ranking = 'checkIn' | 'stridon' | 'volunteer' | 'cancel' | 'pigeon';
export type RankedMember = {userId?: string; userName: string; count: number};

/** An installation to which rights can be given. */
export type Applicant = {
  id: string;
  nickName: string;
  os?: string;
  version?: string;
  /**
   * Whether a watch account is bound, told by a yjxUserId that isn't empty.
   */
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

  /** An event as it is stored now. */
  GetEvent(known: EventRecord): Promise<Answer<EventRecord>>;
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

const NO_RIGHT: EventAnswer = {code: -1, msg: '没有权限'};
const NO_EVENT: EventAnswer = {code: -98, msg: '活动不存在'};
/** The evening is stored as it was sent; sent again, it only reaches the phones. */
const UNTOLD: EventAnswer = {code: -99, msg: '已保存，但还没有通知到跑者的手机，请再按一次'};

/**
 * Takes every answer but a found one. "none" becomes `missing`, which is the absent event unless
 * the caller names something else; a real failure becomes -99 with its explanation.
 */
const failed = (answer: Failure | {is: 'none'}, missing = NO_EVENT): EventAnswer =>
  answer.is === 'none' ? missing : {code: -99, msg: explain(answer)};
/**
 * Shares its code with NO_EVENT, so only the text tells the two apart.
 */
const NO_DEVICE: EventAnswer = {code: -98, msg: 'device不存在'};

const signUps = list(entry);

const ranked = list(record({userId: line, userName: or(line, ''), _count: or(number, 0)}));
const toRanked = (rows: Read<typeof ranked>): RankedMember[] =>
  rows.map(({userId, userName, _count}) => ({userId, userName, count: _count}));

/**
 * One reader for both back ends: the id comes as objectId or as deviceId, so neither is required
 * here, and toApplicant takes the first that is there.
 */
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

/**
 * The name that sign-ups carry on Bmob. It begins with the day, so textBounds can pick sign-ups by
 * period: "2024-05-31" with the kind "A" gives "2024-05-31A", which is past "2024-05-31" as a text
 * but still before "2024-05-32".
 */
const nameOf = ({day, kind = ''}: EventRecord) => day + kind;

/** The Bmob cloud finds days as texts: no month has a 32nd. */
const textBounds = ({year, from, to}: Period) => ({$gte: `${year}-${from}-01`, $lte: `${year}-${to}-32`});
/**
 * Real days for the own server, both within the period: 2024 from "01" to "02" gives 2024-01-01 to
 * 2024-02-29.
 */
const dayBounds = ({year, from, to}: Period) => ({
  from: `${year}-${from}-01`,
  to: dayjs(`${year}-${to}-01`).endOf('month').format('YYYY-MM-DD'),
});

/**
 * Rows asked for at once. The ranking is a single `find`, so it holds at most this many names.
 */
const PAGE = 1000;
/**
 * The end mark lies on the sign-up, not on the event: until SetEventEnd has written it, nobody
 * counts as missing.
 */
const MISSING = {isCheckIn: false, isCancel: false, isEventEnd: true};
/**
 * Conditions on the rows of "entry", to which GetRanking adds the period. Volunteers are known by
 * the exact name of their team, so sign-ups stored under another team name aren't counted.
 */
const COUNTED: Record<Ranking, object> = {
  checkIn: {isCheckIn: true},
  stridon: {isCheckIn: true, isCancel: false, isStridon: true},
  volunteer: {isCheckIn: true, teamName: '最美志愿者'},
  cancel: {isCancel: true},
  pigeon: MISSING,
};

export function bmobEvents(bmob: Bmob): EventClient {
  const findAll = (name: string, query: {where: object; order?: string; keys?: string}) =>
    bmob.findAll(name, {...query, limit: PAGE});
  const entriesOf = async (where: object, order?: string) =>
    readAs(await findAll('entry', {where, order}), signUps);

  /** Changes sign-ups one after the other; the next try goes on where this one fails. */
  async function changeEach(
    entries: readonly EntryRecord[],
    change: (id: string) => Promise<Answer<unknown>>,
  ): Promise<Failure | undefined> {
    // Strictly in turn, so that after a failure the rows before it are done and those behind it
    // untouched. "none" is no failure and doesn't stop the loop.
    for (const {objectId} of entries) {
      const answer = await change(objectId);
      if (hasFailed(answer)) return answer;
    }
    return undefined;
  }

  // Keeps apart an event that isn't there ("none") and one that is there but can't be read: for
  // the latter readEvent gives an empty list, which becomes `malformed`.
  async function readStored(eventId: string): Promise<Answer<EventRecord>> {
    const answer = await bmob.read('speedRunAdmin', eventId);
    if (answer.is !== 'found') return answer;
    const [event] = readEvent(answer.value);
    return event ? found(event) : malformed;
  }

  /** Tells all phones that there is something new. The stamp only grows, also by a clock that is slow. */
  async function tellPhones(done: EventAnswer): Promise<EventAnswer> {
    // No condition on the system: the records of all systems get the same stamp.
    const apps = readAs(await bmob.find('app', {keys: 'objectId,vipPlanDate'}), stamps);
    if (apps.is !== 'found') return UNTOLD;
    // Stamps are written from year down to second with fixed widths, so the last in text order is
    // also the latest. Without any stamp this is '', and every `now` is greater.
    const last =
      apps.value
        .map(app => app.vipPlanDate)
        .sort()
        .at(-1) ?? '';
    const now = dayjs().format('YYYY-MM-DD HH:mm:ss');
    // With 10:00:05 stored and a clock at 10:00:03, 10:00:06 is written. An equal time also moves
    // on by a second, since phones could not notice an unchanged stamp.
    const vipPlanDate = now > last ? now : dayjs(last).add(1, 'second').format('YYYY-MM-DD HH:mm:ss');
    for (const {objectId} of apps.value) {
      if (hasFailed(await bmob.change('app', objectId, {vipPlanDate}))) return UNTOLD;
    }
    return done;
  }

  // The form in which Bmob takes dates. An absent time stays absent instead of becoming a date
  // without a value.
  const time = (iso?: string) => iso && {__type: 'Date', iso};
  // What creating and updating have in common. Nested parts are stored as JSON texts, and absent
  // ones as "{}" or "[]", so that an update also clears places and teams that were taken away. The
  // number `no` is missing on purpose of the update: only AddVipEventPlan writes it.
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
      if (!wish.userId || !wish.eventId) return failed(unreachable);
      if (wish.isCheckInByAdmin && !GlobalState.config.isAdmin) return NO_RIGHT;
      // Only success matters here, the value isn't used: when the time can't be had, the sign-up
      // ends before anything is read or written.
      const time = await getTimeStamp();
      if (hasFailed(time)) return failed(time);
      const [event, entries] = await Promise.all([
        readStored(wish.eventId),
        entriesOf({eventId: wish.eventId}),
      ]);
      // Only a failure ends it here. An event that doesn't exist goes on as undefined, and
      // decideSignUp gives the verdict. The list of sign-ups, however, must have been found.
      if (hasFailed(event)) return failed(event);
      if (entries.is !== 'found') return failed(entries);
      const known = event.is === 'found' && {
        isCancel: event.value.isCancel,
        teams: teamsOf(event.value.teamList, GlobalState.teamList),
      };
      const {code, msg, write} = decideSignUp(wish, known || undefined, entries.value);
      // Without something to write the verdict is the whole answer.
      if (!write) return {code, msg};
      const {isMan = true, avatar = ''} = GlobalState.config;
      const {userId, eventId} = wish;
      // The phone may not have heard yet that the event was moved to another day.
      const eventName = event.is === 'found' ? nameOf(event.value) : wish.eventName;
      // An id means that the member's row exists and is changed. When an administrator checks
      // somebody in, sex and picture in the settings are the administrator's, so they must not
      // replace the member's. An empty picture is left out, so the stored one stays.
      const written = write.id
        ? await bmob.change('entry', write.id, {
            ...write.fields,
            ...(!wish.isCheckInByAdmin && {isMan, ...(avatar && {avatar})}),
          })
        : await bmob.create('entry', {userId, eventId, eventName, ...write.fields, isMan, avatar});
      // Keeps the code of the verdict, so a note (1) survives the writing.
      return written.is === 'found' ? {code, msg} : failed(written);
    },

    GetUserList: async eventId =>
      eventId ? entriesOf({eventId}, 'teamName,-isStridon,-isCheckIn,isCancel,createdAt') : unreachable,

    // Sex and picture come with the next sign-up.
    SetProfile: (userId, {nickName}) => bmobDevices(bmob).SetNickName(userId, nickName),

    GetEvent: ({eventId = ''}) => readStored(eventId),
    // Events that readEvent can't read drop out of the list; the others still come.
    GetEventList: async period =>
      map(await findAll('speedRunAdmin', {where: {day: textBounds(period)}, order: 'day'}), events =>
        events.flatMap(readEvent),
      ),

    async GetUserActiveList(period, userId, userName) {
      const member = userId ? {userId} : {userName};
      if (!userId && !userName) return none;
      return entriesOf({...member, eventName: textBounds(period)}, 'eventName');
    },

    // Bmob counts the rows by name, so members with the same nickname share one place.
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
      // The query only excludes empty names. A record without a readable name gets '' from the
      // reader and is dropped here.
      return map(users, list => list.filter(({nickName}) => nickName).map(toApplicant));
    },

    // Writes these two rights only; isAdmin can't be given this way.
    async UpdateUserAuth({id, isMorvel, isStridon}) {
      if (!GlobalState.config.isAdmin) return NO_RIGHT;
      const answer = await bmob.change('device', id, {isMorvel, isStridon});
      return answer.is === 'found' ? {code: 0, msg: '已修改'} : failed(answer, NO_DEVICE);
    },

    async AddVipEventPlan(event) {
      if (!GlobalState.config.isAdmin) return NO_RIGHT;
      const answer = await bmob.create('speedRunAdmin', {...toFields(event), no: event.no});
      return answer.is === 'found' ? tellPhones({code: 0, msg: '已创建'}) : failed(answer);
    },

    // The event goes first, then its sign-ups, then the phones, so that phones are told only when
    // all is in place. After a failure the same call can be repeated.
    async UpdateVipEventPlan(event) {
      const {eventId = ''} = event;
      if (!GlobalState.config.isAdmin) return NO_RIGHT;
      const fields = toFields(event);
      // A field that isn't sent keeps its stored value, so a removed start of the entry time has
      // to be deleted expressly.
      const answer = await bmob.change('speedRunAdmin', eventId, {
        ...fields,
        startEntryTime: fields.startEntryTime || {__op: 'Delete'},
      });
      if (answer.is !== 'found') return failed(answer);
      const entries = await entriesOf({eventId});
      if (entries.is !== 'found') return failed(entries);
      const eventName = nameOf(event);
      // Also those that an earlier try left under the old name.
      const old = entries.value.filter(entry => entry.eventName !== eventName);
      // Moved from 2024-05-01 to 2024-05-08, sign-ups named for the first day get the new name. A
      // repeated call finds only those still under another name.
      const failure = await changeEach(old, id => bmob.change('entry', id, {eventName}));
      return failure ? failed(failure) : tellPhones({code: 0, msg: '已修改'});
    },

    async CancelEvent(eventId) {
      if (!GlobalState.config.isAdmin) return NO_RIGHT;
      const stored = await readStored(eventId);
      if (stored.is !== 'found') return failed(stored);
      const {isCancel, memo = ''} = stored.value;
      // A repeated call after a partial failure skips this, or the memo would get its mark 【取消】
      // twice, and goes on with the sign-ups that are left.
      if (!isCancel) {
        const fields = {isCancel: true, memo: `【取消】${memo}`};
        const answer = await bmob.change('speedRunAdmin', eventId, fields);
        if (answer.is !== 'found') return failed(answer);
      }
      const entries = await entriesOf({eventId});
      if (entries.is !== 'found') return failed(entries);
      const failure = await changeEach(entries.value, id => bmob.remove('entry', id));
      return failure ? failed(failure) : tellPhones({code: 0, msg: '已取消,并删除了报名信息'});
    },

    async SetEventEnd(eventId) {
      if (!GlobalState.config.isAdmin) return NO_RIGHT;
      const entries = await entriesOf({eventId});
      if (entries.is !== 'found') return failed(entries);
      // Leaves out rows that are ended and have no picture any more, so a repeated call only does
      // the rest.
      const open = entries.value.filter(({isEventEnd, avatar}) => !isEventEnd || avatar);
      const end = (id: string) => bmob.change('entry', id, {isEventEnd: true, avatar: ''});
      const failure = await changeEach(open, end);
      return failure ? failed(failure) : {code: 0, msg: ''};
    },
  };
}

/**
 * An answer without a code can't be read as a verdict; a missing text becomes ''.
 */
const eventAnswer = record<EventAnswer>({code: needed(number), msg: or(line, '')});

const PATHS: Record<Ranking, string> = {
  checkIn: '/getRankingCheckIn',
  stridon: '/getRankingStridon',
  volunteer: '/getRankingVolunteer',
  cancel: '/getRankingCancel',
  pigeon: '/getRankingPigeon',
};

/** Days by which an event is moved at most. */
const MOVED = 100;

type OwnEvent = {eventNo?: number; day?: unknown};
/**
 * Brings an event of the own server to the names that readEvent knows: eventNo becomes `no`, and
 * the day a local text in strDay. Object() turns null into an empty object, so taking it apart
 * doesn't throw.
 */
const toStoredNames = (event: unknown) => {
  const {eventNo, day, ...others}: OwnEvent = Object(event);
  return toBmobNames({...others, no: eventNo, strDay: toLocalText(day, 'YYYY-MM-DD')});
};

export function ownEvents(server: OwnServer): EventClient {
  // The spread comes first, so the JSON texts replace the nested values. Here eventName is the
  // memo, unlike on Bmob, where it is day and kind.
  const toBody = (event: EventRecord) => ({
    ...event,
    eventName: event.memo,
    plan: JSON.stringify(event.plan),
    location: JSON.stringify(event.location ?? {}),
    location2: JSON.stringify(event.location2 ?? {}),
    teamList: JSON.stringify(event.teamList ?? []),
  });
  const did = (answer: Answer<unknown>, done: string, missing?: EventAnswer): EventAnswer =>
    answer.is === 'found' ? {code: 0, msg: done} : failed(answer, missing);
  const readEvents = async (period: {from: string; to: string}) =>
    map(await server.getList('/getEventList', period), events =>
      events.map(toStoredNames).flatMap(readEvent),
    );
  return {
    async Entry(wish) {
      if (!wish.userId || !wish.eventId) return failed(unreachable);
      if (wish.isCheckInByAdmin && !GlobalState.config.isAdmin) return NO_RIGHT;
      const time = await getTimeStamp();
      if (hasFailed(time)) return failed(time);
      // The server judges the wish, and its code and text pass through unchanged, refusals
      // included. Only a failed request or an unreadable answer gets a code from here.
      const answer = readAs(await server.post('/entry', wish), eventAnswer);
      return answer.is === 'found' ? answer.value : failed(answer);
    },
    GetUserList: async eventId =>
      eventId ? readAs(await server.getList('/getEventUserList', {eventId}), signUps) : unreachable,
    SetProfile: (deviceId, profile) => server.change('/setAvatar', {deviceId}, profile),

    async GetEvent({eventId, day}) {
      // This server gives events by their days only, and this one may have been moved.
      const [from, to] = [-MOVED, MOVED].map(days => dayjs(day).add(days, 'day').format('YYYY-MM-DD'));
      // For an event known under 2024-05-10 this asks for 2024-01-31 to 2024-08-18, and the id
      // then picks it out.
      const events = await readEvents({from, to});
      const event = events.is === 'found' && events.value.find(other => other.eventId === eventId);
      // "none" means that the list was read and the event isn't in it, also when it was moved
      // further than MOVED days. A failed request is passed on as it is.
      return event ? found(event) : events.is === 'found' ? none : events;
    },
    GetEventList: period => readEvents(dayBounds(period)),
    // This server finds members by id only, so without one there is no request, even if a name is
    // known.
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
      return did(answer, '已修改', NO_DEVICE);
    },

    async AddVipEventPlan(event) {
      if (!GlobalState.config.isAdmin) return NO_RIGHT;
      return did(await server.put('/addEvent', toBody(event), 'eventId'), '已创建');
    },
    async UpdateVipEventPlan(event) {
      if (!GlobalState.config.isAdmin) return NO_RIGHT;
      const {eventId = ''} = event;
      return did(await server.change('/updateEvent', {eventId}, toBody(event)), '已修改');
    },
    async CancelEvent(eventId) {
      if (!GlobalState.config.isAdmin) return NO_RIGHT;
      return did(await server.change('/cancelEvent', {eventId}, {}), '已取消,并删除了报名信息');
    },
    // The server ends its events itself.
    SetEventEnd: async () => ({code: 0, msg: ''}),
  };
}
