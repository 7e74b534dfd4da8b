import type {RunSummary} from '@/types/run';
import {getKey} from './keys';

/**
 * The newest first: by their days, and within a day by their starts, wherever the phone is now. Without a start time a
 * run counts as the first of its day.
 */
function compare(a: RunSummary, b: RunSummary): number {
  if (a.date !== b.date) return a.date < b.date ? 1 : -1;
  return (b.startTimeMilliSecond || 0) - (a.startTimeMilliSecond || 0);
}

/** Puts a row where its run belongs, in the place of the rows with the given keys. */
export function putRow(list: RunSummary[], row: RunSummary, replaced: string[]): RunSummary[] {
  const old = list.findIndex(other => replaced.includes(getKey(other)));
  if (replaced.length === 1 && old >= 0 && compare(list[old], row) === 0) {
    return list.map((other, index) => (index === old ? row : other));
  }
  const others = list.filter(other => !replaced.includes(getKey(other)));
  const next = others.findIndex(other => compare(row, other) <= 0);
  return next < 0 ? [...others, row] : [...others.slice(0, next), row, ...others.slice(next)];
}

export const newestFirst = (rows: RunSummary[]): RunSummary[] => [...rows].sort(compare);
