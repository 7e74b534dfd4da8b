import {GetSecondByTime, ToPaceFormat} from '@/shell/CommonUtil';
import type {PlanItem} from '@/types/plan';

/** A row as it begins in the interval editor. */
export const NEW_ROW: PlanItem = {
  count: '1',
  distance: 1000,
  pace: '5:00',
  second1k: 300,
  time1k: '5:00',
  planTime: '5:00',
  rest: '0',
};

/** A marker that opens or closes a repeat block; the count of the first is the number of passes. */
export const marker = (kind: 'repeatStart' | 'repeatEnd'): PlanItem => ({
  [kind]: true,
  count: 2,
  distance: 0,
});

/** Of distance and time the runner gives one; the other follows from the pace. */
export function withDerived(row: PlanItem): PlanItem {
  const secondsPerKm = Number(row.second1k ?? 0);
  if (!row.timeMode) return {...row, planTime: ToPaceFormat((secondsPerKm * (row.distance ?? 0)) / 1000)};
  if (secondsPerKm <= 0) return row;
  return {...row, distance: Math.trunc((GetSecondByTime(row.planTime) * 1000) / secondsPerKm)};
}

/** A row as plans and runs keep it: with numbers, and only the flags that are set. */
export const toStoredRow = (row: PlanItem): PlanItem => ({
  ...(row.timeMode && {timeMode: true}),
  ...(row.repeatStart && {repeatStart: true}),
  ...(row.repeatEnd && {repeatEnd: true}),
  ...(row.plusMinus && {plusMinus: row.plusMinus}),
  count: Number(row.count ?? 0),
  distance: Number(row.distance ?? 0),
  rest: Number(row.rest ?? 0),
  pace: row.pace,
  time1k: row.time1k,
  planTime: row.planTime,
});

/** Gives the rows their places, and those inside a repeat block their flag. Rows that were right stay the same objects. */
export function arranged(rows: readonly PlanItem[]): PlanItem[] {
  let nextKey = rows.reduce((highest, {key = -1}) => Math.max(highest, key), -1) + 1;
  let inBlock = false;
  return rows.map((row, index) => {
    if (row.repeatStart || row.repeatEnd) inBlock = false;
    const isRight = row.index === index && row.key !== undefined && Boolean(row.isRepeat) === inBlock;
    const {isRepeat: _, ...fields} = row;
    const placed = isRight
      ? row
      : {...fields, ...(inBlock && {isRepeat: true}), index, key: row.key ?? nextKey++};
    if (row.repeatStart) inBlock = true;
    return placed;
  });
}
