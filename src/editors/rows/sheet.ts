import {arranged, hasOpenBlock, marker} from '@/records/workout';
import {copyJson} from '@/shell/CommonUtil';
import type {PlanItem} from '@/types/plan';

/** The rows of an editor and the row before which the next one is inserted. */
export type Sheet = {rows: PlanItem[]; insertAt: number};

/** What an operation answers: the changed sheet, or the words with which it refuses. */
export type Outcome = Sheet | string;

const sheet = (rows: readonly PlanItem[], insertAt: number): Sheet => ({
  rows: arranged(rows),
  insertAt: Math.max(0, Math.min(insertAt, rows.length - 1)),
});

const HAS_BEGUN = '\n该计划已开跑, 不能删除';

export const openSheet = (rows: readonly PlanItem[]) => sheet(rows, 0);

export const replaceRows = ({insertAt}: Sheet, rows: readonly PlanItem[]) => sheet(rows, insertAt);

export const append = ({rows, insertAt}: Sheet, ...added: PlanItem[]) => sheet([...rows, ...added], insertAt);

/** The marked row stays marked, so that further rows are inserted below the new one. */
export function insertBefore({rows, insertAt}: Sheet, row: PlanItem): Outcome {
  if (rows[insertAt]?.editStatus?.insert === false) return '\n跑步中，不可编辑已跑计划';
  return sheet([...rows.slice(0, insertAt), row, ...rows.slice(insertAt)], insertAt + 1);
}

/** Opens a repeat block at the end, or closes the open one. */
export const toggleRepeat = (before: Sheet) =>
  append(before, marker(hasOpenBlock(before.rows) ? 'repeatEnd' : 'repeatStart'));

/** Puts a copy of a row at the end, free of what a running workout forbids there. */
export function copyRow(before: Sheet, at: number): Sheet {
  const {editStatus: _, key: __, ...fields} = before.rows[at];
  return append(before, copyJson(fields));
}

export function removeLast({rows, insertAt}: Sheet): Outcome {
  if (rows.length <= 1) return {rows, insertAt};
  if (rows.at(-1)?.editStatus?.delete === false) return HAS_BEGUN;
  return sheet(rows.slice(0, -1), insertAt);
}

export function deleteRow({rows, insertAt}: Sheet, at: number): Outcome {
  if (rows.length <= 1) return {rows, insertAt};
  if (rows[at].editStatus?.delete === false) return HAS_BEGUN;
  return sheet(
    rows.filter((_, index) => index !== at),
    at < insertAt ? insertAt - 1 : insertAt,
  );
}

/** Changes the fields of one row; the next row is inserted before it. */
export function editRow(before: Sheet, key: number, edit: (row: PlanItem) => PlanItem | string): Outcome {
  const at = before.rows.findIndex(row => row.key === key);
  if (at < 0) return before;
  const edited = edit(before.rows[at]);
  if (typeof edited === 'string') return edited;
  return {rows: before.rows.map((row, index) => (index === at ? edited : row)), insertAt: at};
}
