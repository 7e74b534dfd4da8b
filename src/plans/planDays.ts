import {copyJson} from '../shell/CommonUtil';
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
