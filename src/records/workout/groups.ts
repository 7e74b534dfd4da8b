import {GetSecond, ToPaceFormat} from '@/shell/CommonUtil';
import type {PaceGroup, PaceMode, PlanItem} from '@/types/plan';
import {getZizPace, isPaceName} from '../pace/groupPaces';
import {blockAround, isMarker} from './laps';
import {withOverrides} from './overrides';
import {withDerived} from './rows';

/** Whose paces the names in a workout mean. */
export type Pacing = {paceMode: PaceMode | undefined; group: PaceGroup};

/** The names of paces that a row can have, from slow to fast. */
export const NAMED_PACES = {
  MARATHON: ['恢复', '有氧', '高氧', '全马', '半马', '节奏', '10k', '5k', '3k', 'Mile'],
  ZIZ: ['Long', 'Marathon', 'Tempo', '10k', '5k', 'Mile'],
};

/** Seconds per km of a pace that is written out; 0 for a name, though "10k" has digits, too. */
export const writtenPace = (pace: string | undefined) =>
  /^\d{1,2}:?\d\d$/.test(pace ?? '') ? GetSecond(pace) : 0;

/** Whether it is a pace written out, or a name that the groups of the mode have. */
export const isPaceOf = (paceMode: PaceMode, pace: string) =>
  writtenPace(pace) > 0 || isPaceName(paceMode, pace);

/** The row with the pace that its name means for the group, and the time or the distance that follows. */
export function atPaceOf(row: PlanItem, {paceMode, group}: Pacing): PlanItem {
  if (isMarker(row)) return row;
  const named = writtenPace(getZizPace(paceMode, group, row.pace ?? ''));
  const second1k = named && named + (row.plusMinus ?? 0);
  return withDerived({...row, second1k, time1k: ToPaceFormat(second1k)});
}

/**
 * The workout for a group. Of one that is being run, `reached` rows were begun: these keep their
 * values, and those that won't be run again their paces, too.
 */
export function forGroup(rows: readonly PlanItem[], pacing: Pacing, reached = 0): PlanItem[] {
  const open = reached > 0 ? (blockAround(rows, reached - 1)?.start ?? reached - 1) : 0;
  return rows.map((row, index) => {
    if (index < open) return row;
    const hasBegun = row.editStatus?.delete === false;
    return atPaceOf(hasBegun ? row : withOverrides(row, pacing.group.colorNameE), pacing);
  });
}
