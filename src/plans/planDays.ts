import {showMessage} from '@/platform/message';
import {planDays} from '@/records/lists';
import {copyJson} from '@/shell/CommonUtil';
import {raise} from '@/shell/events';
import type {SaveCode} from '@/shell/LocalStore';
import type {PlanDay} from '@/types/plan';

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
  planDays.change(days => withPlanDay(days, copyJson(day)));

const KEY_WORKOUTS = ['节奏跑', '间歇跑', '耐力跑'];
export const isKeyWorkout = (kind: string) => KEY_WORKOUTS.includes(kind);

type Reason = 'ZIZ_Plan' | 'Track_Plan';

/** Asks for the description that every plan needs. */
export function hasName({name}: {name?: string}): boolean {
  if (!name) showMessage('\r\n⚠\uFE0F请输入计划的说明');
  return Boolean(name);
}

export function planSaved(reason: Reason) {
  showMessage('\n\n计划已保存\n\n');
  raise('REFRESH_MY_PLAN_LIST', reason);
}

/** What a save dialog does: asks for what is missing, stores the day and says so. Answers whether it is stored. */
export async function savePlanDay(day: PlanDay, reason: Reason): Promise<boolean> {
  if (!hasName(day)) return false;
  if (!day.day) {
    showMessage('\r\n⚠\uFE0F请选择日期');
    return false;
  }
  const code = await putPlanDay(day);
  if (code === 0) planSaved(reason);
  return code === 0;
}
