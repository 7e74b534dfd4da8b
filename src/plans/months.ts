import type {PaceGroup} from '@/types/plan';
import {getWeekStartEnd, isDate} from './planWeeks';
import {plannedMetres, type ShownDay} from './shownDay';

export type MonthChoice = {
  /** The newest first. */
  isDesc: boolean;
  /** Leaves out the months before the current one. */
  isOnlyShowFutrue: boolean;
  /** Shows the current month though nothing is planned in it. */
  canShowEmptyCurMonth: boolean;
  today: string;
};

/** Planned days as calendars look them up. Metres are those of a runner of the group. */
export function indexDays<Day extends ShownDay>(days: readonly Day[], group: PaceGroup) {
  const ofDay = new Map<string, Day[]>();
  const ofWeek = new Map<string, number>();
  const ofMonth = new Map<string, number>();
  for (const plan of days) {
    const {day = ''} = plan;
    if (!isDate(day)) continue;
    const metres = plannedMetres(plan, group);
    const add = (sums: Map<string, number>, name: string) => sums.set(name, (sums.get(name) ?? 0) + metres);
    ofDay.set(day, [...(ofDay.get(day) ?? []), plan]);
    add(ofWeek, getWeekStartEnd(day).start);
    add(ofMonth, day.slice(0, 7));
  }
  return {ofDay, ofWeek, ofMonth};
}

export type IndexedDays<Day extends ShownDay> = ReturnType<typeof indexDays<Day>>;

/** The months ("2024-05") that are drawn, in their order. */
export function shownMonths(planned: Iterable<string>, choice: MonthChoice): string[] {
  const months = new Set(planned);
  const current = choice.today.slice(0, 7);
  const years = [...months].map(month => month.slice(0, 4)).sort();
  const isNear =
    years.length === 0 || (years[0] <= current.slice(0, 4) && current.slice(0, 4) <= years[years.length - 1]);
  if (choice.canShowEmptyCurMonth && isNear) months.add(current);
  const shown = [...months].filter(month => !choice.isOnlyShowFutrue || month >= current).sort();
  return choice.isDesc ? shown.reverse() : shown;
}
