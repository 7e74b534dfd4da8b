import dayjs from 'dayjs';
import {GetSecondByTime, isEmpty} from '@/shell/CommonUtil';
import type {HeartRateZone} from '@/types/heartRate';
import type {ResultDetailParams} from '@/types/routes';
import type {RunDetail} from '@/types/run';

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
  const totalSecond = run.totalSecond || GetSecondByTime(totalTime);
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
