/*
 * Checks how distances are summed by week and month, and which months are listed. The month cases
 * change single choices of a runner's own list on a fixed day.
 */
import {expect, test} from 'vitest';
import {DEFAULT_paceDataMarathon} from '@/shell/presets/marathonGroups';
import {indexDays, type MonthChoice, shownMonths} from './months';

const run = (day: string, trackDistance: number) => ({
  day,
  kbn: 'track' as const,
  kind: '放松跑',
  trackDistance,
});

test('a week over two months counts whole in both', () => {
  const index = indexDays([run('2024-05-30', 10_000), run('2024-06-02', 5000)], DEFAULT_paceDataMarathon[1]);
  // Both days lie in the week of Monday 27 May, which gets 10,000 + 5000 m; the months share them
  // out.
  expect([...index.ofWeek]).toEqual([['2024-05-27', 15_000]]);
  expect([...index.ofMonth]).toEqual([
    ['2024-05', 10_000],
    ['2024-06', 5000],
  ]);
});

// The empty May is added between planned months or when there are none, but not to plans of 2023
// alone.
test.each<[string, string[], Partial<MonthChoice>, string]>([
  ['the newest first, with the empty month of today', ['2024-07', '2024-03'], {}, '2024-07 2024-05 2024-03'],
  ['a runner without plans', [], {}, '2024-05'],
  ['plans of other years only', ['2023-12', '2023-01'], {}, '2023-12 2023-01'],
  [
    'a downloaded plan from this month on',
    ['2024-04', '2024-06'],
    {isDesc: false, isOnlyShowFutrue: true, canShowEmptyCurMonth: false},
    '2024-06',
  ],
])('months: %s', (_, planned, choice, expected) => {
  const mine = {isDesc: true, isOnlyShowFutrue: false, canShowEmptyCurMonth: true, today: '2024-05-10'};
  expect(shownMonths(planned, {...mine, ...choice}).join(' ')).toBe(expected);
});
