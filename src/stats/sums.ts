import dayjs from 'dayjs';
import {reading} from '@/records/heartRate/summaries';
import {getKey} from '@/records/storedForm/keys';
import {GetSecondByFinish2, GetSecondByTime, pad} from '@/shell/CommonUtil';
import type {RunSummary} from '@/types/run';

/** What the runs of a period add up to. */
export type Sums = {
  count: number;
  /** Kilometres. */
  totalDistance: number;
  totalSecond: number;
  /** The kilometres of each run times its own average pace. */
  totalPaceSecond: number;
  heartTotal: number;
  heartCount: number;
  maxHeart: number;
  /** Seconds in each heart-rate zone. */
  zoneCountRun: number[];
  /** Over the runs with a cadence: steps a minute times seconds, and the seconds. */
  steps: number;
  stepSec: number;
};

/** `keys` has the day's runs, the oldest first. */
export type StatsDay = Sums & {dateL: string; keys: string[]; isTreadmill: boolean};
export type StatsMonth = Sums & {/** 1 to 12 */ month: number; days: StatsDay[]};
export type StatsYear = Sums & {year: number; readonly months: StatsMonth[]};

/** Years by their number; one without runs is missing, see `yearOf`. */
export type Years = ReadonlyMap<number, StatsYear>;

export const noSums = (): Sums => ({
  count: 0,
  totalDistance: 0,
  totalSecond: 0,
  totalPaceSecond: 0,
  heartTotal: 0,
  heartCount: 0,
  maxHeart: 0,
  zoneCountRun: [0, 0, 0, 0, 0],
  steps: 0,
  stepSec: 0,
});

function add(sum: Sums, more: Sums) {
  sum.count += more.count;
  sum.totalDistance += more.totalDistance;
  sum.totalSecond += more.totalSecond;
  sum.totalPaceSecond += more.totalPaceSecond;
  sum.heartTotal += more.heartTotal;
  sum.heartCount += more.heartCount;
  sum.maxHeart = Math.max(sum.maxHeart, more.maxHeart);
  for (let zone = 0; zone < 5; zone++) sum.zoneCountRun[zone] += more.zoneCountRun[zone] ?? 0;
  sum.steps += more.steps;
  sum.stepSec += more.stepSec;
}

export function addUp(parts: Iterable<Sums>): Sums {
  const sum = noSums();
  for (const part of parts) add(sum, part);
  return sum;
}

export const isRun = ({totalDistance, totalSecond}: Sums) => totalDistance > 0 && totalSecond > 0;

/** Seconds per kilometre over the whole time; not a number without a distance. */
export const elapsedPace = ({totalSecond, totalDistance}: Sums) => totalSecond / totalDistance;

/** The mean of the runs' own average paces: with a single run exactly that one. */
export const ownPace = ({totalPaceSecond, totalDistance}: Sums) => totalPaceSecond / totalDistance;

export const heartRateOf = ({heartTotal, heartCount}: Sums) =>
  heartCount > 0 ? Math.trunc(heartTotal / heartCount) : 0;

/** With one decimal; 0 when no run has one. */
export const cadenceOf = ({steps, stepSec}: Sums) =>
  steps > 0 && stepSec > 0 ? Math.round((10 * steps) / stepSec) / 10 : 0;

const lengthOf = (year: number, month: number) => new Date(Date.UTC(year, month, 0)).getUTCDate();

const emptyMonths = (year: number) =>
  Array.from({length: 12}, (_, place) => {
    const month = place + 1;
    const start = `${year}-${pad(month)}-`;
    const days = Array.from({length: lengthOf(year, month)}, (_, day): StatsDay => {
      const sums: Partial<StatsDay> & Sums = noSums();
      return Object.assign(sums, {dateL: start + pad(day + 1), keys: [], isTreadmill: false});
    });
    return {month, days};
  });

export const yearOf = (years: Years, year: number) => years.get(year) ?? toYear(year, []);

export const secondsOf = ({totalSecond, totalTime}: RunSummary) =>
  Number(totalSecond) || GetSecondByTime(totalTime) || 0;

/** Seconds per kilometre of a run; 0 for one without a distance, which has no pace. */
export const paceOf = ({averagePace}: RunSummary) => GetSecondByFinish2(averagePace) || 0;

function sumsOf(row: RunSummary): Sums {
  const {heartRate_run: heart, cadence, zoneCountRun} = row;
  const totalDistance = Number(row.totalDistance) || 0;
  const totalSecond = secondsOf(row);
  const hasHeart = !!heart && heart.count > 0 && heart.total > 0;
  return {
    count: 1,
    totalDistance,
    totalSecond,
    totalPaceSecond: Math.trunc(totalDistance * paceOf(row)),
    heartTotal: hasHeart ? Math.trunc(heart.total) : 0,
    heartCount: hasHeart ? Math.trunc(heart.count) : 0,
    maxHeart: hasHeart ? reading(heart.max) : 0,
    zoneCountRun: zoneCountRun ?? [],
    steps: cadence ? cadence * totalSecond : 0,
    stepSec: cadence ? totalSecond : 0,
  };
}

/** The months of a year with its runs, the newest first. */
function monthsOf(year: number, rows: readonly RunSummary[]): StatsMonth[] {
  const months = emptyMonths(year);
  for (let place = rows.length - 1; place >= 0; place--) {
    const row = rows[place];
    const day = months[Number(row.date.slice(5, 7)) - 1].days[Number(row.date.slice(8)) - 1];
    add(day, sumsOf(row));
    day.keys.push(getKey(row));
    day.isTreadmill ||= !!row.isTreadmill || (row.kbn === 'time' && !row.gpsMode);
  }
  return months.map(month => ({...month, ...addUp(month.days)}));
}

/** Its months are added up when somebody looks at them: few screens show those of more than one year. */
function toYear(year: number, rows: readonly RunSummary[]): StatsYear {
  let months: StatsMonth[] | undefined;
  return {
    ...addUp(rows.map(sumsOf)),
    year,
    get months() {
      months ??= monthsOf(year, rows);
      return months;
    },
  };
}

/** Files may bring dates that no calendar has. */
const isDay = (date: string) => {
  const [year, month, day] = [date.slice(0, 4), date.slice(5, 7), date.slice(8)].map(Number);
  return month >= 1 && month <= 12 && day >= 1 && (day <= 28 || day <= lengthOf(year, month));
};

/** Adds up all runs that count, which come newest first. */
export function sumRuns(rows: readonly RunSummary[]): Years {
  const byYear = new Map<number, RunSummary[]>();
  for (const row of rows) {
    if (row.isExcept || !isDay(row.date)) continue;
    const year = Number(row.date.slice(0, 4));
    const others = byYear.get(year);
    if (others) others.push(row);
    else byYear.set(year, [row]);
  }
  return new Map(Array.from(byYear, ([year, rows]) => [year, toYear(year, rows)]));
}

/** The days with a run that took time and covered a distance, in their order. */
export const runDays = (years: Years): StatsDay[] =>
  [...years.values()]
    .sort((a, b) => a.year - b.year)
    .flatMap(year => year.months.flatMap(month => month.days.filter(isRun)));

/** "24.3.5" */
export const shortDate = (date: dayjs.ConfigType) => dayjs(date).format('YY.M.D');
