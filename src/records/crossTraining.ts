import {GlobalState} from '@/shell/GlobalState';
import type {DayMatter} from '@/types/races';
import type {CrossTrainingDay, CrossTrainingYear} from '@/types/run';
import {otherSports} from './lists';

const yearOf = (list: readonly CrossTrainingYear[], day: string) =>
  list.find(entry => entry.year === day.slice(0, 4));

/** What else was trained on a day ("YYYY-MM-DD"). */
export function getOtherKind(list: readonly CrossTrainingYear[], day: string): CrossTrainingDay | null {
  const marked = yearOf(list, day)?.list.find(entry => entry.day === day);
  return marked?.kind ? marked : null;
}

/** The years with a day marked, or cleared when no sport is given. */
function withDay(years: readonly CrossTrainingYear[], marked: CrossTrainingDay): CrossTrainingYear[] {
  const {day, kind} = marked;
  const year = yearOf(years, day);
  if (!year) return [...years, {year: day.slice(0, 4), list: [marked]}];
  const list = year.list.flatMap(entry => (entry.day !== day ? entry : kind ? marked : []));
  if (kind && !list.includes(marked)) list.push(marked);
  return years.map(other => (other === year ? {...year, list} : other));
}

/** Marks a day, or clears it when no sport is given. `list` follows what is stored. */
export async function setOtherKind(
  list: CrossTrainingYear[],
  day: string,
  kind: string | null,
  time: string | null,
): Promise<CrossTrainingYear[]> {
  await otherSports.change(years => withDay(years, {day, kind, time}));
  list.splice(0, list.length, ...otherSports.rows());
  return list;
}

/** The countdown day that falls on a day of a calendar. */
export function getDayMatter({dateString}: {dateString: string}): DayMatter | null {
  return GlobalState.dayList?.find(matter => matter.date === dateString) ?? null;
}
