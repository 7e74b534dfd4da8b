import type {RunSummary} from '@/types/run';
import {getKey, getPosition} from './keys';

/** Puts a row where its run belongs, in the place of the rows with the given keys. */
export function putRow(list: RunSummary[], row: RunSummary, replaced: string[]): RunSummary[] {
  const position = getPosition(row);
  const old = list.findIndex(other => replaced.includes(getKey(other)));
  if (replaced.length === 1 && old >= 0 && getPosition(list[old]) === position) {
    return list.map((other, index) => (index === old ? row : other));
  }
  const others = list.filter(other => !replaced.includes(getKey(other)));
  const next = others.findIndex(
    other => other.date < row.date || (other.date === row.date && getPosition(other) <= position),
  );
  return next < 0 ? [...others, row] : [...others.slice(0, next), row, ...others.slice(next)];
}

export function newestFirst(rows: RunSummary[]): RunSummary[] {
  return rows
    .map(row => ({row, position: getPosition(row)}))
    .sort((a, b) => (a.position < b.position ? 1 : a.position > b.position ? -1 : 0))
    .map(({row}) => row);
}
