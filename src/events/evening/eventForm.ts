import {toSharedRow} from '@/editors/rows';
import {formateMMSS, isDate, isTime} from '@/shell/CommonUtil';
import type {EventRecord, EventTeam, EventVenue} from '@/types/catalog';
import type {PlanItem} from '@/types/plan';

/** What an event's page tells when nothing else is written. */
const DEFAULT_COMMENT = 'Do4REdavev.html';

/** Where the cloud names no venues. */
export const DEFAULT_VENUES: EventVenue[] = [
  {name: '线上跑'},
  {name: '跑百巷', comment: 'RHL.html', latitude: 31.22786, longitude: 121.45199},
  {name: '隆德路小圈', comment: 'LDR.html', latitude: 31.2291256, longitude: 121.42357},
  {name: '隆德路大圈', comment: 'LDR.html', latitude: 31.22972, longitude: 121.4243698},
  {name: '华师大4附中', comment: DEFAULT_COMMENT, latitude: 31.22458, longitude: 121.38652},
  {name: '白玉路光复西路小公园', comment: 'Park.html', latitude: 31.22625, longitude: 121.42103},
];

/** Days and times apart, as they are typed. */
export type EventForm = {
  kind: string;
  memo: string;
  startDate: string;
  startTime: string;
  endTime: string;
  startEntryDate: string;
  startEntryTime: string;
  endEntryDate: string;
  endEntryTime: string;
  location: Partial<EventVenue>;
  location2: Partial<EventVenue>;
  teamList: EventTeam[];
  comment: string;
  isCommit: boolean;
  isPoint: boolean;
};

const dayOf = (time = '') => time.slice(0, 10);
const clockOf = (time: string | undefined, otherwise: string) => time?.slice(11, 16) || otherwise;

export function openForm(event?: EventRecord): EventForm {
  const {comment = ''} = event ?? {};
  return {
    kind: event ? (event.kind ?? '') : '疾速跑',
    memo: event?.memo ?? '',
    startDate: dayOf(event?.startTime),
    startTime: clockOf(event?.startTime, '19:04'),
    endTime: clockOf(event?.endTime, '20:25'),
    startEntryDate: dayOf(event?.startEntryTime),
    startEntryTime: clockOf(event?.startEntryTime, '00:00'),
    endEntryDate: dayOf(event?.endEntryTime),
    endEntryTime: clockOf(event?.endEntryTime, '17:00'),
    location: event ? {...(event.location ?? {name: ''})} : {name: '线上跑'},
    location2: event ? {...(event.location2 ?? {name: ''})} : {},
    teamList: structuredClone(event?.teamList ?? []),
    comment: comment === DEFAULT_COMMENT ? '' : comment,
    isCommit: event ? !!event.commit : true,
    isPoint: event ? !!event.point : true,
  };
}

/** What choosing a venue changes: it brings its disclaimer, unless somebody has written one. */
export function chooseVenue(
  {comment}: EventForm,
  place: 'location' | 'location2',
  venue: EventVenue,
): Partial<EventForm> {
  const isWritten = comment !== '' && comment.indexOf('.html') < 1;
  return {[place]: {...venue}, ...(!isWritten && {comment: venue.comment ?? ''})};
}

/** The form as it stands once its fields are left: one may still be in focus, with "1930" in it. */
export const settleForm = (form: EventForm): EventForm => ({
  ...form,
  startTime: formateMMSS(form.startTime),
  endTime: formateMMSS(form.endTime),
  startEntryTime: formateMMSS(form.startEntryTime),
  endEntryTime: formateMMSS(form.endEntryTime),
});

/** What is wrong with the form, or nothing. */
export function findMistake(form: EventForm): string | undefined {
  const {
    kind,
    memo,
    startDate,
    startTime,
    endTime,
    startEntryDate,
    startEntryTime,
    endEntryDate,
    endEntryTime,
  } = form;
  const needed = [kind, memo, startDate, startTime, endTime, endEntryDate, endEntryTime];
  if (needed.includes('')) return '请输入带*的项目';
  const days = [startDate, endEntryDate, ...(startEntryDate ? [startEntryDate] : [])];
  if (!days.every(isDate)) return '日期格式 YYYY-MM-DD';
  if (![startTime, endTime, startEntryTime, endEntryTime].every(isTime)) return '时间格式  hh:mm';
  const isEntryUpsideDown =
    startEntryDate !== '' && startEntryDate + clock(startEntryTime) >= endEntryDate + clock(endEntryTime);
  return clock(startTime) >= clock(endTime) || isEntryUpsideDown ? '时间矛盾' : undefined;
}

const clock = (time: string) => time.padStart(5, '0');
const momentOf = (day: string, time: string) => `${day} ${clock(time)}:00`;

export function toEvent(form: EventForm, rows: readonly PlanItem[]): EventRecord {
  const {startDate, startEntryDate, endEntryDate, location, isCommit, isPoint} = form;
  return {
    day: startDate,
    kind: form.kind,
    memo: form.memo,
    comment: form.comment,
    commit: isCommit,
    point: isPoint,
    plan: {paceMode: 'MARATHON', planList: rows.map(toSharedRow)},
    location: {...location, name: location.name ?? ''},
    location2: form.location2,
    teamList: form.teamList,
    startTime: momentOf(startDate, form.startTime),
    endTime: momentOf(startDate, form.endTime),
    endEntryTime: momentOf(endEntryDate, form.endEntryTime),
    startEntryTime: startEntryDate ? momentOf(startEntryDate, form.startEntryTime) : undefined,
  };
}
