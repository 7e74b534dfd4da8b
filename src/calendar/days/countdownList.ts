import {offerEvent} from '@/platform/calendarEvent';
import {showMessage} from '@/platform/message';
import {withChangedDay, withDay, withoutDay} from '@/records/countdownDays';
import {keepPicture, removePicture, returnPicture, withoutLostPicture} from '@/records/countdownPictures';
import {countdownDays} from '@/records/lists';
import {GlobalState} from '@/shell/GlobalState';
import type {DayMatter} from '@/types/races';
import {momentOf} from '../countdown';

/** A day as it is typed; a new picture still lies where it was picked. */
export type DayDraft = {day: DayMatter; picked?: string};

/**
 * Answers the day as it is stored now. When it isn't, the user has been told, everything is as it was, and a new picture
 * waits for the next try.
 */
async function store(
  {day, picked}: DayDraft,
  edit: (days: readonly DayMatter[], day: DayMatter) => DayMatter[],
): Promise<DayMatter | undefined> {
  try {
    const kept = picked
      ? {...day, avatarSource: {uri: await keepPicture(picked)}}
      : await withoutLostPicture(day);
    if ((await countdownDays.change(days => edit(days, kept))) === 0) return kept;
    if (picked) await returnPicture(kept, picked);
  } catch (error) {
    showMessage(String(error));
  }
  return undefined;
}

function addCalendarEvent({name, date, time}: DayMatter) {
  const at = momentOf(date, time || '00:00:00');
  if (GlobalState.config.canEvent && at !== undefined) void offerEvent(name, new Date(at));
}

/** Answers whether the day is stored. */
export async function addDay(draft: DayDraft): Promise<boolean> {
  const day = await store(draft, withDay);
  if (day) addCalendarEvent(day);
  return day !== undefined;
}

/** Answers the day as it is stored now; undefined when it isn't. */
export async function changeDay(before: DayMatter, draft: DayDraft): Promise<DayMatter | undefined> {
  const day = await store(draft, (days, changed) => withChangedDay(days, before, changed));
  if (!day) return undefined;
  if (draft.picked) await removePicture(before);
  if (day.date !== before.date) addCalendarEvent(day);
  return day;
}

export async function deleteDay(day: DayMatter): Promise<boolean> {
  const code = await countdownDays.change(days => withoutDay(days, day));
  if (code === 0) await removePicture(day);
  return code === 0;
}
