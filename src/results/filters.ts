import dayjs from 'dayjs';
import {isUploaded} from '@/cloud/identity';
import {delNoNumber, GetSecond, IsPaceLTE, pad, rpad, ToPaceFormat} from '@/shell/CommonUtil';
import type {ListedRun} from './rows';

/** What the search looks for. The empty text sets no bound; the two ends of a range may stand in each other's place. */
export type Filters = {
  keyword: string;
  exceptKeyword: string;
  dateFrom: string;
  dateTo: string;
  shoeId: string;
  isOnlyLocal: boolean;
  distanceFrom: string;
  distanceTo: string;
  averagePaceFrom: string;
  averagePaceTo: string;
  averageHRFrom: string;
  averageHRTo: string;
  maxHRFrom: string;
  maxHRTo: string;
};

export const noFilters: Filters = {
  keyword: '',
  exceptKeyword: '',
  dateFrom: '',
  dateTo: '',
  shoeId: '',
  isOnlyLocal: false,
  distanceFrom: '',
  distanceTo: '',
  averagePaceFrom: '',
  averagePaceTo: '',
  averageHRFrom: '',
  averageHRTo: '',
  maxHRFrom: '',
  maxHRTo: '',
};

/** A day as people type it, with or without something between its numbers; a month or a day left out is the first. */
export function tidyDate(typed: string): string {
  const [, year = '', month = '1', day = '1'] = /(\d{4})\D*(\d\d?)?\D*(\d\d?)?/.exec(typed) ?? [];
  const date = `${year}-${pad(month)}-${pad(day)}`;
  return dayjs(date, 'YYYY-MM-DD', true).isValid() ? date : '';
}

/** Typed digits as a pace: 5 and 500 are 5:00, 475 is 5:15. */
export function tidyPace(typed: string): string {
  const digits = delNoNumber(typed);
  return digits && ToPaceFormat(GetSecond(rpad(digits, '0', 3)));
}

/** The digits that give this pace, for typing on: 500 for 5:00, 960 for 10:00. */
export function digitsOfPace(pace: string): string {
  const second = GetSecond(pace);
  const minutes = Math.min(9, Math.floor(second / 60));
  return pace && pad(100 * minutes + second - 60 * minutes, 3);
}

export function tidyNumber(typed: string): string {
  const digits = delNoNumber(typed);
  return digits && String(Number(digits));
}

/** What was typed, as it counts and as the fields show it once they are left. */
export const tidyFilters = (typed: Filters): Filters => ({
  ...typed,
  dateFrom: tidyDate(typed.dateFrom),
  dateTo: tidyDate(typed.dateTo),
  distanceFrom: tidyNumber(typed.distanceFrom),
  distanceTo: tidyNumber(typed.distanceTo),
  averagePaceFrom: tidyPace(typed.averagePaceFrom),
  averagePaceTo: tidyPace(typed.averagePaceTo),
  averageHRFrom: tidyNumber(typed.averageHRFrom),
  averageHRTo: tidyNumber(typed.averageHRTo),
  maxHRFrom: tidyNumber(typed.maxHRFrom),
  maxHRTo: tidyNumber(typed.maxHRTo),
});

/**
 * How the statistics of what was found open: over all time where only a shoe was chosen, whatever its keyword. Nothing
 * where no filter is set.
 */
export function statisticsOf(filters: Filters): {isOfShoe: boolean} | undefined {
  const isSet = (name: keyof Filters) => filters[name] !== noFilters[name];
  const set = (Object.keys(noFilters) as (keyof Filters)[]).filter(isSet);
  if (set.length === 0) return undefined;
  const besideShoe: readonly string[] = ['shoeId', 'keyword', 'isOnlyLocal'];
  return {isOfShoe: filters.shoeId !== '' && set.every(name => besideShoe.includes(name))};
}

/** A run that has no value lies between no bounds, unless none are set. */
function isBetween<Value extends number | string>(value?: Value, one?: Value, other?: Value) {
  if (one === undefined && other === undefined) return true;
  if (value === undefined) return false;
  const isSwapped = one !== undefined && other !== undefined && one > other;
  const [low, high] = isSwapped ? [other, one] : [one, other];
  return (low === undefined || value >= low) && (high === undefined || value <= high);
}

const numberOf = (value: string | number | undefined) => {
  const number = Number.parseFloat(String(value));
  return Number.isNaN(number) ? undefined : number;
};

/** A run without a pace counts as faster than all others. */
function isPaceBetween(pace: string, slow: string, fast: string): boolean {
  if (slow && fast && !IsPaceLTE(slow, fast)) return isPaceBetween(pace, fast, slow);
  return (!slow || IsPaceLTE(slow, pace)) && (!fast || IsPaceLTE(pace, fast));
}

/** The runs that all filters let through. */
export function filterRuns(runs: ListedRun[], filters: Filters, backup: string): ListedRun[] {
  const {keyword, exceptKeyword, shoeId, isOnlyLocal, averagePaceFrom, averagePaceTo} = filters;
  const dates = [filters.dateFrom || undefined, filters.dateTo || undefined] as const;
  const distances = [numberOf(filters.distanceFrom), numberOf(filters.distanceTo)] as const;
  const averages = [numberOf(filters.averageHRFrom), numberOf(filters.averageHRTo)] as const;
  const maxima = [numberOf(filters.maxHRFrom), numberOf(filters.maxHRTo)] as const;
  const says = ({dayLabel, summary}: ListedRun, word: string) =>
    [dayLabel, summary.name, summary.comment].some(text => text?.includes(word));

  return runs.filter(run => {
    const {summary} = run;
    return (
      (!keyword || says(run, keyword)) &&
      (!exceptKeyword || !says(run, exceptKeyword)) &&
      isBetween(summary.date, ...dates) &&
      isBetween(numberOf(summary.totalDistance), ...distances) &&
      (!shoeId || String(summary.shoeId) === shoeId) &&
      isPaceBetween(summary.averagePace ?? '', averagePaceFrom, averagePaceTo) &&
      isBetween(numberOf(run.averageHeartRate), ...averages) &&
      isBetween(numberOf(summary.heartRate_run?.max), ...maxima) &&
      !(isOnlyLocal && isUploaded(summary, backup))
    );
  });
}
