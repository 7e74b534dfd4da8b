import dayjs from 'dayjs';
import {id, inJson, isRecord, line, list, number, type Read, record} from '@/shell/shapes';
import {catalogDay} from '@/shell/tables/catalog';
import {planRows, workout} from '@/shell/tables/plan';
import type {CatalogDay, CatalogTab} from '@/types/catalog';
import {type Answer, map, readAs} from '../answer';
import type {Bmob} from '../bmob';
import type {OwnServer} from '../ownServer';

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

const tabs = list(record({id: line, name: line, planId: line, planName: line, sortNo: number}));

const toTabs = (read: Read<typeof tabs>): CatalogTab[] =>
  read.map(({id, name, planId = id, planName = name, sortNo}) => ({planId, planName, sortNo}));

/** Its rows may be a text in a text. A day that can't be read is left out. */
const withRows = inJson(value =>
  workout(isRecord(value) ? {...value, planList: inJson(planRows)(value.planList)} : value),
);

function readDay(value: unknown): CatalogDay[] {
  const {objectId, day, kind, memo, week, point, no, ...others} = Object(value);
  const plan = withRows(others.plan);
  const read =
    id(objectId) && plan && catalogDay({objectId, planId: objectId, day, plan, kind, memo, week, point, no});
  return read ? [read] : [];
}

/** The plan that the days of an upload belong to. */
const thisYearsPlan = (role: string) => role + dayjs().format('YYYY');

const filled = (fields: Record<string, string>) =>
  Object.fromEntries(Object.entries(fields).filter(([, text]) => text !== ''));

export const bmobCatalog = (bmob: Bmob): PlanCatalogClient => ({
  async GetTabList(isStridon) {
    const where = {isStridon, sortNo: {$gt: 0}};
    return map(readAs(await bmob.find('zizPlanSummary', {order: 'sortNo', where}), tabs), toTabs);
  },

  async GetPlanList(planId, isDesc) {
    const where = {summaryId: planId, no: isDesc ? {$lte: 99_999} : {$gte: 1}};
    const days = await bmob.findAll('zizPlanDetail', {order: isDesc ? '-no' : 'no', where});
    return map(days, rows => rows.flatMap(readDay));
  },

  AddPlan: (role, day, {isPoint, ...upload}) =>
    bmob.create('zizPlanDetail', {...upload, day, point: isPoint, summaryId: thisYearsPlan(role)}),

  UpdatePlan: (id, {plan, memo, kind, week, isPoint}) =>
    bmob.change('zizPlanDetail', id, {plan, ...filled({memo, kind, week}), point: isPoint}),
});

export const ownCatalog = (server: OwnServer): PlanCatalogClient => ({
  GetTabList: async isStridon => map(readAs(await server.getList('/getTabList', {isStridon}), tabs), toTabs),
  GetPlanList: async (planId, isDesc) =>
    map(await server.getList('/getPlanList', {planId, isDesc}), days =>
      days.map(day => ({...Object(day), objectId: Reflect.get(Object(day), 'planId')})).flatMap(readDay),
    ),
  AddPlan: (role, day, {no, ...upload}) =>
    server.put('/addPlan', {...upload, day, vipPlanKbn: role, planId: thisYearsPlan(role)}, 'planId'),
  UpdatePlan: (planId, upload) => server.put('/updatePlan', {planId, ...upload}, 'planId'),
});
