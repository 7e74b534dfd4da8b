import {lapsFrom, setHeartRate} from '@/records/formats/heartRateOfLaps';
import {NO_MINIMUM} from '@/records/heartRate/summaries';
import {GetPace, GetSecondByTime, parseInt as parseWholeNumber, ToPaceFormat} from '@/shell/CommonUtil';
import {FULL_METRES, HALF_METRES} from '@/shell/marathon';
import type {Config} from '@/types/config';
import type {HeartRateStats, HeartRateZone} from '@/types/heartRate';
import type {HandmadeRow, Lap} from '@/types/run';

/* The rows of runs that older versions of the app stored as they were typed. */

const metresOf = ({distance}: HandmadeRow) => parseWholeNumber(distance);
const secondsOf = ({realTime}: HandmadeRow) => GetSecondByTime(realTime);
export const sumMetres = (rows: readonly HandmadeRow[]) => rows.reduce((sum, row) => sum + metresOf(row), 0);

export type TableRow = {cells: string[]; isMark?: boolean};

/** When the runner passed a mark, and the row before it. */
function findMark(rows: readonly HandmadeRow[], mark: number, reaches: (metres: number) => boolean) {
  let metres = 0;
  let seconds = 0;
  const heart = {total: 0, count: 0};
  for (const [index, row] of rows.slice(0, -1).entries()) {
    metres += metresOf(row);
    if (metresOf(row) > 0) seconds += secondsOf(row);
    heart.total += row.heartRate_run?.total ?? 0;
    heart.count += row.heartRate_run?.count ?? 0;
    const next = rows[index + 1];
    const more = metresOf(next);
    if (!reaches(metres + more)) continue;
    // A row that alone lies beyond the mark, with a rest behind it, has only its own pace.
    const second =
      more > 0 ? seconds + (secondsOf(next) * (mark - metres)) / more : (seconds * mark) / metres;
    return {index, second, heartRate: heart.count > 0 ? String(Math.trunc(heart.total / heart.count)) : ''};
  }
  return undefined;
}

/** The typed rows, with the times at the half and the full marathon between them. */
export function handmadeTable(
  rows: readonly HandmadeRow[],
  totalDistance: number,
  settings: Pick<Config, 'result_half' | 'result_full'>,
  hasHeartRate: boolean,
): TableRow[] {
  const marks = [
    totalDistance > 21.1 &&
      settings.result_half && {
        name: '21.0975',
        metres: HALF_METRES,
        found: findMark(rows, HALF_METRES, metres => metres >= HALF_METRES),
      },
    totalDistance > 42.2 &&
      settings.result_full && {
        name: '42.195',
        metres: FULL_METRES,
        found: findMark(rows, FULL_METRES, metres => metres > FULL_METRES),
      },
  ];
  return rows.flatMap((row, index) => {
    const {distance, pace, realTime, heartRate_run: heart} = row;
    const own = [`${index + 1}.`, String(distance), pace, realTime];
    const passed = marks.flatMap(mark => {
      if (!mark || mark.found?.index !== index) return [];
      const {second, heartRate} = mark.found;
      const cells = ['', mark.name, GetPace(second, mark.metres), ToPaceFormat(second)];
      return [{cells: hasHeartRate ? [...cells, heartRate] : cells, isMark: true}];
    });
    return [{cells: hasHeartRate ? [...own, heart ? heartText(heart) : ''] : own}, ...passed];
  });
}

function heartText({average, min, max}: HeartRateStats): string {
  const range = `${min === NO_MINIMUM ? '' : min}-${max === 0 ? '' : max}`;
  return `${average}\n${range}`;
}

/** Hands a series out to the rows, a value a second. What lies behind the last one counts for the run alone. */
export function withHeartRate(rows: readonly HandmadeRow[], series: number[], zone: HeartRateZone[]) {
  const starts = [0];
  for (const row of rows) starts.push(starts[starts.length - 1] + secondsOf(row));
  const laps: Lap[] = starts.map(() => ({}));
  const counted = setHeartRate(
    {resultList: laps},
    series,
    zone,
    lapsFrom(
      starts.map(second => second * 1000),
      0,
    ),
  );
  const {heartRate_run, zoneCountRun, resultList} = counted;
  return {
    heartRate_run,
    zoneCountRun,
    runList: rows.map((row, index) => ({...row, heartRate_run: resultList[index].heartRate_run})),
  };
}
