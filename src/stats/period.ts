import {type Years, yearOf} from './sums';

/** Running days in pages, the days of a month, the months of a year, all years. */
export type Mode = '日' | '月' | '年' | 'ALL';
export const MODES: Mode[] = ['日', '月', '年', 'ALL'];

/** January is 0. */
export type Month = {year: number; month: number};

/** The first and the last month that can be shown. */
export type Bounds = {first: Month; last: Month};

const place = ({year, month}: Month) => 12 * year + month;

export function within(month: Month, {first, last}: Bounds): Month {
  if (place(month) < place(first)) return first;
  return place(month) > place(last) ? last : month;
}

/** The month so many months later, or earlier; nothing beyond the bounds. */
export function stepMonth(month: Month, step: number, {first, last}: Bounds): Month | undefined {
  const next = place(month) + step;
  if (next < place(first) || next > place(last)) return undefined;
  return {year: Math.floor(next / 12), month: next % 12};
}

/** From the first run to today, or to the last run where only some runs are looked at. */
export function boundsOf(years: Years, today: string, endsToday: boolean): Bounds {
  const now = {year: Number(today.slice(0, 4)), month: Number(today.slice(5, 7)) - 1};
  const numbers = [...years.keys()];
  if (numbers.length === 0) return {first: now, last: now};
  const [first, lastRun] = [Math.min(...numbers), Math.max(...numbers)].map(year => {
    const months = yearOf(years, year).months.filter(({count}) => count > 0);
    return {year, months: months.map(({month}) => month - 1)};
  });
  const last = endsToday ? now : {year: lastRun.year, month: Math.max(...lastRun.months)};
  const start = {year: first.year, month: Math.min(...first.months)};
  // A run may lie in the future of a clock that was set wrong.
  return {first: place(start) < place(last) ? start : last, last};
}

/** A page of running days, from one number to another; the oldest day is number 1. */
export type DayPage = {page: number; from: number; to: number};

export const lastDayPage = (dayCount: number, size: number): DayPage => ({
  page: Math.ceil(dayCount / size),
  from: Math.min(dayCount, Math.max(0, dayCount - size) + 1),
  to: dayCount,
});

/** The page before or behind: full wherever there are enough days. */
export function stepDayPage(
  {page, from, to}: DayPage,
  step: 1 | -1,
  dayCount: number,
  size: number,
): DayPage | undefined {
  const next = page + step;
  if (next < 1 || next > Math.ceil(dayCount / size)) return undefined;
  const start = step < 0 ? Math.max(1, from - size) : Math.min(to + 1, dayCount - size + 1);
  return {page: next, from: start, to: start + size - 1};
}

const PAGE_SIZES = [7, 10, 20, 30, 40, 50, 100, 365, 3650];

/** How many running days a page may have. */
export const pageSizes = (dayCount: number) => [...PAGE_SIZES.filter(size => size < dayCount), dayCount];
