import {isMarker, marker, withDerived} from '@/records/workout';
import {GetSecond, parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import type {PlanItem} from '@/types/plan';

// What a code may hold. A row that is run more often is written as several.
const MOST_ROWS = 1000;
const MOST_REPETITIONS = 99;
const MOST_METRES = 99_999;
const MOST_REST = 9999;

type SharedRow = Omit<PlanItem, 'count' | 'rest'> & {count?: number; rest?: number};
type SharedWorkout = {kbn: 'free'; key: ''; planList: SharedRow[]};

function sharedRow(row: PlanItem, count: number): SharedRow {
  const {timeMode, repeatStart, repeatEnd, isRepeat, distance = 0, planTime, time1k} = row;
  return {
    ...(timeMode && {timeMode}),
    ...(repeatStart && {repeatStart}),
    ...(repeatEnd && {repeatEnd}),
    ...(isRepeat && {isRepeat}),
    ...(!repeatEnd && {count}),
    ...(!isMarker(row) && {
      distance: Math.min(distance, MOST_METRES),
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

/** The rows of the interval editor as a share code carries them. */
export const shareWorkout = (rows: readonly PlanItem[]): SharedWorkout => ({
  kbn: 'free',
  key: '',
  planList: rows.flatMap(row => portions(row).map(count => sharedRow(row, count))),
});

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

function readRow(value: unknown): PlanItem | undefined {
  if (!isRecord(value)) return undefined;
  const count = numberWithin(value.count, 1, MOST_REPETITIONS);
  if (value.repeatEnd) return {...marker('repeatEnd')};
  if (count === undefined) return undefined;
  if (value.repeatStart) return {...marker('repeatStart'), count};

  const distance = numberWithin(value.distance, 0, MOST_METRES);
  const rest = numberWithin(value.rest ?? 0, 0, MOST_REST);
  const {time1k = '', planTime = ''} = value;
  if (distance === undefined || rest === undefined || !isTime(time1k) || !isTime(planTime)) return undefined;
  const row = {count, distance, pace: time1k, second1k: GetSecond(time1k), time1k, planTime, rest};
  return withDerived(value.timeMode ? {...row, timeMode: true} : row);
}

/** The rows of a shared workout; nothing when a single one of them is not what an editor writes. */
export function readSharedWorkout(payload: unknown): PlanItem[] | undefined {
  const planList = isRecord(payload) && payload.planList;
  if (!Array.isArray(planList) || planList.length === 0 || planList.length > MOST_ROWS) return undefined;
  const rows = planList.map(readRow);
  return rows.every(row => row !== undefined) ? rows : undefined;
}

/** The name under which a shared workout lies in the cloud; empty when its rows are in the code itself. */
export const cloudKey = (payload: unknown): string =>
  isRecord(payload) && typeof payload.key === 'string' ? payload.key : '';
