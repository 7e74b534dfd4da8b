import dayjs from 'dayjs';
import {GetDistance} from '@/records/GeoUtil';
import {CHECK_IN_DISTANCE} from '@/shell/Constants';
import {speakTimeString} from '@/shell/spokenTexts';
import type {EventRecord, EventVenue} from '@/types/catalog';
import type {Place} from '@/types/track';

/** A time as it is shown; nothing for one that is missing or can't be read. */
export function timeText(time = '', format = 'YYYY-MM-DD HH:mm'): string {
  const moment = dayjs(time);
  return moment.isValid() ? moment.format(format) : '';
}

/** When an event starts, or at least on which day. */
export const startOf = ({startTime, day}: EventRecord): string => timeText(startTime) || day;

const MINUTE = 60_000;
/** Minutes before an event from which its members can check in. */
const EARLIEST = 30;
/** A distance to a venue counts in steps of so many metres. */
const STEP = 100;

/** Whole minutes to a time of an event, which counts to the minute itself; not a number for one that it hasn't. */
const minutesTo = (time: string | undefined, moment: number) =>
  Math.trunc((dayjs((time ?? '').slice(0, 16)).valueOf() - moment) / MINUTE);

export const isPast = (time: string | undefined, moment: number) => minutesTo(time, moment) < 0;

export type Phase = {
  /** Over or cancelled. */
  isEnd: boolean;
  isEntryEnd: boolean;
  canEntry: boolean;
  /** What the button of the sign-up says: how long it takes until it opens, too. */
  entryLabel: string;
};

export function phaseAt(event: EventRecord, moment: number): Phase {
  const wait = Math.trunc((dayjs((event.startEntryTime ?? '').slice(0, 16)).valueOf() - moment) / 1000);
  const isEntryEnd = isPast(event.endEntryTime, moment);
  return {
    isEnd: !!event.isCancel || isPast(event.endTime, moment),
    isEntryEnd,
    canEntry: !(wait > 0) && !isEntryEnd,
    entryLabel: wait > 0 ? speakTimeString(wait) : isEntryEnd ? '报名已结束' : '报名',
  };
}

/** Metres to a venue; not a number for one without a place. */
export const distanceTo = (here: Place, {latitude, longitude}: Partial<EventVenue> = {}) =>
  latitude && longitude ? Math.trunc(GetDistance(here, {latitude, longitude}) / STEP) * STEP : Number.NaN;

/** What the button of the check-in says; only "签到" can be pressed. */
export function checkInLabel(event: EventRecord, moment: number, distances: readonly number[]) {
  if (!distances.some(metres => metres <= CHECK_IN_DISTANCE)) return '签到范围外';
  const isOpen = minutesTo(event.startTime, moment) <= EARLIEST && minutesTo(event.endTime, moment) > 0;
  return isOpen ? '签到' : '签到时间外';
}
