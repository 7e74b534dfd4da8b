import type {
  CatalogDay,
  CatalogTab,
  EntryRecord,
  EventRecord,
  EventTeam,
  EventVenue,
  PlanDocument,
} from '@/types/catalog';
import {day, figure, flag, id, type Kind, line, list, needed, number, or, page, record} from '../shapes';
import {workout} from './plan';

/* What comes from the cloud, as the phone keeps it. */

const plan: Kind<CatalogDay['plan']> = value =>
  (typeof value === 'string' ? page(value) : workout(value)) ?? '';

export const catalogTab = record<CatalogTab>({
  planId: line,
  id: line,
  planName: line,
  sortNo: number,
  isReStart: flag,
});

export const catalogDay = record<CatalogDay>({
  objectId: id,
  planId: line,
  day: needed(day),
  plan,
  kind: line,
  memo: page,
  week: line,
  point: flag,
  no: number,
});

export const venue = record<EventVenue>({
  name: or(line, ''),
  latitude: number,
  longitude: number,
  comment: line,
});
export const teams = list(record<EventTeam>({teamName: or(line, ''), limit: figure, needStridon: flag}));

export const event = record<EventRecord>({
  eventId: id,
  no: number,
  week: line,
  point: flag,
  commit: flag,
  isCancel: flag,
  day: needed(day),
  kind: line,
  startTime: line,
  endTime: line,
  startEntryTime: line,
  endEntryTime: line,
  location: venue,
  location2: venue,
  teamList: teams,
  comment: page,
  plan,
  memo: page,
  summary: line,
  show: flag,
});

export const planDocument = record<PlanDocument>({
  updateDate: or(line, ''),
  max: or(number, 0),
  min: or(number, 99_999),
  plans: needed(list(event)),
});

/** A sign-up counts a place whatever else is odd about it. */
export const entry = record<EntryRecord>({
  objectId: or(id, ''),
  userId: or(line, ''),
  userName: or(line, ''),
  eventId: or(line, ''),
  eventName: or(line, ''),
  teamName: or(line, ''),
  isStridon: flag,
  isCancel: flag,
  isCheckIn: flag,
  isMan: flag,
  avatar: page,
  isEventEnd: flag,
  createdAt: or(line, ''),
  updatedAt: line,
});
