const DAY = 86_400_000;

/**
 * The weeks of a month ("2024-02") as days ("2024-02-29"), each with all its seven days: the first and the last one may
 * reach into the neighbouring months. Weeks begin on `firstDay`: 1 is Monday, 7 is Sunday.
 */
export function monthWeeks(month: string, firstDay = 1): string[][] {
  const first = Date.parse(`${month}-01`);
  const lead = (new Date(first).getUTCDay() - firstDay + 7) % 7;
  const weeks: string[][] = [];
  for (
    let start = first - lead * DAY;
    weeks.length === 0 || dayAt(start).startsWith(month);
    start += 7 * DAY
  ) {
    weeks.push(Array.from({length: 7}, (_, day) => dayAt(start + day * DAY)));
  }
  return weeks;
}

const dayAt = (time: number) => new Date(time).toISOString().slice(0, 10);

/** The month so many months later, or earlier. */
export function addMonths(month: string, count: number): string {
  const date = new Date(`${month}-01`);
  date.setUTCMonth(date.getUTCMonth() + count);
  return date.toISOString().slice(0, 7);
}
