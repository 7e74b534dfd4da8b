const DAY = 86_400_000;

/**
 * The weeks of a month ("2024-02") as days ("2024-02-29"); what belongs to a neighbouring month is empty.
 * Weeks begin on `firstDay`: 1 is Monday, 7 is Sunday.
 */
export function monthWeeks(month: string, firstDay = 1): (string | undefined)[][] {
  const first = Date.parse(`${month}-01`);
  const lead = (new Date(first).getUTCDay() - firstDay + 7) % 7;
  const weeks: (string | undefined)[][] = [];
  for (let start = first - lead * DAY; inMonth(start) || weeks.length === 0; start += 7 * DAY) {
    weeks.push(Array.from({length: 7}, (_, day) => inMonth(start + day * DAY)));
  }
  return weeks;

  function inMonth(time: number) {
    const day = new Date(time).toISOString().slice(0, 10);
    return day.startsWith(month) ? day : undefined;
  }
}

/** The month so many months later, or earlier. */
export function addMonths(month: string, count: number): string {
  const date = new Date(`${month}-01`);
  date.setUTCMonth(date.getUTCMonth() + count);
  return date.toISOString().slice(0, 7);
}
