import {showMessage} from '../platform/message';
import {copyJson} from '../shell/CommonUtil';
import {raise} from '../shell/events';
import type {SaveCode} from '../shell/LocalStore';
import type {PlanDay} from '../types/plan';
import {changePlanDays} from './myPlans';

/** The plan days with one more: newest first, and one a date, so that it takes the place of an earlier plan. */
export function withPlanDay(days: readonly PlanDay[], added: PlanDay): PlanDay[] {
  const found = days.findIndex(({day}) => day <= added.day);
  const place = found < 0 ? days.length : found;
  const older = days[place]?.day === added.day ? place + 1 : place;
  return [...days.slice(0, place), added, ...days.slice(older)];
}

/**
 * Puts a day into the runner's plan days and stores them. The answer is the store's: 0 when it is done; anything else
 * has been explained to the user, and the list is as it was.
 */
export const putPlanDay = (day: PlanDay): Promise<SaveCode> =>
  changePlanDays(days => withPlanDay(days, copyJson(day)));

const KEY_WORKOUTS = ['节奏跑', '间歇跑', '耐力跑'];
export const isKeyWorkout = (kind: string) => KEY_WORKOUTS.includes(kind);

/** What a save dialog does: asks for what is missing, stores the day and says so. Answers whether it is stored. */
export async function savePlanDay(day: PlanDay, reason: 'ZIZ_Plan' | 'Track_Plan'): Promise<boolean> {
  const missing = (!day.name && '请输入计划的说明') || (!day.day && '请选择日期');
  if (missing) {
    showMessage(`\r\n⚠\uFE0F${missing}`);
    return false;
  }
  if ((await putPlanDay(day)) !== 0) return false;
  planSaved(reason);
  return true;
}

export function planSaved(reason: 'ZIZ_Plan' | 'Track_Plan') {
  showMessage('\n\n计划已保存\n\n');
  raise('REFRESH_MY_PLAN_LIST', reason);
}
