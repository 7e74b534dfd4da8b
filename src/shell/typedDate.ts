import dayjs from 'dayjs';
import {pad} from './CommonUtil';

/** A date as people type it ("2024-2-9", "20240209") in its full form; undefined for what is no day. */
export function readTypedDate(text: string): string | undefined {
  const parts = /^(\d{4})-?(\d{1,2})-?(\d{1,2})$/.exec(text);
  if (!parts) return undefined;
  const [year, month, day] = parts.slice(1);
  const date = `${year}-${pad(month)}-${pad(day)}`;
  return dayjs(date).format('YYYY-MM-DD') === date ? date : undefined;
}
