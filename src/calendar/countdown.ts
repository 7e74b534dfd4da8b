const MILLISECONDS_A_DAY = 86_400_000;

/** Calendar days from one day to another ("YYYY-MM-DD"): below 0 when the second is over. */
export const daysBetween = (today: string, day: string): number =>
  Math.round((Date.parse(`${day}T00:00Z`) - Date.parse(`${today}T00:00Z`)) / MILLISECONDS_A_DAY);

export type Countdown = 'ahead' | 'today' | 'past';
export const stateOf = (days: number): Countdown => (days > 0 ? 'ahead' : days < 0 ? 'past' : 'today');

/** What tells days ahead, today and past apart. */
export const countdownColors = {
  ahead: {band: '#6495ED', count: '#8CBDFF', date: '#4370BF'},
  today: {band: '#F4A703', count: '#F4A703', date: '#E98A00'},
  past: {band: '#53868B', count: '#53868B', date: 'darkgray'},
} as const satisfies Record<Countdown, object>;

/** "1 周 3 天"; nothing up to a week. Days that are over have a minus in front. */
export function weeksText(days: number): string {
  if (Math.abs(days) <= 7) return '';
  const rest = Math.abs(days % 7);
  return `${Math.trunc(days / 7)} 周${rest ? ` ${rest} 天` : ''}`;
}

/** Milliseconds as days, hours, minutes and seconds; all have the sign of the whole. */
export function splitTime(time: number) {
  const part = (of: number, unit: number) => Math.trunc(of / unit);
  return {
    days: part(time, MILLISECONDS_A_DAY),
    hours: part(time % MILLISECONDS_A_DAY, 3_600_000),
    minutes: part(time % 3_600_000, 60_000),
    seconds: part(time % 60_000, 1000),
  };
}

/** The moment of a local time, "8:00" or "08:00:00"; undefined for what is no time of the day. */
export function momentOf(day: string, time = ''): number | undefined {
  const [, hours, minutes, seconds = '0'] = /^(\d{1,2}):(\d{2})(?::(\d{2}))?$/.exec(time.trim()) ?? [];
  if (!hours || Number(hours) > 23 || Number(minutes) > 59 || Number(seconds) > 59) return undefined;
  const [year, month, date] = day.split('-').map(Number);
  return new Date(year, month - 1, date, Number(hours), Number(minutes), Number(seconds)).getTime();
}

/** How long it is to a race, or since: by the day, and to the second when it has a start time. */
export function raceCountdown({day, fireTime}: {day: string; fireTime?: string}, now: number, today: string) {
  const start = momentOf(day, fireTime);
  const left = start === undefined ? undefined : start - now;
  const isOver = left === undefined ? daysBetween(today, day) < 0 : left < 0;
  const time = splitTime(Math.abs(left ?? 0));
  const days = left === undefined ? Math.abs(daysBetween(today, day)) : time.days;
  const weeks = weeksText(days) && `(${weeksText(days)})`;
  const clock = left === undefined ? '' : `${time.hours} 小时 ${time.minutes} 分 ${time.seconds} 秒`;
  return `${isOver ? '开赛' : '赛前'} ${days} 天 ${weeks} ${clock}`;
}
