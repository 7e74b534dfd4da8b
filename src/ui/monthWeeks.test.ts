/*
 * Checks the weeks of a month and the steps between months where calendars are awkward: leap
 * years, other first days, the turn of the year.
 */
import {expect, test} from 'vitest';
import {addMonths, monthWeeks} from './monthWeeks';

test.each([
  ['a leap February that fills five weeks', '2024-02', 1, 5, '2024-01-29', '2024-03-03'],
  ['a February of exactly four weeks', '2021-02', 1, 4, '2021-02-01', '2021-02-28'],
  ['the same with weeks from Sunday', '2021-02', 7, 5, '2021-01-31', '2021-03-06'],
  ['a month over six weeks', '2024-09', 1, 6, '2024-08-26', '2024-10-06'],
  ['a January that begins in the old year', '2023-01', 1, 6, '2022-12-26', '2023-02-05'],
])('%s', (_, month, firstDay, count, first, last) => {
  // 1 February 2021 is a Monday: with `firstDay` 7 the lead is (1 - 7 + 7) % 7 = 1 day, and 1 + 28
  // days need a fifth week.
  const weeks = monthWeeks(month, firstDay);
  expect(weeks.map(week => week.length)).toEqual(Array(count).fill(7));
  const days = weeks.flat();
  expect([days[0], days[days.length - 1]]).toEqual([first, last]);
  // A day that came twice would make the set smaller.
  expect(new Set(days).size).toBe(7 * count);
});

test('months follow one another over the turn of the year', () => {
  expect(addMonths('2024-12', 1)).toBe('2025-01');
  expect(addMonths('2024-01', -1)).toBe('2023-12');
});
