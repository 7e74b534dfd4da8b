/*
 * Holds the mode, the page size and the chosen month and page of days, and hands out the steps
 * that can be taken from there. The choice is stored with the statistics it was made for, so a new
 * object makes it lapse without an effect to reset it.
 */
import {useMemo, useState} from 'react';
import {getWindow} from '@/ui/window';
import {type DayPage, lastDayPage, type Mode, type Month, stepDayPage, stepMonth, within} from './period';
import {runDays} from './sums';
import type {Statistics} from './useStatistics';

type Place = {month: Month; days: DayPage};

/** What the screen shows of the statistics. New ones open at their end again. */
export function usePeriod(statistics: Statistics, firstMode: Mode) {
  const {years, bounds} = statistics;
  const [mode, setMode] = useState(firstMode);
  // Nobody else asks for the days of all years.
  const dayCount = useMemo(() => (mode === '日' ? runDays(years).length : 0), [mode, years]);
  const [pageSize, setPageSize] = useState(() => (getWindow().width <= 320 ? 5 : 7));
  const [chosen, setChosen] = useState<Partial<Place> & {of: Statistics}>();
  // Month and page fall back separately: choosing a month leaves the page at the last one until it
  // is chosen too.
  const {month = bounds.last, days = lastDayPage(dayCount, pageSize)}: Partial<Place> =
    chosen?.of === statistics ? chosen : {};

  const go = (place: Partial<Place> | undefined) =>
    place && setChosen({...(chosen?.of === statistics && chosen), ...place, of: statistics});
  const toMonth = (next: Month | undefined) => go(next && {month: within(next, bounds)});
  const hasYear = (year: number) => year >= bounds.first.year && year <= bounds.last.year;

  return {
    mode,
    month,
    days,
    pageSize,
    bounds,
    dayCount,
    setMode(next: Mode) {
      setMode(next);
      // Stepping by years checks only the year. With a first run in November 2021, March 2021 can
      // be reached, and it has to move to November before a single month is shown.
      if (next === '月') toMonth(month);
    },
    setPageSize(size: number) {
      setPageSize(size);
      go({days: lastDayPage(dayCount, size)});
    },
    /** Each answers nothing where there is no further step. */
    pageAt: (step: 1 | -1) => {
      const next = stepDayPage(days, step, dayCount, pageSize);
      // The caller gets a function or `undefined`, so it can tell beforehand whether a step
      // exists.
      return next && (() => go({days: next}));
    },
    monthAt: (step: 1 | -1) => {
      const next = stepMonth(month, step, bounds);
      return next && (() => toMonth(next));
    },
    yearAt: (step: 1 | -1) =>
      hasYear(month.year + step) ? () => go({month: {...month, year: month.year + step}}) : undefined,
    pick: (picked: Partial<Month>) => {
      const next = {...month, ...picked};
      if (mode === '月') toMonth(next);
      else go({month: next});
    },
  };
}

export type Period = ReturnType<typeof usePeriod>;
