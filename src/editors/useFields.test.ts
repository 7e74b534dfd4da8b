/*
 * Checks when a typed count reaches the row. typeCount passes the digits to onType, merges in what
 * changed meanwhile, and leaves the field with the same digits. useFields is built anew for each
 * step, so it sees the current row, and works as a plain function because it calls no React hooks.
 */
import {expect, test} from 'vitest';
import {parseRows} from '@/records/workout/notation';
import type {PlanItem} from '@/types/plan';
import {useFields as fieldsOf} from './useFields';

/** Types a count into the field of a row, then something else changes the row, then the field is left. */
function typeCount(digits: string, row: PlanItem, meanwhile: Partial<PlanItem> = {}) {
  let outcome: PlanItem | string = row;
  const fields = () =>
    fieldsOf({
      row,
      isMarked: false,
      disabled: false,
      isTreadmill: false,
      m100: false,
      m200: false,
      m400: false,
      // A refused edit answers text: the row stays as it was and the text becomes the result.
      onEdit: (_, edit) => {
        outcome = edit(row);
        if (typeof outcome !== 'string') row = outcome;
      },
    });
  fields().count.onType(digits);
  row = {...row, ...meanwhile};
  fields().count.onLeave(digits);
  return typeof outcome === 'string' ? outcome : row.count;
}

const [row] = parseRows('3x400');
/**
 * With minCount 2, typing 1 is held back by onType and refused only on leaving.
 */
const running = {...row, editStatus: {insert: false, update: true, delete: false, minCount: 2}};

test.each([
  ['a typed count counts', typeCount('5', row), 5],
  ['the group chosen meanwhile has its own', typeCount('5', row, {count: 4}), 4],
  ['too few for a row under way are refused', typeCount('1', running), '\n该计划已开跑, 个数不能小于2 '],
])('%s', (_, count, expected) => expect(count).toBe(expected));
