import dayjs from 'dayjs';
import {GetSecondByTime, isEmpty} from '@/shell/CommonUtil';
import type {HeartRateZone} from '@/types/heartRate';
import type {PaceMode} from '@/types/plan';
import type {RunDetail} from '@/types/run';
import type {TrackLine} from '@/types/track';

/** A stored run to be shown in full, and those that "previous" and "next" lead to. */
export type RunToOpen = {
  key: string;
  keys: string[];
  /** Place of `key` in `keys`. */
  keyIdx: number;
  /** Place in the results list that opened it; absent when something else did. */
  rowId?: number;
  /** "SHOE": opened from the history of a shoe. */
  from?: string;
};

/**
 * What opened a run's details. "RESULT_LIST": a list, by way of the loader. "RUN_STOPED": the run has just been stored.
 * "RUN_STARTED" and "RUN_MAP": it is still under way; the empty text: it hasn't started. "LOAD_GPX": it was just stored out
 * of a file shared into the app.
 */
type DetailOpener = 'RESULT_LIST' | 'RUN_STOPED' | 'RUN_STARTED' | 'RUN_MAP' | 'LOAD_GPX' | '';

/** A run as its details take it. */
export type ResultDetailParams = Omit<RunDetail, 'totalDistance' | 'paceMode'> &
  Partial<Pick<RunToOpen, 'keys' | 'keyIdx' | 'rowId'>> & {
    from: DetailOpener;
    /** Opened from the history of a shoe; "previous" and "next" stay there. */
    isFromShoe?: boolean;
    /** Whole metres; kilometres of the older typed-in runs. Absent during a run and right after it. */
    totalDistance?: number;
    /** The track without its zigzag, for the map, while the run is under way and right after it. */
    shownTrack?: TrackLine;
    /** The lap that is being run; -1 when none is. */
    curNo?: number;
    /** The gun of a race that is under way: its clock runs on. */
    fireTimeMilliSecond?: number;
    /** The table that the group of a pace-group run belongs to. */
    paceMode?: PaceMode;
  };

/** What a detail screen is told besides the run. */
export type Opening = Pick<ResultDetailParams, 'from' | 'isFromShoe' | 'keys' | 'keyIdx' | 'rowId' | 'curNo'>;

/** A run as its detail screen takes it. `zone` stands in where the run was stored without its zones. */
export function toDetailParams(
  stored: RunDetail,
  opening: Opening,
  zone: HeartRateZone[],
): ResultDetailParams {
  const run = withoutNulls(stored);
  const {totalDistance, ...known} = run;
  return {
    ...known,
    resultList: run.resultList?.map(withoutNulls),
    comment: run.comment ?? '',
    zone: run.zone ?? zone,
    ...(run.kbn === 'ziz' && {paceMode: run.paceMode ?? 'ZIZ'}),
    ...getTotals(run, opening),
    ...opening,
  };
}

/** Old runs, and those out of files, have null where there is nothing. */
function withoutNulls<Fields extends object>(record: Fields): Fields {
  const known = {...record};
  for (const field in known) if (known[field] === null) Reflect.deleteProperty(known, field);
  return known;
}

function getTotals(run: RunDetail, {from}: Opening): Partial<ResultDetailParams> {
  const {kbn, totalTime, startTimeMilliSecond: start, last1k} = run;
  if (kbn === 'race') {
    return {
      startTimeMilliSecond: isEmpty(start) ? startOfRace(run) : start,
      totalSecond: GetSecondByTime(last1k?.realTime),
    };
  }
  const totalSecond = Number(run.totalSecond) || GetSecondByTime(totalTime);
  // During a run and right after it there is no whole yet that parts could be set against.
  if (from !== 'RESULT_LIST' && from !== 'LOAD_GPX') return {totalSecond};
  const kilometres = Number(run.totalDistance) || 0;
  return {totalSecond, totalDistance: kbn === 'handmade' ? kilometres : Math.round(1000 * kilometres)};
}

/** Old races know only the day and the time of day at which the runner crossed the start line. */
function startOfRace({date, startTime}: RunDetail): number | undefined {
  const start = dayjs(`${date} ${startTime}`);
  return start.isValid() ? start.valueOf() : undefined;
}
