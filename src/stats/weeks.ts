import {week2Str_Eng} from '@/shell/CommonUtil';
import {addUp, isRun, type StatsDay, type StatsYear, type Sums} from './sums';

const DAY = 86_400_000;

/** Where the first week of a year begins: the one that holds 2 January when weeks begin on a Monday (1). */
function firstWeek(year: number, firstDay: number): number {
  const inside = Date.UTC(year, 0, 1 + firstDay);
  return inside - ((new Date(inside).getUTCDay() - firstDay + 7) % 7) * DAY;
}

/** The number of a row of seven days; it may belong to the year before or behind. */
export function weekNumber(days: readonly string[], firstDay: number): number {
  const start = Date.parse(days[0]);
  const lastYear = Number(days[6].slice(0, 4));
  const year = firstWeek(lastYear, firstDay) <= start ? lastYear : lastYear - 1;
  return Math.round((start - firstWeek(year, firstDay)) / (7 * DAY)) + 1;
}

export const dayOf = ({year, months}: StatsYear, date: string): StatsDay | undefined =>
  Number(date.slice(0, 4)) === year
    ? months[Number(date.slice(5, 7)) - 1].days[Number(date.slice(8)) - 1]
    : undefined;

/** What was run in a row of seven days, as far as they lie in the year. */
export const weekSums = (year: StatsYear, days: readonly string[]): Sums =>
  addUp(days.flatMap(date => dayOf(year, date) ?? []).filter(isRun));

export type WeekdaySums = {label: string; days: number; sums: Sums};

/** The weekdays of a year, in the order in which its weeks run. */
export function weekdaySums({months}: StatsYear, firstDay: number): WeekdaySums[] {
  const runs: StatsDay[][] = [[], [], [], [], [], [], []];
  for (const day of months.flatMap(({days}) => days)) {
    if (isRun(day)) runs[new Date(day.dateL).getUTCDay()].push(day);
  }
  return runs.map((_, place) => {
    const weekday = ((firstDay + place - 1) % 7) + 1;
    const days = runs[weekday % 7];
    return {label: week2Str_Eng(weekday), days: days.length, sums: addUp(days)};
  });
}
