import {GlobalState} from '@/shell/GlobalState';
import {SetOtherSportsListJson} from '@/shell/LocalStore';
import type {DayMatter} from '@/types/races';
import type {CrossTrainingDay, CrossTrainingYear} from '@/types/run';

const yearOf = (list: CrossTrainingYear[], day: string) => list.find(entry => entry.year === day.slice(0, 4));

/** What else was trained on a day ("YYYY-MM-DD"). */
export function getOtherKind(list: CrossTrainingYear[], day: string): CrossTrainingDay | null {
  const marked = yearOf(list, day)?.list.find(entry => entry.day === day);
  return marked?.kind ? marked : null;
}

/** Marks a day in the list, or clears it when no sport is given; answers when the list is stored. */
export async function setOtherKind(
  list: CrossTrainingYear[],
  day: string,
  kind: string | null,
  time: string | null,
): Promise<CrossTrainingYear[]> {
  const year = yearOf(list, day);
  const index = year?.list.findIndex(entry => entry.day === day) ?? -1;
  if (!year) list.push({year: day.slice(0, 4), list: [{day, kind, time}]});
  else if (index < 0 && kind) year.list.push({day, kind, time});
  else if (index >= 0) year.list.splice(index, 1, ...(kind ? [{day, kind, time}] : []));
  await SetOtherSportsListJson(list);
  return list;
}

/** The countdown day that falls on a day of a calendar. */
export function getDayMatter({dateString}: {dateString: string}): DayMatter | null {
  return GlobalState.dayList?.find(matter => matter.date === dateString) ?? null;
}
