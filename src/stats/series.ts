import {GetSpeedBySecond, ToPaceFormat, ToTimeFormat_hm} from '@/shell/CommonUtil';
import type {DayPage, Mode, Month} from './period';
import {
  addUp,
  cadenceOf,
  elapsedPace,
  heartRateOf,
  isRun,
  ownPace,
  runDays,
  type StatsDay,
  type Sums,
  shortDate,
  type Years,
  yearOf,
} from './sums';

/** A day, a month or a year in the charts. */
export type Point = {
  /** Days since the first one, the day, the month, or the place among the years with runs. */
  x: number;
  totalDistance: number;
  totalSecond: number;
  totalTime: string;
  pace: string;
  /** km/h with one decimal; 0 without a pace. */
  speed: number;
  cadence: number;
  heartRate: number;
  maxHeart: number;
};

/** What the charts show of a period. */
export type Series = {
  points: Point[];
  /** The first and the last place of the period, however few points there are. */
  ends: [first: number, last: number];
  /** What stands under a place; nothing at some. */
  nameOf: (x: number) => string;
  total: Sums;
  /** What the dashed lines tell: the period's average, that of all time for a page of days. */
  average: Sums;
  /** The first of a page of running days. */
  firstDay?: string;
};

/** Kilometres as they are shown: whole ones, cut, and below one with a decimal. The sum of 5.1, 5.3 and 5.6 is 15.999…98. */
export function parseNumber(sum: number): number {
  const km = Math.round(1000 * sum) / 1000;
  return km > 0 && km < 1 ? Math.round(10 * km) / 10 : Math.trunc(km);
}

/** As rounded as the pace that stands beside it. */
export const speedOf = (pace: number) => Number(GetSpeedBySecond(Math.round(pace) || 0));

function toPoint(sums: Sums, x: number): Point {
  const hasRun = isRun(sums);
  const pace = ownPace(sums);
  return {
    x,
    totalDistance: hasRun ? parseNumber(sums.totalDistance) : 0,
    totalSecond: hasRun ? sums.totalSecond : 0,
    totalTime: hasRun ? ToTimeFormat_hm(sums.totalSecond) : '',
    pace: ToPaceFormat(pace),
    speed: speedOf(pace),
    cadence: cadenceOf(sums),
    heartRate: heartRateOf(sums),
    maxHeart: sums.maxHeart,
  };
}

const yearsWithRuns = (years: Years) => [...years.values()].filter(isRun).sort((a, b) => a.year - b.year);

const allTime = (years: Years) => addUp(yearsWithRuns(years));

const daysBetween = (from: StatsDay, to: StatsDay) =>
  (Date.parse(to.dateL) - Date.parse(from.dateL)) / 86_400_000;

function ofDays(years: Years, {from, to}: DayPage): Series {
  const days = runDays(years).slice(Math.max(0, from - 1), to);
  const points = days.map(day => toPoint(day, daysBetween(days[0], day)));
  return {
    points,
    ends: [0, points.at(-1)?.x ?? 0],
    nameOf: x => shortDate(Date.parse(`${days[0].dateL}T00:00`) + (x + 0.5) * 86_400_000),
    total: addUp(days),
    average: allTime(years),
    firstDay: days[0]?.dateL,
  };
}

function ofMonth(years: Years, {year, month}: Month): Series {
  const shown = yearOf(years, year).months[month];
  const {length} = shown.days;
  return {
    points: shown.days.map((day, place) => toPoint(day, place + 1)),
    ends: [1, length],
    nameOf: day => (day >= 1 && day < length ? `${day}日` : ''),
    total: shown,
    average: shown,
  };
}

function ofYear(years: Years, {year}: Month): Series {
  const shown = yearOf(years, year);
  return {
    points: shown.months.map(month => toPoint(month, month.month)),
    ends: [1, 12],
    nameOf: month => (month >= 1 && month <= 12 ? `${month}月` : ''),
    total: shown,
    average: shown,
  };
}

/** Years without runs have no place, except the last one that can be shown. */
function ofAll(years: Years, lastYear: number): Series {
  const shown = yearsWithRuns(years);
  const names = shown.map(({year}) => year);
  if (names.length > 0 && !names.includes(lastYear)) names.push(lastYear);
  const total = addUp(shown);
  return {
    points: shown.map(toPoint),
    ends: [0, Math.max(0, names.length - 1)],
    nameOf: place => (names[place] ? `${String(names[place]).slice(2)}年` : ''),
    total,
    average: total,
  };
}

export type Shown = {mode: Mode; month: Month; days: DayPage; lastYear: number};

export function seriesOf(years: Years, {mode, month, days, lastYear}: Shown): Series {
  if (mode === '日') return ofDays(years, days);
  if (mode === '月') return ofMonth(years, month);
  return mode === '年' ? ofYear(years, month) : ofAll(years, lastYear);
}

type PieSettings = {pace_result_pie: boolean; heartRate_result_pie: boolean};

/** "120km@5:12♡148" */
export function summaryText(total: Sums, {pace_result_pie, heartRate_result_pie}: PieSettings): string {
  const pace = pace_result_pie ? `@${ToPaceFormat(elapsedPace(total))}` : '';
  const heart = heartRate_result_pie && total.heartCount > 0 ? `♡${heartRateOf(total)}` : '';
  return `${parseNumber(total.totalDistance)}km${pace}${heart}`;
}
