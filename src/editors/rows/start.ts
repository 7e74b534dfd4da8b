import {hasOpenBlock, isMarker, lapCount, MOST_LAPS, overridesOf, toStoredRow} from '@/records/workout';
import {parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import type {PlanItem} from '@/types/plan';
import {type Outcome, replaceRows, type Sheet, toggleRepeat} from './sheet';

export const TOO_MANY_LAPS = '\r\n圈数太多，请减少个数或重复次数！';

/** Tidies the rows up for a run: an open block is closed, and there is no rest behind the last lap. */
export function finish(sheet: Sheet): Outcome {
  if (!sheet.rows.some(row => row.distance)) return '\r\n请修改跑步的距离！';
  if (lapCount(sheet.rows) > MOST_LAPS) return TOO_MANY_LAPS;
  if (hasOpenBlock(sheet.rows)) return toggleRepeat(sheet);
  const last = sheet.rows.length - 1;
  const isOnce = Number(sheet.rows[last].count) === 1;
  return isOnce ? replaceRows(sheet, [...sheet.rows.slice(0, last), {...sheet.rows[last], rest: 0}]) : sheet;
}

/** A row whose pace has a name, as plans keep it. */
export const toSavedRow = (row: PlanItem): PlanItem => ({
  ...(row.isRepeat && {isRepeat: true}),
  ...toStoredRow(row),
  ...overridesOf(row),
});

/** The same for every group to read with its own paces. */
export const toSharedRow = (row: PlanItem): PlanItem => ({...toSavedRow(row), time1k: undefined});

/** The rows that mean something to a run. */
export const rowsToRun = (rows: readonly PlanItem[]) =>
  rows.filter(row => isMarker(row) || row.distance || parseWholeNumber(row.rest) > 0);
