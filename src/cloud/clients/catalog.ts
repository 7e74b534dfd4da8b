import dayjs from 'dayjs';
import {fits} from '@/records/formats/shapes';
import type {CatalogDay, CatalogTab} from '@/types/catalog';
import {type Answer, check, found, isList, map} from '../answer';
import type {Bmob} from '../bmob';
import type {OwnServer} from '../ownServer';
import {flags, isId, isNumber, isWorkout, lines, pages, readJson} from '../shapes';

/** A day that an administrator wrote; `plan` is the JSON text of its workout. */
export type PlanUpload = {
  plan: string;
  memo: string;
  kind: string;
  week: string;
  isPoint?: boolean;
  no: number;
};

export type PlanCatalogClient = {
  /** The plans for pace-setters, or those for runners. */
  GetTabList(isStridon: boolean): Promise<Answer<CatalogTab[]>>;
  /** All days of a plan, the newest first when `isDesc`. */
  GetPlanList(planId: string, isDesc: boolean): Promise<Answer<CatalogDay[]>>;
  /** Adds a day to this year's plan of a role and answers its id. */
  AddPlan(role: 'runner' | 'stridon', day: string, upload: PlanUpload): Promise<Answer<string>>;
  /** Rewrites a day; empty texts leave what is there. */
  UpdatePlan(id: string, upload: PlanUpload): Promise<Answer<unknown>>;
};

type RawTab = {id?: string; name?: string; planId?: string; planName?: string; sortNo?: number};
type RawDay = Omit<CatalogDay, 'plan'> & {objectId: string; plan?: unknown};

const areTabs = (value: unknown): value is RawTab[] =>
  fits(value, [{...lines('id', 'name', 'planId', 'planName'), sortNo: isNumber}]);
const isDay = (value: unknown): value is RawDay =>
  fits(value, {...lines('day', 'kind', 'week'), ...pages('memo'), ...flags('point'), no: isNumber}) &&
  isId(Reflect.get(Object(value), 'objectId'));

const toTabs = (tabs: RawTab[]): CatalogTab[] =>
  tabs.map(({id, name, planId = id, planName = name, sortNo}) => ({planId, planName, sortNo}));

/** A day that can't be read is left out. */
function readDay(value: unknown): CatalogDay[] {
  if (!isDay(value)) return [];
  const {objectId, day, kind, memo, week, point, no} = value;
  const workout: object = Object(readJson(value.plan));
  const plan = {...workout, planList: readJson(Reflect.get(workout, 'planList'))};
  return isWorkout(plan) ? [{objectId, planId: objectId, day, plan, kind, memo, week, point, no}] : [];
}

/** The plan that the days of an upload belong to. */
const thisYearsPlan = (role: string) => role + dayjs().format('YYYY');

const filled = (fields: Record<string, string>) =>
  Object.fromEntries(Object.entries(fields).filter(([, text]) => text !== ''));

const PAGE = 100;

export const bmobCatalog = (bmob: Bmob): PlanCatalogClient => ({
  async GetTabList(isStridon) {
    const where = {isStridon, sortNo: {$gt: 0}};
    return map(check(await bmob.find('zizPlanSummary', {order: 'sortNo', where}), areTabs), toTabs);
  },

  async GetPlanList(planId, isDesc) {
    const days = new Map<string, CatalogDay>();
    let from = isDesc ? 99_999 : 1;
    for (;;) {
      const where = {summaryId: planId, no: isDesc ? {$lte: from} : {$gte: from}};
      const page = await bmob.find('zizPlanDetail', {order: isDesc ? '-no' : 'no', where});
      if (page.is !== 'found') return page;
      const known = days.size;
      for (const day of page.value.flatMap(readDay)) days.set(day.objectId ?? '', day);
      // The next page begins with the last day of this one, since others may have its number.
      const last = Number(Reflect.get(Object(page.value.at(-1)), 'no'));
      if (page.value.length < PAGE || days.size === known || !Number.isFinite(last)) break;
      from = last;
    }
    return found([...days.values()]);
  },

  AddPlan: (role, day, {isPoint, ...upload}) =>
    bmob.create('zizPlanDetail', {...upload, day, point: isPoint, summaryId: thisYearsPlan(role)}),

  UpdatePlan: (id, {plan, memo, kind, week, isPoint}) =>
    bmob.change('zizPlanDetail', id, {plan, ...filled({memo, kind, week}), point: isPoint}),
});

const isAdded = (value: unknown): value is {planId: string} => isId(Reflect.get(Object(value), 'planId'));

export const ownCatalog = (server: OwnServer): PlanCatalogClient => ({
  GetTabList: async isStridon => map(check(await server.get('/getTabList', {isStridon}), areTabs), toTabs),
  GetPlanList: async (planId, isDesc) =>
    map(check(await server.get('/getPlanList', {planId, isDesc}), isList), days =>
      days.map(day => ({...Object(day), objectId: Reflect.get(Object(day), 'planId')})).flatMap(readDay),
    ),
  async AddPlan(role, day, {no, ...upload}) {
    const planId = thisYearsPlan(role);
    const answer = await server.post('/addPlan', {...upload, day, vipPlanKbn: role, planId});
    return map(check(answer, isAdded), added => added.planId);
  },
  UpdatePlan: (planId, upload) => server.change('/updatePlan', {planId}, upload),
});
