import type {PlanItem} from '@/types/plan';

/** What a row can have for some groups, in the order of the dialog. */
export const ADJUSTED = {
  teamCount: {field: 'count', word: '个数'},
  teamDistance: {field: 'distance', word: '距离'},
  teamPace: {field: 'pace', word: '配速'},
  teamRest: {field: 'rest', word: '休息'},
} as const;
export type AdjustedList = keyof typeof ADJUSTED;
const ADJUSTED_LISTS = Object.keys(ADJUSTED) as AdjustedList[];

/** A value for the groups up to a marathon target; that of the last entry is for all slower ones. */
export type Entry = {name: number; value: string | number};
export type Adjustment = {plusMinus: number} & Record<AdjustedList, Entry[]>;

export function openAdjustment(row: PlanItem): Adjustment {
  const entries = (list: AdjustedList): Entry[] =>
    (row[list] ?? []).map(entry => ({
      name: Number(entry.name),
      value: Reflect.get(entry, ADJUSTED[list].field) ?? '',
    }));
  return {
    plusMinus: row.plusMinus ?? 0,
    teamCount: entries('teamCount'),
    teamDistance: entries('teamDistance'),
    teamPace: entries('teamPace'),
    teamRest: entries('teamRest'),
  };
}

const MOST_ENTRIES = 6;
const nextTarget = (name: number) => ((name + 15) % 100 >= 60 ? name + 55 : name + 15);

/** One more entry, or the first two. */
export function withEntry(entries: readonly Entry[], value: Entry['value']): Entry[] {
  const last = entries.at(-1);
  if (entries.length >= MOST_ENTRIES) return [...entries];
  if (!last) return [300, 315].map(name => ({name, value}));
  return [...entries, {name: last.name ? nextTarget(last.name) : 300, value: last.value}];
}

/** The adjusted row, or what is still missing. */
export function adjustRow(row: PlanItem, adjustment: Adjustment): PlanItem | string {
  const incomplete = ADJUSTED_LISTS.findLast(list =>
    adjustment[list].some(({name, value}) => !name || value === ''),
  );
  if (incomplete) return `\n${ADJUSTED[incomplete].word}还有未输入的项目`;
  if (ADJUSTED_LISTS.some(list => adjustment[list].length === 1)) return '\n按组调整要么0个，要么2个以上';

  const {plusMinus: _, ...adjusted} = row;
  const {plusMinus} = adjustment;
  if (plusMinus !== 0 && !row.repeatStart) Object.assign(adjusted, {plusMinus});
  for (const list of ADJUSTED_LISTS) {
    const entries = adjustment[list];
    Reflect.deleteProperty(adjusted, list);
    if (entries.length === 0) continue;
    const last = entries.length - 1;
    const overrides = entries.map(({name, value}, place) => ({
      name,
      op: place === last ? 'GE' : 'LE',
      [ADJUSTED[list].field]: value,
    }));
    Reflect.set(adjusted, list, overrides);
  }
  return adjusted;
}
