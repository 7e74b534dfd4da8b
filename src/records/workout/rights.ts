import type {EditStatus, PlanItem} from '@/types/plan';
import {blockAround} from './laps';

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
  const {start: blockStart, end: blockEnd} = blockAround(rows, current) ?? {start: -1, end: -1};

  const rights = (index: number): EditStatus => {
    if (index === blockStart) return atLeast(pass);
    if (index === blockEnd) return {...NONE, delete: pass === 1};
    if (blockStart >= 0 && pass > 1 && index > blockStart && index < blockEnd) return NONE;
    if (index === current) return atLeast(repetition);
    return index < current ? NONE : ALL;
  };
  return rows.map((row, index) => ({...row, editStatus: rights(index)}));
}
