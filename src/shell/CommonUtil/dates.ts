import dayjs, {type ConfigType} from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';

dayjs.extend(customParseFormat);

const DATE = 'YYYY-MM-DD';
const TIME = 'H:mm:ss';

export function getSysDate(): string {
  return dayjs().format(DATE);
}

export function getSysTime(): string {
  return dayjs().format(TIME);
}

export function getSysDateTime(): string {
  return dayjs().format(`${DATE} ${TIME}`);
}

export function getTime(date: ConfigType): string {
  return dayjs(date).format(TIME);
}

/** A real day of the calendar, written "YYYY-MM-DD", from 2020-02-02 on. */
export function isDate(text: string): boolean {
  return text.length === 10 && text >= '2020-02-02' && dayjs(text, DATE, true).isValid();
}

export function isTime(text: string): boolean {
  return /^([01]?\d|2[0-3]):[0-5]\d$/.test(text);
}

/** "(一)" for a Monday; the empty text for what is no date. */
export function getWeekDayCN(date: ConfigType): string {
  const weekday = typeof date === 'string' ? weekdayOf(date.slice(0, 10)) : dayjs(date ?? Number.NaN).day();
  return Number.isNaN(weekday) ? '' : `(${'日一二三四五六'[weekday]})`;
}

/** Long lists ask for thousands of days, for which `dayjs` takes thirty times as long. */
function weekdayOf(date: string): number {
  const day = new Date(`${date}T00:00Z`);
  // A 30th of February would count as the 1st of March, and on phones a 13th month as the next January.
  return day.getUTCMonth() + 1 === Number(date.slice(5, 7)) ? day.getUTCDay() : Number.NaN;
}

const WEEKDAYS = ['星期一', '星期二', '星期三', '星期四', '星期五', '星期六', '星期日'];
const WEEKDAYS_ENGLISH = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'];

/** Monday is 1; whatever isn't 1 to 6 is a Sunday. */
export function week2Str(weekday: number): string {
  return WEEKDAYS[weekday - 1] ?? '星期日';
}

export function week2Str_Eng(weekday: number): string {
  return WEEKDAYS_ENGLISH[weekday - 1] ?? 'Sun';
}

export function str2Week(text: string): number {
  return WEEKDAYS.indexOf(text) + 1 || 7;
}

export function sleep(milliseconds: number): Promise<void> {
  return new Promise(resolve => setTimeout(resolve, milliseconds));
}
