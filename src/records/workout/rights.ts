import type {EditStatus, PlanItem} from '@/types/plan';

const NONE: EditStatus = {insert: false, update: false, delete: false};
const ALL: EditStatus = {insert: true, update: true, delete: true, minCount: 0};
const atLeast = (minCount: number): EditStatus => ({insert: false, update: true, delete: false, minCount});

/**
 * Marks what may still be changed while a workout is being run: `current` is the index of the row, `repetition` and
 * `pass` (of its repeat block) count from 1. What was run stays, what is to come is free.
 */
export function withRights(
  rows: readonly PlanItem[],
  {current, repetition, pass}: {current: number; repetition: number; pass: number},
): PlanItem[] {
  const before = rows.slice(0, current).findLastIndex(row => row.repeatStart || row.repeatEnd);
  const blockStart = rows[before]?.repeatStart ? before : -1;
  const blockEnd = blockStart < 0 ? -1 : rows.findIndex((row, index) => index > current && row.repeatEnd);

  const rights = (index: number): EditStatus => {
    if (index === blockStart) return atLeast(pass);
    if (index === blockEnd) return {...NONE, delete: pass === 1};
    if (blockStart >= 0 && pass > 1 && index > blockStart && index < blockEnd) return NONE;
    if (index === current) return atLeast(repetition);
    return index < current ? NONE : ALL;
  };
  return rows.map((row, index) => ({...row, editStatus: rights(index)}));
}
