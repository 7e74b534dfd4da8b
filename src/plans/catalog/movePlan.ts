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
  const dates = days.map(({day}) => day).filter(isDate);
  const last = dates.at(-1);
  if (!last || !isDate(date)) return undefined;
  const from = anchor === 'startDate' ? dates[0] : last;
  if (movedDay(last, from, date) <= today) return undefined;
  return days.map(day => (isDate(day.day) ? {...day, day: movedDay(day.day, from, date)} : day));
}
