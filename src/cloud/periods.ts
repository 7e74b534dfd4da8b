import dayjs from 'dayjs';
import {readTypedDate} from '@/shell/typedDate';

const LONGEST_RESTORE = 100;

const EMPTY = '\n请输入数据期间\n';
const REVERSED = '\n数据期间的开始和终了相矛盾\n';
const WRONG = '\r\n请输入正确的日期\n';

/** Half a date would leave runs out without a word. */
export const isWholeDate = (day: string) => readTypedDate(day) === day;

/** What is wrong with the period of a backup; the empty text when nothing is. One day may be left open. */
export function checkBackupPeriod(from: string, to: string): string {
  if (!from && !to) return EMPTY;
  if (![from, to].every(day => !day || isWholeDate(day))) return WRONG;
  return from && to && from > to ? REVERSED : '';
}

/** The same for a restore, which covers 100 days at most. */
export function checkRestorePeriod(from: string, to: string, today: string): string {
  if (!from || !to) return EMPTY;
  if (![from, to].every(isWholeDate) || from > today) return WRONG;
  if (from > to) return REVERSED;
  return dayjs(to).diff(from, 'day') > LONGEST_RESTORE ? '\n期间请不要超过100天\n' : '';
}
