/*
 * Builds small sets of made-up runs, sends them through `sumRuns`, and compares what the week,
 * period and series functions derive from the result with figures that can be worked out by hand.
 * The first test instead checks sums against each other: twenty years are added up by year, month,
 * day, week and weekday, and each way has to give the same. Dates and the current day are passed
 * in as text, so the results don't depend on when the tests run.
 */
import {expect, test} from 'vitest';
import type {RunSummary} from '@/types/run';
import {monthWeeks} from '@/ui/monthWeeks';
import {boundsOf, lastDayPage, pageSizes, stepDayPage, stepMonth, within} from './period';
import {parseNumber, seriesOf, summaryText} from './series';
import {addUp, runDays, type Sums, sumRuns, yearOf} from './sums';
import {weekdaySums, weekNumber, weekSums} from './weeks';

/**
 * The distance is text with one decimal, while 300 seconds a kilometre agrees with the pace of
 * 5:00. `more` is spread last, so a test can override a field or unset it with `undefined`.
 */
const row = (date: string, km: number, more: Partial<RunSummary> = {}): RunSummary => ({
  kbn: 'free',
  date,
  key: `${date}${km}`,
  totalDistance: km.toFixed(1),
  totalSecond: 300 * km,
  averagePace: '5:00',
  ...more,
});

/**
 * Adding decimals in another order can change the last digits, so kilometres are compared to the
 * metre; the other figures here are whole numbers in the first test.
 */
const figures = ({count, totalDistance, totalSecond, heartTotal, maxHeart, zoneCountRun}: Sums) => ({
  count,
  km: Number(totalDistance.toFixed(3)),
  totalSecond,
  heartTotal,
  maxHeart,
  zoneCountRun,
});

test('over twenty years a year is the sum of its months and days, a week that of its days in the year', () => {
  // 7305 days are twenty years with five leap days, so 3000 runs lie two or three days apart from
  // 2005 to 2024. They are made oldest first and then reversed, as `sumRuns` expects the newest
  // first.
  const rows = Array.from({length: 3000}, (_, place) => {
    const date = new Date(Date.UTC(2005, 0, 1) + Math.floor((place * 7305) / 3000) * 86_400_000);
    const total = 1000 + place;
    // At least 1 km, because `weekSums` and `weekdaySums` leave out days that fail `isRun`, which
    // would make their totals differ from the year's.
    return row(date.toISOString().slice(0, 10), 1 + ((place * 7) % 30), {
      heartRate_run: {total, count: 10, max: 120 + (place % 70)},
      zoneCountRun: [place % 5, 1, 2, 3, 4],
    });
  }).reverse();
  const years = sumRuns(rows);
  expect([...years.keys()].sort()).toEqual(Array.from({length: 20}, (_, year) => 2005 + year));
  expect(figures(addUp(years.values()))).toMatchObject({count: 3000});

  for (const year of years.values()) {
    const days = year.months.flatMap(month => month.days);
    expect(figures(addUp(year.months))).toEqual(figures(year));
    expect(figures(addUp(days))).toEqual(figures(year));
    for (let firstDay = 1; firstDay <= 7; firstDay++) {
      // Keyed by the first date, so a week that comes up under two months is added once and keeps
      // its first place in the order.
      const rowsOfWeeks = new Map<string, string[]>();
      for (let month = 1; month <= 12; month++) {
        for (const week of monthWeeks(`${year.year}-${String(month).padStart(2, '0')}`, firstDay)) {
          rowsOfWeeks.set(week[0], week);
        }
      }
      const weeks = [...rowsOfWeeks.values()];
      // The outer weeks reach into the neighbouring years; `weekSums` skips those dates, otherwise
      // the total would exceed the year's.
      expect(figures(addUp(weeks.map(week => weekSums(year, week))))).toEqual(figures(year));
      expect(figures(addUp(weekdaySums(year, firstDay).map(({sums}) => sums)))).toEqual(figures(year));
      // Each week follows on the last one, and the numbers begin anew once, with the week that says so.
      const numbers = weeks.map(week => weekNumber(week, firstDay));
      // Week 1 holds the date 1 + `firstDay` of January, from the 2nd to the 8th, so one digit
      // after the zero is enough.
      const first = weeks.findIndex(week => week.includes(`${year.year}-01-0${1 + firstDay}`));
      expect(numbers[first]).toBe(1);
      for (const [place, number] of numbers.entries()) {
        // Later weeks either count on by one or start again at 1, which happens when the last row
        // already belongs to the next year.
        if (place > first) expect([numbers[place - 1] + 1, 1]).toContain(number);
      }
    }
  }
});

// The week from 26 December 2022 ends on 1 January, before week 1 of 2023 begins on the 2nd. It is
// counted from 27 December 2021 instead: 364 days are 52 weeks, plus one makes 53.
test.each([
  ['2022-12-26', 53],
  ['2021-12-27', 1],
  ['2021-03-01', 10],
])('the week from Monday %s on has the number %i', (monday, number) => {
  const week = monthWeeks(monday.slice(0, 7)).find(days => days[0] === monday) ?? [];
  expect(weekNumber(week, 1)).toBe(number);
});

test('runs count by their own date, whatever is strange about them', () => {
  // 29 February 2019 doesn't exist and the `isExcept` run doesn't count, so both drop out. The run
  // of 0 km stays: it adds 600 seconds to the other 1500 and raises the count to 2.
  const years = sumRuns([
    row('2023-01-05', 10.5, {averagePace: '5:33', kbn: 'time'}),
    row('2024-02-29', 8, {totalSecond: undefined, totalTime: '1:02:03', averagePace: '1:05:00'}),
    row('2019-02-29', 8),
    row('2022-05-01', 5, {averagePace: ' '}),
    row('2022-05-01', 3, {isExcept: true}),
    row('2022-05-01', 0, {totalSecond: 600}),
  ]);
  expect([...years.keys()].sort()).toEqual([2022, 2023, 2024]);
  const day = (year: number, month: number, date: number) => yearOf(years, year).months[month].days[date - 1];
  expect(day(2024, 1, 29)).toMatchObject({totalSecond: 3723, totalPaceSecond: 8 * 3900});
  // 10.5 km at 333 seconds each are 3496.5, cut to 3496. A run of kind `time` without a `gpsMode`
  // makes its day a treadmill day.
  expect(day(2023, 0, 5)).toMatchObject({totalPaceSecond: 3496, isTreadmill: true});
  expect(day(2022, 4, 1)).toMatchObject({
    count: 2,
    keys: ['2022-05-010', '2022-05-015'],
    totalPaceSecond: 0,
    totalSecond: 2100,
  });
  expect(runDays(years).map(({dateL}) => dateL)).toEqual(['2022-05-01', '2023-01-05', '2024-02-29']);
  expect(yearOf(years, 2021)).toMatchObject({count: 0, year: 2021});
});

test('months stay within the first run and today, or the last run that was found', () => {
  const years = sumRuns([row('2023-05-02', 5), row('2021-11-02', 5)]);
  // Months count from 0 here, so 10 is November.
  const [first, today] = [
    {year: 2021, month: 10},
    {year: 2026, month: 0},
  ];
  expect(boundsOf(years, '2026-01-20', true)).toEqual({first, last: today});
  const bounds = boundsOf(years, '2026-01-20', false);
  expect(bounds).toEqual({first, last: {year: 2023, month: 4}});
  expect(boundsOf(new Map(), '2026-01-20', false)).toEqual({first: today, last: today});

  expect(within({year: 2023, month: 9}, bounds)).toEqual(bounds.last);
  expect(within({year: 2021, month: 0}, bounds)).toEqual(first);
  expect(stepMonth({year: 2021, month: 11}, 1, bounds)).toEqual({year: 2022, month: 0});
  expect([stepMonth(first, -1, bounds), stepMonth(bounds.last, 1, bounds)]).toEqual([undefined, undefined]);
});

test('pages of running days are full as long as there are enough', () => {
  const steps = [lastDayPage(15, 7)];
  for (const step of [-1, -1, 1, 1] as const) {
    const next = stepDayPage(steps[steps.length - 1], step, 15, 7);
    if (next) steps.push(next);
  }
  // Going back from 2 to 8 would leave a single day, so the first page is filled up to 1 to 7.
  // Going forward then starts from there and gives 8 to 14, not 2 to 8.
  expect(steps.map(({page, from, to}) => [page, from, to])).toEqual([
    [3, 9, 15],
    [2, 2, 8],
    [1, 1, 7],
    [2, 8, 14],
    [3, 9, 15],
  ]);
  expect(stepDayPage(steps[0], 1, 15, 7)).toBeUndefined();
  expect([5, 7, 8, 25].map(pageSizes)).toEqual([[5], [7], [7, 8], [7, 10, 20, 25]]);
});

test('kilometres are shown as whole ones, however their sum comes out', () => {
  expect([5.1 + 5.3 + 5.6, 12.9, 0.1 + 0.2].map(parseNumber)).toEqual([16, 12, 0.3]);
});

test('each mode has its points, its names and its totals', () => {
  const heart = {heartRate_run: {total: 1500, count: 10, max: 170}, cadence: 181};
  const years = sumRuns([
    row('2024-03-12', 12.9, heart),
    row('2024-03-05', 0.5),
    row('2024-02-27', 10.9, {totalSecond: 3660}),
    row('2022-12-31', 5),
  ]);
  // `from` and `to` count running days from 1, both included: of the four, the one in 2022 is left
  // out of the page but still counts in the average.
  const shown = {month: {year: 2024, month: 2}, days: {page: 2, from: 2, to: 4}, lastYear: 2025};
  const of = (mode: '日' | '月' | '年' | 'ALL') => seriesOf(years, {...shown, mode});

  const days = of('日');
  expect(days.points.map(({x, totalDistance}) => [x, totalDistance, days.nameOf(x)])).toEqual([
    [0, 10, '24.2.27'],
    [7, 0.5, '24.3.5'],
    [14, 12, '24.3.12'],
  ]);
  expect([days.firstDay, days.average.count, days.total.count]).toEqual(['2024-02-27', 4, 3]);

  const month = of('月');
  expect([month.points.length, month.nameOf(30), month.nameOf(31)]).toEqual([31, '30日', '']);
  expect(month.points[11]).toMatchObject({heartRate: 150, maxHeart: 170, cadence: 181, speed: 12});
  const settings = {pace_result_pie: true, heartRate_result_pie: true};
  expect(summaryText(month.total, settings)).toBe('13km@5:00♡150');
  // 9180 seconds over 29.3 km are 313 a kilometre, hence 5:13; the distance is cut, not rounded.
  expect(summaryText(of('ALL').total, {...settings, heartRate_result_pie: false})).toBe('29km@5:13');

  expect(
    of('年')
      .points.map(({totalTime}) => totalTime)
      .slice(0, 4),
  ).toEqual(['', '1:01', '1:07', '']);
  const all = of('ALL');
  // The year that has no run yet only ends the axis.
  expect([all.points.length, all.ends, all.nameOf(1), all.nameOf(2)]).toEqual([2, [0, 2], '24年', '25年']);
});
