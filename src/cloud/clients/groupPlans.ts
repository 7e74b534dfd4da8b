import dayjs from 'dayjs';
import {getSysDateTime} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {id, inJson, isRecord} from '@/shell/shapes';
import {event, teams, venue} from '@/shell/tables/catalog';
import {workout} from '@/shell/tables/plan';
import type {EventRecord, PlanDocument} from '@/types/catalog';
import {type Answer, firstOf, found, malformed, map, none} from '../answer';
import type {Bmob} from '../bmob';
import type {OwnServer} from '../ownServer';

export type GroupPlanClient = {
  /** The running group's next event on a day or after it. */
  GetPlan_LastOne(day: string): Promise<Answer<EventRecord>>;
  /** The newest events, at most seven, newest first. `max` is the highest number that the phone has already. */
  GetPlanListTop(max: number): Promise<Answer<PlanDocument>>;
  /** The seven events before the number `min`. */
  GetPlanListBottom(min: number): Promise<Answer<PlanDocument>>;
};

const PAGE = 7;

/** Only administrators see what isn't published yet. */
const seesDrafts = () => GlobalState.config.isAdmin;

/** A moment of the Bmob cloud is a record around its text. */
const timeOf = (time: unknown) => (isRecord(time) ? time.iso : time);
const withWorkout = inJson(workout);
const withVenue = inJson(venue);
const withTeams = inJson(teams);

/**
 * An event as a list; one that can't be read is left out, and the others show all the same. Its lists and its workout are
 * texts in the Bmob cloud and documents on the own server.
 */
export function readEvent(value: unknown): EventRecord[] {
  if (!isRecord(value) || !id(value.objectId)) return [];
  const {objectId, no, week, point, commit, isCancel, day, kind, memo, comment} = value;
  const plan = withWorkout(value.plan);
  if (!plan) return [];
  const read = event({
    eventId: objectId,
    no,
    week: week || '',
    point,
    commit,
    isCancel,
    day,
    kind,
    memo,
    comment,
    startTime: timeOf(value.startTime),
    endTime: timeOf(value.endTime),
    startEntryTime: timeOf(value.startEntryTime),
    endEntryTime: timeOf(value.endEntryTime),
    location: withVenue(value.location),
    location2: withVenue(value.location2),
    teamList: withTeams(value.teamList),
    plan,
    show: plan.paceMode === 'MARATHON',
  });
  return read ? [read] : [];
}

type OwnNames = {eventId?: string; strDay?: string; isPoint?: boolean; isCommit?: boolean};

const TIMES = ['startTime', 'endTime', 'startEntryTime', 'endEntryTime'];

/** The own server may tell an instant, such as "2024-05-10T11:00:00.000Z": the app keeps the time on the phone's clock. */
export function toLocalText(time: unknown, format = 'YYYY-MM-DD HH:mm:ss'): unknown {
  const moment = typeof time === 'string' ? dayjs(time) : undefined;
  return moment?.isValid() ? moment.format(format) : time;
}

export function toBmobNames(event: unknown): unknown {
  const {eventId, strDay, isPoint, isCommit, ...others}: OwnNames = Object(event);
  const times = TIMES.map(name => [name, toLocalText(Reflect.get(others, name))]);
  return {
    ...others,
    ...Object.fromEntries(times),
    ...{objectId: eventId, day: strDay, point: isPoint, commit: isCommit},
  };
}

function toPage(plans: EventRecord[]): PlanDocument {
  const numbers = plans.map(({no = 0}) => no);
  return {
    updateDate: getSysDateTime(),
    max: Math.max(0, ...numbers),
    min: Math.min(99_999, ...numbers),
    plans,
  };
}

export function bmobGroupPlans(bmob: Bmob): GroupPlanClient {
  const published = () => (seesDrafts() ? {} : {commit: true});
  const readPage = async (no: object) =>
    map(await bmob.find('speedRunAdmin', {limit: PAGE, order: '-no', where: {...published(), no}}), events =>
      toPage(events.flatMap(readEvent)),
    );
  return {
    async GetPlan_LastOne(day) {
      const where = {commit: true, day: {$gte: day}};
      const next = firstOf(await bmob.find('speedRunAdmin', {limit: 1, order: 'day', where}));
      if (next.is !== 'found') return next;
      const [event] = readEvent(next.value);
      return event ? found(event) : malformed;
    },
    GetPlanListTop: max => readPage({$gte: max - PAGE + 1}),
    GetPlanListBottom: min => readPage({$lt: min}),
  };
}

export function ownGroupPlans(server: OwnServer): GroupPlanClient {
  const getEventLast7 = async () =>
    map(await server.getList('/getEventLast777'), events =>
      toPage(
        events
          .map(toBmobNames)
          .flatMap(readEvent)
          .filter(({commit}) => commit || seesDrafts()),
      ),
    );
  return {
    async GetPlan_LastOne(day) {
      const page = await getEventLast7();
      if (page.is !== 'found') return page;
      const [next] = page.value.plans
        .filter(event => event.commit && event.day >= day)
        .sort((a, b) => a.day.localeCompare(b.day));
      return next ? found(next) : none;
    },
    GetPlanListTop: getEventLast7,
    GetPlanListBottom: async () => none,
  };
}
