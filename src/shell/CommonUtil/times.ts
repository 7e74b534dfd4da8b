import {pad, parseInt as parseWholeNumber} from './numbers';
import {isEmpty} from './values';

type Seconds = number | null | undefined;
type TimeText = string | null | undefined;

/** Faster than light: what the app says to a negative time. */
const TOO_FAST = '光速';

const known = (seconds: Seconds): seconds is number => Number.isFinite(seconds);

function parts(wholeSeconds: number) {
  const allMinutes = Math.floor(wholeSeconds / 60);
  return {
    hours: Math.floor(allMinutes / 60),
    minutes: allMinutes % 60,
    seconds: wholeSeconds % 60,
  };
}

function clock(wholeSeconds: number): string {
  const {hours, minutes, seconds} = parts(wholeSeconds);
  return hours > 0 ? `${hours}:${pad(minutes)}:${pad(seconds)}` : `${minutes}:${pad(seconds)}`;
}

/** "m:ss", from an hour on "h:mm:ss": how paces and durations look all over the app. */
export function ToPaceFormat(seconds: Seconds): string {
  return known(seconds) ? clock(Math.round(Math.abs(seconds))) : '';
}

/** Always "h:mm:ss". */
export function ToPaceFormat2(seconds: Seconds): string {
  if (!known(seconds)) return '';
  if (seconds === 0) return '0:00';
  if (seconds < 0) return TOO_FAST;
  const time = parts(Math.round(seconds));
  return `${time.hours}:${pad(time.minutes)}:${pad(time.seconds)}`;
}

/** "1h02m05s", under an hour "2m05s". */
export function ToPaceFormat_HMS(seconds: Seconds): string {
  if (!known(seconds)) return '';
  if (seconds === 0) return '0h0m0s';
  const time = parts(Math.round(Math.abs(seconds)));
  return time.hours > 0
    ? `${time.hours}h${pad(time.minutes)}m${pad(time.seconds)}s`
    : `${time.minutes}m${pad(time.seconds)}s`;
}

/** With tenths, cut, not rounded: "1:15.3". */
export function ToPaceFormat_ms(seconds: Seconds): string {
  if (!known(seconds)) return '';
  if (seconds === 0) return '0:00';
  if (seconds < 0) return TOO_FAST;
  const milliseconds = Math.round(seconds * 1000);
  return `${clock(Math.floor(milliseconds / 1000))}.${Math.floor((milliseconds % 1000) / 100)}`;
}

/** "h:mm", under an hour just the minutes. */
export function ToTimeFormat_hm(seconds: Seconds): string {
  if (!known(seconds)) return '';
  if (seconds === 0) return '0:00';
  if (seconds < 0) return TOO_FAST;
  const {hours, minutes} = parts(Math.floor(Math.round(seconds * 1000) / 1000));
  return hours > 0 ? `${hours}:${pad(minutes)}` : String(minutes);
}

export function ToPace_PlusMinus(seconds: Seconds): string {
  const text = ToPaceFormat(seconds);
  if (text === '' || text === '0:00') return text;
  return (seconds ?? 0) < 0 ? `- ${text}` : `+ ${text}`;
}

/** Reads typed digits as "mmss" and writes "MM:SS"; more than 59 seconds count as minutes. */
export function formateMMSS(text: string): string {
  if (text === '' || text === '0') return text;
  const digits = pad(text.replace(/\D/g, ''), 4);
  const seconds = Number(digits.slice(0, 2)) * 60 + Number(digits.slice(2, 5));
  return `${pad(Math.floor(seconds / 60))}:${pad(seconds % 60)}`;
}

/** Seconds of "m:ss" or of the bare digits "mss". */
export function GetSecond(text: TimeText): number {
  if (isEmpty(text)) return 0;
  const digits = text.replace(':', '');
  return parseWholeNumber(digits.slice(0, -2)) * 60 + parseWholeNumber(digits.slice(-2));
}

const timeParts = (text: string) => text.split(':').map(part => Number.parseInt(part, 10));

/** Seconds of "m:ss"; not a number when a part is missing. */
export function GetSecondByPace(text: TimeText): number {
  if (isEmpty(text)) return 0;
  const [minutes, seconds = Number.NaN] = timeParts(text);
  return minutes * 60 + seconds;
}

/** Seconds of "h:mm"; not a number when a part is missing. */
export function GetSecondByFinish(text: TimeText): number {
  return GetSecondByPace(text) * 60;
}

/** Seconds of "h:mm:ss", or of "m:ss". */
export function GetSecondByFinish2(text: TimeText): number {
  if (isEmpty(text)) return 0;
  const all = timeParts(text);
  return all.length === 3 ? all[0] * 3600 + all[1] * 60 + all[2] : GetSecondByPace(text);
}

/** Seconds of "h:mm:ss", "m:ss" or a few bare digits, told apart by their length. */
export function GetSecondByTime(text: TimeText): number {
  if (isEmpty(text)) return 0;
  if (text.length > 5) return GetSecondByFinish2(text);
  return text.length >= 4 ? GetSecondByPace(text) : parseWholeNumber(text);
}
