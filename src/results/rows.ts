import {getColorByPace} from '@/records/pace/groupPaces';
import {getKey} from '@/records/storedForm/keys';
import {getWeekDayCN, isEmpty, pad} from '@/shell/CommonUtil';
import type {HeartRateStats} from '@/types/heartRate';
import type {PaceZone} from '@/types/plan';
import type {RunKind, RunSummary} from '@/types/run';

/** A row of the results list with all that is worked out once for it, not at each drawing. */
export type ListedRun = {
  summary: RunSummary;
  runKey: string;
  /** Its place in the whole list. */
  indexInLocal: number;
  /** Day, time and kind: "2024-05-03 (五) 7:30 FreePace". */
  dayLabel: string;
  /** The bar at its left edge tells how fast it was. */
  leftBannar?: string;
  averageHeartRate?: number | '---';
};

export function toListedRun(summary: RunSummary, indexInLocal: number, paceZone: PaceZone[]): ListedRun {
  const dayLabel = getDayLabel(summary);
  return {
    summary,
    runKey: getKey(summary),
    indexInLocal,
    dayLabel,
    leftBannar: dayLabel ? getColorByPace(paceZone, summary.averagePace ?? '').color : undefined,
    averageHeartRate: averageOf(summary.heartRate_run),
  };
}

/** Races are stored without their average. */
function averageOf(stats: HeartRateStats | undefined) {
  if (!stats?.count || !isEmpty(stats.average)) return stats?.average;
  return Math.round(stats.total / stats.count);
}

const KINDS: Record<RunKind, (row: RunSummary) => string> = {
  ziz: row => ` Pace ${row.colorNameE ?? ''} ${withoutGps(row)}`,
  free: row => ` FreePace${withoutGps(row)}`,
  time: row => ` ${row.yjxDesc || 'NoPace'}${row.gpsMode ? '' : ' Indoor'}`,
  race: () => ' Race',
  handmade: () => ' Handmade',
  'hand-time': () => ' Handmade',
};

const withoutGps = ({gpsMode, isTreadmill}: RunSummary) =>
  gpsMode ? '' : isTreadmill ? ' Treadmill' : ' Track';

/** Empty for kinds that only other versions of the app know. */
export function getDayLabel(row: RunSummary): string {
  const {kbn, date, startTimeMilliSecond: start, yjxIds} = row;
  if (!Object.hasOwn(KINDS, kbn)) return '';
  return `${date} ${getWeekDayCN(date)} ${isEmpty(start) ? '' : clockTime(new Date(start))}${KINDS[kbn](row)}${yjxIds ? ' 合并' : ''}`;
}

const clockTime = (time: Date) => `${time.getHours()}:${pad(time.getMinutes())}`;

/** The groups of the newest runs by pace group: new workouts start with them. */
export function findPaceGroups(rows: RunSummary[]) {
  const groups = rows.filter(({kbn, colorNameE}) => kbn === 'ziz' && colorNameE);
  return {
    defaultColorNameE: groups.find(({paceMode}) => paceMode !== 'MARATHON')?.colorNameE ?? '',
    defaultMarathonName: groups.find(({paceMode}) => paceMode === 'MARATHON')?.colorNameE ?? '',
  };
}
