import {expect, test} from 'vitest';
import {addMonths, monthWeeks} from './monthWeeks';

test.each([
  ['a leap February that fills five weeks', '2024-02', 1, 5, '2024-02-01', 3],
  ['a February of exactly four weeks', '2021-02', 1, 4, '2021-02-01', 0],
  ['the same with weeks from Sunday', '2021-02', 7, 5, '2021-02-01', 1],
  ['a month over six weeks', '2024-09', 1, 6, '2024-09-01', 6],
])('%s', (_, month, firstDay, count, first, column) => {
  const weeks = monthWeeks(month, firstDay);
  expect(weeks).toHaveLength(count);
  expect(weeks[0].indexOf(first)).toBe(column);
  const days = weeks.flat().filter(Boolean);
  expect(new Set(days).size).toBe(new Date(Number(month.slice(0, 4)), Number(month.slice(5)), 0).getDate());
});

test('months follow one another over the turn of the year', () => {
  expect(addMonths('2024-12', 1)).toBe('2025-01');
  expect(addMonths('2024-01', -1)).toBe('2023-12');
});
