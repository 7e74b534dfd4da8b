/*
 * Checks the day arithmetic, the week texts and the countdown sentence against one fixed moment.
 */
import {expect, test} from 'vitest';
import {daysBetween, momentOf, raceCountdown, weeksText} from './countdown';

/**
 * Months count from 0, so this is 9 March, 8:00 local time. A start at 07:58 is thus 2 minutes
 * past.
 */
const now = new Date(2024, 2, 9, 8).getTime();

test('days are those of the calendar, also over a change of the clocks', () => {
  expect(daysBetween('2024-03-09', '2024-03-12')).toBe(3);
  expect(daysBetween('2024-12-31', '2024-12-30')).toBe(-1);
});

test.each([
  [7, ''],
  [8, '1 周 1 天'],
  [14, '2 周'],
  [-10, '-1 周 3 天'],
])('%i days in weeks', (days, text) => expect(weeksText(days)).toBe(text));

// The blanks at the end belong to the result: weeks and clock are joined with spaces even when
// they are empty.
test.each([
  ['without a start', '2024-03-19', undefined, '赛前 10 天 (1 周 3 天) '],
  ['today', '2024-03-09', '', '赛前 0 天  '],
  ['yesterday', '2024-03-08', '', '开赛 1 天  '],
  ['to the second', '2024-03-10', '9:30', '赛前 1 天  1 小时 30 分 0 秒'],
  ['just started', '2024-03-09', '07:58', '开赛 0 天  0 小时 2 分 0 秒'],
  ['a start that is no time counts as none', '2024-03-10', '早上:8', '赛前 1 天  '],
])('a race %s', (_, day, fireTime, text) =>
  expect(raceCountdown({day, fireTime}, now, '2024-03-09')).toBe(text),
);

test('what is no time of the day has no moment', () => {
  expect(momentOf('2024-03-09', '24:00')).toBeUndefined();
  expect(momentOf('2024-03-09', '08:00:00')).toBe(now);
});
