import {expect, test} from 'vitest';
import type {RunSummary} from '@/types/run';
import {
  digitsOfPace,
  type Filters,
  filterRuns,
  noFilters,
  statisticsOf,
  tidyDate,
  tidyNumber,
  tidyPace,
} from './filters';
import {toListedRun} from './rows';

test.each([
  ['20240105', '2024-01-05'],
  ['2024-1-5', '2024-01-05'],
  ['2024105', '2024-10-05'],
  ['2024/1/5', '2024-01-05'],
  ['202415', ''],
  ['202403', '2024-03-01'],
  ['2024', '2024-01-01'],
  ['20240230', ''],
  ['202', ''],
  ['', ''],
])('the date %s counts as "%s"', (typed, date) => expect(tidyDate(typed)).toBe(date));

test.each([
  ['5', '5:00'],
  ['53', '5:30'],
  ['5:30', '5:30'],
  ['475', '5:15'],
  ['599', '6:39'],
  ['960', '10:00'],
  ['999', '10:39'],
  ['030', '0:30'],
  ['', ''],
])('the pace %s counts as "%s", also when it is touched again', (typed, pace) => {
  expect(tidyPace(typed)).toBe(pace);
  expect(tidyPace(digitsOfPace(pace))).toBe(pace);
});

test('a number loses what is no digit', () => {
  expect(['07', '1o', 'km', ''].map(tidyNumber)).toEqual(['7', '1', '', '']);
});

const heartRate = (average: number | '---', max: number | '---') => ({total: 1, count: 1, average, max});
const runs = (
  [
    {
      name: '晨跑',
      date: '2024-03-31',
      totalDistance: '10.0',
      averagePace: '4:30',
      heartRate_run: heartRate(150, 170),
    },
    {name: '合并的跑步', date: '2024-03-15', totalDistance: '10.5', averagePace: '5:30', yjxIds: [1, 2]},
    {
      name: '慢跑',
      date: '2024-03-01',
      totalDistance: '5.0',
      averagePace: '10:05',
      heartRate_run: heartRate('---', '---'),
    },
    {name: '力量', date: '2024-02-28', totalDistance: 0, averagePace: ' ', comment: '合并 Race', shoeId: 17},
    {
      name: '操场',
      date: '2023-12-30',
      totalDistance: '3.0',
      averagePace: '5:00',
      kbn: 'free',
      objectId: 'a',
      deviceId: 'me',
    },
    {
      name: '',
      date: '2023-12-29',
      totalDistance: '1.0',
      averagePace: '5:00',
      shoeId: '17',
      objectId: 'b',
      deviceId: 'old',
    },
  ] satisfies Partial<RunSummary>[]
).map((row, index) => toListedRun({kbn: 'time', ...row}, index, []));

test.each<[string, Partial<Filters>, number[]]>([
  ['nothing set', {}, [0, 1, 2, 3, 4, 5]],
  ['keyword in label, name or comment', {keyword: '合并'}, [1, 3]],
  ['keyword is a weekday', {keyword: '(六)'}, [4]],
  ['keyword left out', {exceptKeyword: '合并'}, [0, 2, 4, 5]],
  ['kind left out', {exceptKeyword: 'Track'}, [0, 1, 2, 3, 5]],
  ['dates', {dateFrom: '2024-03-01', dateTo: '2024-03-31'}, [0, 1, 2]],
  ['dates the other way round', {dateFrom: '2024-03-31', dateTo: '2024-03-01'}, [0, 1, 2]],
  ['distances', {distanceFrom: '5', distanceTo: '10'}, [0, 2]],
  ['distances compare as numbers', {distanceFrom: '10', distanceTo: '5'}, [0, 2]],
  ['distance from', {distanceFrom: '10'}, [0, 1]],
  ['paces', {averagePaceFrom: '5:30', averagePaceTo: '4:30'}, [0, 1, 4, 5]],
  ['paces the other way round', {averagePaceFrom: '4:30', averagePaceTo: '5:30'}, [0, 1, 4, 5]],
  ['as fast as, or without a pace', {averagePaceFrom: '5:00'}, [0, 3, 4, 5]],
  ['as slow as', {averagePaceTo: '5:00'}, [1, 2, 4, 5]],
  ['average heart rate', {averageHRTo: '200'}, [0]],
  ['highest heart rate', {maxHRFrom: '171'}, []],
  ['a shoe, its id a number or a text', {shoeId: '17'}, [3, 5]],
  ['not in the cloud of this phone', {isOnlyLocal: true}, [0, 1, 2, 3, 5]],
  ['several', {keyword: '跑', distanceFrom: '6', dateTo: '2024-03-20'}, [1]],
])('%s', (_, filters, found) => {
  const shown = filterRuns(runs, {...noFilters, ...filters}, 'me');
  expect(shown.map(run => run.indexInLocal)).toEqual(found);
});

test('only the search for a shoe opens its statistics over all time', () => {
  const of = (filters: Partial<Filters>) => statisticsOf({...noFilters, ...filters})?.isOfShoe;
  expect(of({})).toBeUndefined();
  expect(of({shoeId: '7', keyword: '长跑', isOnlyLocal: true})).toBe(true);
  expect(of({shoeId: '7', dateFrom: '2024-01-01'})).toBe(false);
  expect(of({keyword: '长跑'})).toBe(false);
});
