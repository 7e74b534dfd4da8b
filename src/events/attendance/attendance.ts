import type {RankedMember} from '@/cloud/clients/events';
import type {EntryRecord, EventRecord} from '@/types/catalog';
import {isMissing} from '../evening/groups';
import {isPast} from '../evening/rules';

export const countHeld = (events: readonly EventRecord[]) => events.filter(({isCancel}) => !isCancel).length;

/** The most frequent first; who came equally often shares a place. */
export function sortAndSetNo(members: readonly RankedMember[]): (RankedMember & {no: number})[] {
  const sorted = [...members].sort((a, b) => b.count - a.count);
  return sorted.map(member => ({...member, no: sorted.findIndex(({count}) => count === member.count) + 1}));
}

export type Attendance = {event: EventRecord; entry: EntryRecord};

/** The events for which a member signed up, in their order. */
export function attendanceOf(events: readonly EventRecord[], entries: readonly EntryRecord[]): Attendance[] {
  return events.flatMap(event => {
    const entry = entries.find(({eventId}) => eventId === event.eventId);
    return entry?.teamName ? [{event, entry}] : [];
  });
}

/** Stayed away without leave from an event that is over and that an administrator has ended. */
export const isNoShow = ({event, entry}: Attendance, moment: number) =>
  !!entry.isEventEnd && isMissing(entry) && isPast(event.endTime, moment);
