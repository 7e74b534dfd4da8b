import {getKey} from '../records/RunDataUtil/keys';
import {getColorByPace} from '../records/RunDataUtil/pace';
import {getTime, getWeekDayCN, isEmpty} from '../shell/CommonUtil';
import type {HeartRateStats} from '../types/heartRate';
import type {PaceZone} from '../types/plan';
import type {RunKind, RunSummary} from '../types/run';

/** A row of the results list with all that is worked out once for it, not at each drawing. */
export type ListedRun = RunSummary & {
  runKey: string;
  /** Its place in the whole list. */
  indexInLocal: number;
  /** Day, time and kind: "2024-05-03 (五) 7:30 FreePace". */
  dayLabel: string;
  /** The bar at its left edge tells how fast it was. */
  leftBannar?: string;
};

export function toListedRun(row: RunSummary, indexInLocal: number, paceZone: PaceZone[]): ListedRun {
  const dayLabel = getDayLabel(row);
  return {
    ...row,
    comment: row.comment ?? '',
    heartRate_run: withAverage(row.heartRate_run),
    runKey: getKey(row),
    indexInLocal,
    dayLabel,
    leftBannar: dayLabel ? getColorByPace(paceZone, row.averagePace ?? '').color : undefined,
  };
}

/** Races are stored without the average. */
function withAverage(stats: HeartRateStats | undefined) {
  if (!stats?.count || !isEmpty(stats.average)) return stats;
  return {...stats, average: Math.round(stats.total / stats.count)};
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
  const clock = isEmpty(start) ? '' : getTime(start).slice(0, -3);
  return `${date} ${getWeekDayCN(date)} ${clock}${KINDS[kbn](row)}${yjxIds ? ' 合并' : ''}`;
}

/** The groups of the newest runs by pace group: new workouts start with them. */
export function findPaceGroups(rows: RunSummary[]) {
  const groups = rows.filter(({kbn, colorNameE}) => kbn === 'ziz' && colorNameE);
  return {
    defaultColorNameE: groups.find(({paceMode}) => paceMode !== 'MARATHON')?.colorNameE ?? '',
    defaultMarathonName: groups.find(({paceMode}) => paceMode === 'MARATHON')?.colorNameE ?? '',
  };
}
