import {showMessage} from '@/platform/message';
import {planDays} from '@/records/lists';
import {copyJson} from '@/shell/CommonUtil';
import type {PlanDay} from '@/types/plan';
import {withPlanDay} from './planDays';
import {isDate, toDay} from './planWeeks';
import {type ShownDay, workoutOf} from './shownDay';

/** Moves a date as far as `to` lies from `from`. */
export const movedDay = (day: string, from: string, to: string) =>
  toDay(Date.parse(day) + Date.parse(to) - Date.parse(from));

/** What only an event has. */
const OF_EVENTS = [
  ...['startTime', 'endTime', 'startEntryTime', 'endEntryTime', 'eventId', 'location', 'location2'],
  ...['no', 'teamList', 'show', 'commit', 'comment'],
];

function toPlanDay(shown: ShownDay, day: string): PlanDay {
  const {plan, kind = '', point = false, kbn = 'ziz', ...fields} = copyJson(shown);
  const workout = plan && {plan: Array.isArray(plan) ? plan : workoutOf({plan})};
  return {...fields, ...workout, kind, point, kbn, day};
}

const NO_RUN = ['躺平日', '黑练日'];

/** The days of a week for the seven days from `to` on. Days without a plan leave what is there. */
export const weekCopies = (week: readonly {day: string; plan: ShownDay}[], to: string): PlanDay[] =>
  week
    .filter(({plan}) => !NO_RUN.includes(plan.kind ?? ''))
    .map(({day, plan}) => {
      const copy = toPlanDay(plan, movedDay(day, week[0].day, to));
      for (const field of OF_EVENTS) Reflect.deleteProperty(copy, field);
      return copy;
    });

/** The days of a month ("2024-05"), its first moved to `to`. */
export const monthCopies = (days: readonly ShownDay[], month: string, to: string): PlanDay[] =>
  days
    .filter(({day}) => day?.startsWith(month) && isDate(day))
    .map(plan => toPlanDay(plan, movedDay(plan.day ?? '', `${month}-01`, to)));

/** Puts copies among the runner's plan days, in place of what is planned there, and says when it is done. */
export async function copyToMyPlans(copies: readonly PlanDay[]): Promise<boolean> {
  const code = await planDays.change(days => copies.reduce(withPlanDay, [...days]));
  if (code === 0) showMessage('\r\nOK\n');
  return code === 0;
}

/** Deletes the runner's plan days from one date to another, both included. */
export async function deletePlanDays(from: string, to = from): Promise<boolean> {
  const code = await planDays.change(days => days.filter(({day}) => day < from || day > to));
  return code === 0;
}
