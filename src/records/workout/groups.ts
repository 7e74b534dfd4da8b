import {GetSecond, GetSecondByTime, isEmpty, ToPaceFormat} from '@/shell/CommonUtil';
import type {GroupOverride, PaceGroup, PaceMode, PlanItem} from '@/types/plan';
import {getZizPace} from '../pace/groupPaces';
import {blockAround, isMarker} from './laps';
import {withDerived} from './rows';

/** Whose paces the names in a workout mean. */
export type Pacing = {paceMode: PaceMode | undefined; group: PaceGroup};

/** Seconds per km of a pace that is written out; 0 for a name, though "10k" has digits, too. */
export const writtenPace = (pace: string | undefined) =>
  /^\d{1,2}:?\d\d$/.test(pace ?? '') ? GetSecond(pace) : 0;

/** The row with the pace that its name means for the group, and the time or the distance that follows. */
export function atPaceOf(row: PlanItem, {paceMode, group}: Pacing): PlanItem {
  if (isMarker(row)) return row;
  const named = writtenPace(getZizPace(paceMode, group, row.pace ?? ''));
  const second1k = named && named + (row.plusMinus ?? 0);
  return withDerived({...row, second1k, time1k: ToPaceFormat(second1k)});
}

/** The lists of a row with what it has for some groups in place of its own values, in the order in which they count. */
const OVERRIDES = {
  teamCount: 'count',
  teamDistance: 'distance',
  teamPace: 'pace',
  teamRest: 'rest',
  teamTime: 'planTime',
} as const;
type List = keyof typeof OVERRIDES;
export const overrideLists = Object.keys(OVERRIDES) as List[];

/** Colour groups have no number, so that nothing holds for them. */
const holdsFor = (code: string, {op, name}: GroupOverride<string>) =>
  op === 'LE' ? Number(code) <= Number(name) : Number(code) >= Number(name);

/** The row with the values that it has for a group. Where it names none, those of the group before stay. */
export function withOverrides(row: PlanItem, code: string): PlanItem {
  const changed = {...row};
  for (const list of overrideLists) {
    const field = OVERRIDES[list];
    const entries: readonly GroupOverride<string>[] = row[list] ?? [];
    const entry = entries.find(one => holdsFor(code, one));
    if (entry) Reflect.set(changed, field, Reflect.get(entry, field));
  }
  return changed;
}

/** What the lists of a row have left empty, in the words of a message. */
function lacking(row: PlanItem): string[] {
  return overrideLists
    .filter(list => {
      const value = row[OVERRIDES[list]];
      return row[list] && (isEmpty(value) || (list === 'teamTime' && GetSecondByTime(String(value)) === 0));
    })
    .map(list => `\r\n计划有误，${list}缺少${OVERRIDES[list]}`);
}

/**
 * The workout for a group, and what is wrong with it. Of one that is being run, `reached` rows were begun: these keep their
 * values, and those that won't be run again their paces, too.
 */
export function forGroup(rows: readonly PlanItem[], pacing: Pacing, reached = 0) {
  const open = reached > 0 ? (blockAround(rows, reached - 1)?.start ?? reached - 1) : 0;
  const planned = rows.map((row, index) => {
    if (index < open) return row;
    const hasBegun = row.editStatus?.delete === false;
    return atPaceOf(hasBegun ? row : withOverrides(row, pacing.group.colorNameE), pacing);
  });
  return {rows: planned, wrong: planned.flatMap(lacking)};
}
