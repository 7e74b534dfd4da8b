import {delNoNumber, GetSecond, pad, parseInt as parseWholeNumber, ToPaceFormat} from './CommonUtil';

/** At most 9 hours: what a field for seven characters can hold. */
const MOST_HOURS = 9;

/** "4" is 4:00, "33" is 3:30 and "375" is 4:15; nothing when no pace was typed. */
export function typedPace(text: string): string | undefined {
  const seconds = GetSecond(delNoNumber(text).padEnd(3, '0'));
  return seconds > 0 ? ToPaceFormat(seconds) : undefined;
}

/** Reads digits from the right as seconds, minutes and hours: "90" is 1:30, "13000" is 1:30:00. */
export function typedTime(text: string): string {
  const digits = parseWholeNumber(delNoNumber(text));
  const carry = (value: number): [rest: number, more: number] => (value >= 60 ? [value - 60, 1] : [value, 0]);
  const [seconds, minute] = carry(digits % 100);
  const [minutes, hour] = carry((Math.trunc(digits / 100) % 100) + minute);
  const hours = Math.min(MOST_HOURS, Math.trunc(digits / 10_000) + hour);
  return hours > 0 ? `${hours}:${pad(minutes)}:${pad(seconds)}` : `${minutes}:${pad(seconds)}`;
}

/** A row is run at least once. */
export const typedCount = (text: string) => parseWholeNumber(delNoNumber(text)) || 1;

export const typedNumber = (text: string) => parseWholeNumber(delNoNumber(text));
