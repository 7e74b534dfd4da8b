import type {CatalogDay} from '@/types/catalog';
import {movedDay} from '../planCopies';
import {isDate} from '../planWeeks';

export type Anchor = 'startDate' | 'raceDate';

/** The days of a plan, moved so that it begins or ends on a date. Nothing when the race would be over by then. */
export function movedPlan(
  days: readonly CatalogDay[],
  anchor: Anchor,
  date: string,
  today: string,
): CatalogDay[] | undefined {
  const last = days.at(-1);
  if (!last || !isDate(date)) return undefined;
  const from = anchor === 'startDate' ? days[0].day : last.day;
  if (movedDay(last.day, from, date) <= today) return undefined;
  return days.map(day => ({...day, day: movedDay(day.day, from, date)}));
}
