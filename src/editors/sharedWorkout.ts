import {fitsMode} from '@/records/RunDataUtil';
import {
  isMarker,
  isPaceOf,
  marker,
  type OverrideList,
  overrideLists,
  overridesOf,
  withDerived,
} from '@/records/workout';
import {GetSecond, parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import type {PaceMode, PlanItem} from '@/types/plan';

// What a code may hold. A row that is run more often is written as several.
const MOST_ROWS = 1000;
const MOST_REPETITIONS = 99;
const MOST_METRES = 99_999;
const MOST_REST = 9999;

type SharedRow = Omit<PlanItem, 'count' | 'rest'> & {count?: number; rest?: number};
type SharedWorkout = {kbn: 'free' | 'both' | 'marathon' | 'ziz' | ''; key: ''; planList: SharedRow[]};

/** What a row has besides when its pace has a name. */
const namedFields = (row: PlanItem) => ({
  ...(row.plusMinus && {plusMinus: row.plusMinus}),
  ...overridesOf(row),
});

function sharedRow(row: PlanItem, count: number, hasNames: boolean): SharedRow {
  const {timeMode, repeatStart, repeatEnd, isRepeat, distance = 0, planTime, time1k} = row;
  return {
    ...(timeMode && {timeMode}),
    ...(repeatStart && {repeatStart}),
    ...(repeatEnd && {repeatEnd}),
    ...(isRepeat && {isRepeat}),
    ...(hasNames && namedFields(row)),
    ...(!repeatEnd && {count}),
    ...(!isMarker(row) && {
      distance: Math.min(distance, MOST_METRES),
      ...(hasNames && {pace: row.pace}),
      planTime,
      time1k,
      rest: Math.min(parseWholeNumber(row.rest), MOST_REST),
    }),
  };
}

/** 250 repetitions become 99, 99 and 52. */
function portions(row: PlanItem): number[] {
  const count = Math.max(1, parseWholeNumber(row.count));
  if (isMarker(row)) return [count];
  const rows = Math.ceil(count / MOST_REPETITIONS);
  return Array.from({length: rows}, (_, index) =>
    Math.min(MOST_REPETITIONS, count - index * MOST_REPETITIONS),
  );
}

/** Whose groups have the paces that the rows name. */
function groupsOf(rows: readonly PlanItem[]): SharedWorkout['kbn'] {
  const [isMarathon, isZiz] = [fitsMode(rows, 'MARATHON'), fitsMode(rows, 'ZIZ')];
  return isMarathon && isZiz ? 'both' : isMarathon ? 'marathon' : isZiz ? 'ziz' : '';
}

/** The rows as a share code carries them; with a `paceMode` the names of their paces go along. */
export const shareWorkout = (rows: readonly PlanItem[], paceMode?: PaceMode): SharedWorkout => ({
  kbn: paceMode ? groupsOf(rows) : 'free',
  key: '',
  planList: rows.flatMap(row => portions(row).map(count => sharedRow(row, count, Boolean(paceMode)))),
});

/** Names of paces that a code can't carry, and what stands for them there. */
const CODED_NAMES = [
  ['节奏', 'Tempo'],
  ['全马', 'Marathon'],
  ['半马', 'Half'],
  ['恢复', 'Recovery'],
  ['有氧', 'aerobic'],
  ['高氧', 'hyperoxia'],
];
export const writeNames = (json: string) =>
  CODED_NAMES.reduce((text, [name, code]) => text.replaceAll(name, code), json);
export const readNames = (json: string) =>
  CODED_NAMES.reduce((text, [name, code]) => text.replaceAll(code, name), json);

/** Whether a workout that was shared for these groups means something to an editor. */
export function isMeantFor(payload: unknown, paceMode?: PaceMode): boolean {
  const kbn = isRecord(payload) ? payload.kbn : '';
  if (!paceMode) return true;
  return kbn !== 'free' && kbn !== (paceMode === 'MARATHON' ? 'ziz' : 'marathon');
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

/** A whole number, or its digits; nothing else passes. */
function numberWithin(value: unknown, least: number, most: number): number | undefined {
  const number = typeof value === 'string' && /^\d+$/.test(value) ? Number(value) : value;
  return typeof number === 'number' && Number.isInteger(number) && number >= least && number <= most
    ? number
    : undefined;
}

/** "4:10", "1:05:00", seconds alone, or nothing. */
const isTime = (value: unknown): value is string =>
  typeof value === 'string' && /^(\d{1,3}(:\d\d){0,2})?$/.test(value);

const isAnyPace = (value: unknown): value is string =>
  typeof value === 'string' && (isPaceOf('MARATHON', value) || isPaceOf('ZIZ', value));

/** What the values for some groups must look like. */
const OF_GROUPS: Record<OverrideList, (entry: Record<string, unknown>) => boolean> = {
  teamCount: ({count}) => numberWithin(count, 1, MOST_REPETITIONS) !== undefined,
  teamDistance: ({distance}) => numberWithin(distance, 0, MOST_METRES) !== undefined,
  teamPace: ({pace}) => isAnyPace(pace),
  teamRest: ({rest}) => numberWithin(rest, 0, MOST_REST) !== undefined,
  teamTime: ({planTime}) => isTime(planTime),
};
const MOST_OF_GROUPS = 50;

/** The named pace of a row with all that changes it; nothing when one of these isn't what an editor writes. */
function readNamed(value: Record<string, unknown>): PlanItem | undefined {
  const {pace, plusMinus = 0} = value;
  if (pace !== undefined && !isAnyPace(pace)) return undefined;
  if (!Number.isInteger(plusMinus) || Math.abs(Number(plusMinus)) > 120) return undefined;
  const named: PlanItem = {...(plusMinus !== 0 && {plusMinus: Number(plusMinus)})};
  for (const list of overrideLists) {
    const entries = value[list];
    if (entries === undefined) continue;
    const isValid = (entry: unknown) =>
      isRecord(entry) &&
      numberWithin(entry.name, 0, 999) !== undefined &&
      (entry.op === 'LE' || entry.op === 'GE') &&
      OF_GROUPS[list](entry);
    if (!Array.isArray(entries) || entries.length > MOST_OF_GROUPS || !entries.every(isValid))
      return undefined;
    Reflect.set(named, list, entries);
  }
  return named;
}

function readRow(value: unknown, hasNames: boolean): PlanItem | undefined {
  if (!isRecord(value)) return undefined;
  const count = numberWithin(value.count, 1, MOST_REPETITIONS);
  if (value.repeatEnd) return {...marker('repeatEnd')};
  const named = hasNames ? readNamed(value) : {};
  if (count === undefined || !named) return undefined;
  if (value.repeatStart) return {...marker('repeatStart'), ...named, count};

  const distance = numberWithin(value.distance, 0, MOST_METRES);
  const rest = numberWithin(value.rest ?? 0, 0, MOST_REST);
  const {time1k = '', planTime = ''} = value;
  if (distance === undefined || rest === undefined || !isTime(time1k) || !isTime(planTime)) return undefined;
  const timed = value.timeMode ? {timeMode: true} : {};
  if (hasNames) {
    const pace = isAnyPace(value.pace) ? value.pace : time1k;
    return {...timed, ...named, count, distance, pace, planTime, rest};
  }
  const row = {count, distance, pace: time1k, second1k: GetSecond(time1k), time1k, planTime, rest};
  return withDerived({...timed, ...row});
}

/** The rows of a shared workout; nothing when a single one of them is not what an editor writes. */
export function readSharedWorkout(payload: unknown, paceMode?: PaceMode): PlanItem[] | undefined {
  const planList = isRecord(payload) && payload.planList;
  if (!Array.isArray(planList) || planList.length === 0 || planList.length > MOST_ROWS) return undefined;
  const rows = planList.map(row => readRow(row, Boolean(paceMode)));
  return rows.every(row => row !== undefined) ? rows : undefined;
}

/** The name under which a shared workout lies in the cloud; empty when its rows are in the code itself. */
export const cloudKey = (payload: unknown): string =>
  isRecord(payload) && typeof payload.key === 'string' ? payload.key : '';
