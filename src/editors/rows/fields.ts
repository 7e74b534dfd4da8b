import {atPaceOf, type Pacing, withDerived} from '@/records/workout';
import {GetSecond, GetSecondByTime, parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import type {PlanItem} from '@/types/plan';

/** The changed row, or the words with which the change is refused. */
type Changed = PlanItem | string;

/** A row that is being run may be changed, but neither shortened to nothing nor below what was run of it. */
const isBeingRun = ({editStatus}: PlanItem) => Boolean(editStatus?.update && !editStatus.delete);

export function fewestCount({editStatus}: PlanItem): number {
  return editStatus?.update ? (editStatus.minCount ?? 0) : 0;
}

export function setCount(row: PlanItem, count: number): Changed {
  if (count < fewestCount(row)) return `\n该计划已开跑, 个数不能小于${fewestCount(row)} `;
  return {...row, count};
}

export function setDistance(row: PlanItem, distance: number): Changed {
  if (distance === 0 && isBeingRun(row)) return '\n已开跑的组别, 距离不可修改为0';
  return withDerived({...row, distance});
}

export function setPlanTime(row: PlanItem, planTime: string): Changed {
  if (GetSecondByTime(planTime) === 0 && isBeingRun(row)) return '\n已开跑的组别, 时间不可修改为0';
  return withDerived({...row, planTime});
}

export const setPace = (row: PlanItem, pace: string): PlanItem =>
  withDerived({...row, pace, time1k: pace, second1k: GetSecond(pace)});

export const setNamedPace = (row: PlanItem, pace: string, pacing: Pacing): PlanItem =>
  atPaceOf({...row, pace}, pacing);

export const setRest = (row: PlanItem, rest: number | string): PlanItem => ({
  ...row,
  rest: parseWholeNumber(rest),
});
