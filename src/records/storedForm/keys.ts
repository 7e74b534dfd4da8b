import dayjs from 'dayjs';
import {isEmpty} from '@/shell/CommonUtil';
import type {Config} from '@/types/config';
import type {RunSummary} from '@/types/run';

type Dated = Pick<RunSummary, 'date' | 'startTimeMilliSecond'>;

/** What the documents of the store are called, told by a piece of their key; the first that fits counts. */
const KEY_TYPES = [
  ['STRIDON_KEY_SPEED_RUN', 'old ziz'],
  ['STORAGE_KEY_FREE_SPEED_RUN', 'old free'],
  ['STRIDON_KEY_RACE', 'old race'],
  ['STORAGE_KEY_CONFIG', 'CONFIG'],
  ['KEY_PLAN_LIST', 'ZIZ PLAN'],
  ['KEY_PLAN_RUNNER', 'Runner tab'],
  ['KEY_PLAN_STRIDON', 'Stridon tab'],
  ['STRIDON_KEY_PLAN', 'plan detail'],
  ['MY_PLAN_LIST', 'MY PLAN'],
  ['MY_WEEK_PLAN_LIST', 'Week Plan'],
  ['TRACK_RACE_RECODER', 'TRACK RACE'],
  ['KEY_DAY_MATTER', 'DAY MATTER'],
  ['KEY_OFFICIAL_RACE', '比赛日历'],
  ['KEY_MY_SHOE_LIST', '跑鞋'],
  ['KEY_MY_PB_LIST', 'PB'],
  ['VIP_PLAN_LIST', 'VIP PLAN'],
  ['KEY_ALL_RUN', 'RUN result'],
  ['KEY_LAST10_RUN', 'Last result10'],
  ['KEY_ALL_TRACK_LIST', 'route list'],
  ['TRACK_DETAIL_', 'route'],
  ['KEY_PROCESS', 'run PROCESS'],
  ['TOOL_LIST_KEY', 'tool star'],
  ['TIME_LIST_KEY', '预测成绩'],
  ['TOOL_LIST_DATA', 'tool data'],
  ['ITEM_CHECK_LIST', 'check list'],
  ['KEY_TOPIC_TAB', 'topic tab'],
  ['KEY_TOPIC_', 'topic detail'],
  ['KEY_ZIROREDEDO_', 'ZiRorEdedo'],
  ['KEY_BLE_DEVICE', '蓝牙'],
  ['KEY_UNANSWERED_UPLOADS', 'uploads'],
  ['KEY_COPY_CHANGES', 'uploads'],
  ['KEY_OTHER_SPORTS', '交叉训练'],
  ['KEY_RUN_LAPS_', 'laps'],
] as const;

/** A run lies under its start time, or under its date with a counter behind it. */
export function getKeyType(key: string): string {
  const known = KEY_TYPES.find(([part]) => key.includes(part));
  if (known) return known[1];
  const digits = key.replaceAll('-', '');
  return digits === '' || Number.isNaN(Number(digits)) ? 'none!!!' : 'run';
}

export const isRunKey = (key: string) => getKeyType(key) === 'run';

/** Where the run of a row or a detail lies in the store. */
export function getKey({
  startTimeMilliSecond,
  key,
}: Pick<RunSummary, 'startTimeMilliSecond' | 'key'>): string {
  return isEmpty(startTimeMilliSecond) ? (key ?? '') : String(startTimeMilliSecond);
}

/**
 * Runs come from files and from the cloud too, and their day and start time make their key: these may never name
 * another document.
 */
export function canMakeKey({date, startTimeMilliSecond: start}: Dated): boolean {
  const isStart = isEmpty(start) || (Number.isSafeInteger(start) && start > 0);
  return isStart && dayjs(date, 'YYYY-MM-DD', true).isValid();
}

/** Each rebuild moves the results list on to the next number. */
export const movedListKey = (number: number) => `STORAGE_KEY_ALL_RUN_re_${number}`;

/**
 * What lost settings knew of the store, read from its keys: the newest results list, and a counter
 * that gives no new run the key of an old one.
 */
export function recoverCounters(
  keys: string[],
): Pick<Config, 'iUnique' | 'storage_key_no' | 'storage_key_all_run'> {
  const highest = (pattern: RegExp) => Math.max(0, ...keys.map(key => Number(pattern.exec(key)?.[1] ?? 0)));
  const lists = highest(/^STORAGE_KEY_ALL_RUN_re_(\d+)$/);
  return {
    iUnique: highest(/^\d{4}-\d\d-\d\d(\d+)$/) + 1,
    ...(lists > 0 && {storage_key_no: lists, storage_key_all_run: movedListKey(lists)}),
  };
}
