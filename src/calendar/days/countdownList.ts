import {offerEvent} from '@/platform/calendarEvent';
import {withChangedDay, withDay, withoutDay} from '@/records/countdownDays';
import {keepPicture, removePicture} from '@/records/countdownPictures';
import {countdownDays} from '@/records/lists';
import {GlobalState} from '@/shell/GlobalState';
import type {DayMatter} from '@/types/races';
import {momentOf} from '../countdown';

/** A day as it is typed; a new picture still lies where it was picked. */
export type DayDraft = {day: DayMatter; picked?: string};

async function withPicture({day, picked}: DayDraft): Promise<DayMatter> {
  return picked ? {...day, avatarSource: {uri: await keepPicture(picked)}} : day;
}

function addCalendarEvent({name, date, time}: DayMatter) {
  const at = momentOf(date, time || '00:00:00');
  if (GlobalState.config.canEvent && at !== undefined) void offerEvent(name, new Date(at));
}

/** Answers whether the day is stored; if not, the user has been told and everything is as it was. */
export async function addDay(draft: DayDraft): Promise<boolean> {
  const day = await withPicture(draft);
  const code = await countdownDays.change(days => withDay(days, day));
  if (code === 0) addCalendarEvent(day);
  else if (draft.picked) await removePicture(day);
  return code === 0;
}

/** Answers the day as it is stored now; undefined when it isn't. */
export async function changeDay(before: DayMatter, draft: DayDraft): Promise<DayMatter | undefined> {
  const day = await withPicture(draft);
  const code = await countdownDays.change(days => withChangedDay(days, before, day));
  if (code !== 0) {
    if (draft.picked) await removePicture(day);
    return undefined;
  }
  if (draft.picked) await removePicture(before);
  if (day.date !== before.date) addCalendarEvent(day);
  return day;
}

export async function deleteDay(day: DayMatter): Promise<boolean> {
  const code = await countdownDays.change(days => withoutDay(days, day));
  if (code === 0) await removePicture(day);
  return code === 0;
}
