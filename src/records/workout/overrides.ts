import {copyJson, GetSecondByTime, isEmpty} from '@/shell/CommonUtil';
import type {GroupOverride, PlanItem} from '@/types/plan';

/** The lists of a row with what it has for some groups in place of its own values, in the order in which they count. */
const OVERRIDES = {
  teamCount: 'count',
  teamDistance: 'distance',
  teamPace: 'pace',
  teamRest: 'rest',
  teamTime: 'planTime',
} as const;
export type OverrideList = keyof typeof OVERRIDES;
export const overrideLists = Object.keys(OVERRIDES) as OverrideList[];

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

/** What the lists of the rows have left empty, in the words of messages. */
export const lacking = (rows: readonly PlanItem[]): string[] => rows.flatMap(lackingIn);

function lackingIn(row: PlanItem): string[] {
  return overrideLists
    .filter(list => {
      const value = row[OVERRIDES[list]];
      return row[list] && (isEmpty(value) || (list === 'teamTime' && GetSecondByTime(String(value)) === 0));
    })
    .map(list => `\r\n计划有误，${list}缺少${OVERRIDES[list]}`);
}

/** The lists of a row, free to be changed. */
export const overridesOf = (row: PlanItem): Pick<PlanItem, OverrideList> =>
  Object.fromEntries(overrideLists.filter(list => row[list]).map(list => [list, copyJson(row[list])]));

/** The row for all groups alike. */
export function withoutOverrides(row: PlanItem): PlanItem {
  const plain = {...row};
  for (const list of overrideLists) Reflect.deleteProperty(plain, list);
  return plain;
}

/** Whether two rows are run at one pace, and will be for every group. */
export const isSamePace = (a: PlanItem, b: PlanItem) =>
  a.pace === b.pace &&
  (a.plusMinus ?? 0) === (b.plusMinus ?? 0) &&
  overrideLists.every(
    list => a[list] === b[list] || JSON.stringify(a[list] ?? []) === JSON.stringify(b[list] ?? []),
  );
