import dayjs from 'dayjs';

const LONGEST_RESTORE = 100;

const EMPTY = '\n请输入数据期间\n';
const REVERSED = '\n数据期间的开始和终了相矛盾\n';

/** What is wrong with the period of a backup; the empty text when nothing is. One day may be left open. */
export function checkBackupPeriod(from: string, to: string): string {
  if (!from && !to) return EMPTY;
  return from && to && from > to ? REVERSED : '';
}

/** The same for a restore, which covers 100 days at most. */
export function checkRestorePeriod(from: string, to: string, today: string): string {
  if (!from || !to) return EMPTY;
  const [first, last] = [from, to].map(date => dayjs(date, 'YYYY-MM-DD', true));
  if (!first.isValid() || !last.isValid() || from > today) return '\r\n请输入正确的日期\n';
  if (from > to) return REVERSED;
  return last.diff(first, 'day') > LONGEST_RESTORE ? '\n期间请不要超过100天\n' : '';
}
