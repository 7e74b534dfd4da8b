import type {PaceMode, PlanItem, Workout} from './plan';

/** An undated workout that the runner saved. */
export type GenericPlan = {
  /** A number as text. */
  key: string;
  kbn: 'ziz' | 'free';
  name: string;
  paceMode?: PaceMode;
  timeMode?: boolean;
  plan: PlanItem[];
};

/** One tab of the downloaded plan catalogue. */
export type CatalogTab = {
  planId?: string;
  /** Stored by older versions in place of `planId`. */
  id?: string;
  planName?: string;
  sortNo?: number;
  /** The plan's dates were reset on this phone. */
  isReStart?: boolean;
};

/** One day of a downloaded plan. */
export type CatalogDay = {
  objectId?: string;
  planId?: string;
  day: string;
  /** A text when it came from the own server. */
  plan: Workout | string;
  kind?: string;
  memo?: string;
  week?: string;
  point?: boolean;
  no?: number;
};

export type EventVenue = {name: string; latitude?: number; longitude?: number; comment?: string};
export type EventTeam = {teamName: string; limit?: number | string; needStridon?: boolean};

/** A group-training event. Times are local, "YYYY-MM-DD HH:mm:ss". */
export type EventRecord = {
  eventId?: string;
  no?: number;
  week?: string;
  point?: boolean;
  commit?: boolean;
  isCancel?: boolean;
  day: string;
  kind?: string;
  startTime?: string;
  endTime?: string;
  startEntryTime?: string;
  endEntryTime?: string;
  location?: EventVenue;
  location2?: Partial<EventVenue>;
  teamList?: EventTeam[];
  comment?: string;
  /** A JSON text in the placeholder. */
  plan: Workout | string;
  memo?: string;
  summary?: string;
  show?: boolean;
};

/** A member's sign-up for an event. */
export type EntryRecord = {
  objectId: string;
  userId: string;
  userName: string;
  eventId: string;
  /** Day and kind of the event, without anything between them. */
  eventName: string;
  teamName: string;
  /** The group's pace-setter. */
  isStridon?: boolean;
  /** On leave. */
  isCancel?: boolean;
  isCheckIn?: boolean;
  isMan?: boolean;
  /** A small JPEG as Base64. */
  avatar?: string;
  isEventEnd?: boolean;
  createdAt: string;
  updatedAt?: string;
};

/** A downloaded plan document, as text under one key. `min` and `max` are the event numbers it reaches. */
export type PlanDocument = {updateDate: string; max: number; min: number; plans: EventRecord[]};
