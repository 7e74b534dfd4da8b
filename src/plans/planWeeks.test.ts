/*
 * Checks how flat lists of dated plans become weeks from Monday to Sunday. The same grouping
 * serves the runner's own days, group events and catalogue plans, which differ in their rest days,
 * labels and the point where the list is cut. Input order matters: it decides the order of the
 * weeks and which of two entries on a date remains.
 */
import {expect, test} from 'vitest';
import type {PlanDay} from '@/types/plan';
import {catalogWeeks, changePlan2Week, groupWeeks, placeOfNext} from './planWeeks';

const plan = (day: string): PlanDay => ({day, name: day, kind: '放松跑', point: false, kbn: 'time'});
const weeks = (today: string, ...days: string[]) =>
  changePlan2Week(days.map(plan), today).map(week => {
    // Free slots are filled with rest days marked "none"; leaving them out shows just the planned
    // dates.
    const planned = week.dayList.filter(slot => slot.plan.kbn !== 'none').map(slot => slot.shortDay);
    return `${week.year}/${week.weekNo} ${week.start}: ${planned.join(' ')}`;
  });

// The week number is counted from 1 January to the Saturday of the week. For 18 March 2024 that is
// 23 March, 82 days on: eleven full weeks, so week 12.
test.each([
  ['nothing planned', '2024-03-20', [], ['2024/12 2024-03-18: ']],
  [
    'the last plan is older than this week',
    '2024-03-20',
    ['2024-03-17'],
    ['2024/12 2024-03-18: ', '2024/11 2024-03-11: 3.17'],
  ],
  ['a plan of this week', '2024-03-20', ['2024-03-18'], ['2024/12 2024-03-18: 3.18']],
  ['a plan of the weeks to come', '2024-03-20', ['2024-04-01'], ['2024/14 2024-04-01: 4.1']],
  [
    'a Sunday and the Monday after it',
    '2024-03-20',
    ['2024-03-25', '2024-03-24'],
    ['2024/13 2024-03-25: 3.25', '2024/12 2024-03-18: 3.24'],
  ],
  [
    'the turn of the year',
    '2025-01-02',
    ['2024-12-28'],
    ['2025/1 2024-12-30: ', '2024/52 2024-12-23: 12.28'],
  ],
  ['1 January on a Sunday ends the old year', '2022-12-30', ['2023-01-01'], ['2023/53 2022-12-26: 1.1']],
  ['days without a date', '2024-03-20', ['', '2024-02-30', '2024-03-19'], ['2024/12 2024-03-18: 3.19']],
])('%s', (_, today, days, expected) => expect(weeks(today, ...days)).toEqual(expected));

test('a free day is a dated rest day, and the plans themselves stay as they are', () => {
  const days = [plan('2024-03-05')];
  // The only plan is older than this week, so an empty current week comes first and the planned
  // one second.
  const [, week] = changePlan2Week(days, '2024-03-20');
  expect(week.dayList[6]).toMatchObject({
    weekDayCN: '周日',
    shortDay: '3.10',
    plan: {day: '2024-03-10', kbn: 'none'},
  });
  expect(days).toEqual([plan('2024-03-05')]);
});

const event = (day: string, week = '', more = {}) => ({
  day,
  week,
  commit: true,
  plan: {planList: []},
  ...more,
});

test('events: a week over New Year is one, two labels make two, and of two on a day the older shows', () => {
  // The entry without a date ends the list, so 20 December is dropped although its own date is
  // valid. Number 7 comes after number 8 and overwrites it in the slot.
  const weeks = groupWeeks([
    event('2025-01-02', 'w1'),
    event('2024-12-31', 'w1', {no: 8}),
    event('2024-12-31', 'w1', {no: 7}),
    event('2024-12-30', 'w0', {commit: false}),
    event(''),
    event('2024-12-20'),
  ]);
  expect(weeks.map(({start, week, commit}) => [start, week, commit])).toEqual([
    ['2024-12-30', 'w1', true],
    ['2024-12-30', 'w0', false],
  ]);
  expect(weeks[0].dayList[1].plan.no).toBe(7);
  expect(weeks[0].dayList[4].plan).toMatchObject({kind: '黑练日', day: ''});
});

test('a catalogue plan shows all its weeks, or those from today on', () => {
  const days = ['2024-05-01', '2024-05-08'].map(day => ({day, week: 'Stridon week 1', plan: {planList: []}}));
  expect(catalogWeeks(days).map(({start, week}) => [start, week])).toEqual([
    ['2024-04-29', ' week 1'],
    ['2024-05-06', ' week 1'],
  ]);
  // The cut is made at the Monday of the given day, 6 May, so 8 May stays although it is before
  // the 10th.
  expect(catalogWeeks(days, '2024-05-10')).toHaveLength(1);
});

// The answer is a place in the list as given, not in the sorted copy used for the search.
test.each([
  ['newest first', ['2024-06-09', '2024-05-12', '2024-04-28'], 1],
  ['oldest first', ['2024-04-28', '2024-05-12', '2024-06-09'], 1],
  ['nothing planned this week', ['2024-06-09', '2024-05-26', '2024-04-28'], 1],
  ['all over', ['2024-05-05', '2024-04-28'], undefined],
])('a list opens at the current week, or at the next that is planned: %s', (_, ends, place) =>
  expect(placeOfNext(ends, '2024-05-10')).toBe(place),
);
