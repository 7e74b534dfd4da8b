/*
 * Checks the lookup of race labels, the choice of races for each page and the rewriting of
 * addresses. The page tests share one small list and a fixed today, so they don't depend on the
 * clock.
 */
import {expect, test} from 'vitest';
import type {OfficialRace} from '@/types/races';
import {getWorldRaceLevel} from './raceLevels';
import {calendarRaces, GetDaySectionList, GetLevelSectionList, searchRaces, secureAddress} from './races';

const race = (day: string, fullName: string, publish = true): OfficialRace => ({
  year: 2024,
  day,
  fullName,
  name: fullName.slice(0, 4),
  publish,
});
/**
 * One race lies in an earlier month, one in this month but before TODAY, and two share a day, one
 * of them unannounced.
 */
const races = [
  race('2024-02-28', '旧城马拉松'),
  race('2024-03-02', '2024厦门马拉松'),
  race('2024-03-10', '无锡马拉松', false),
  race('2024-03-10', '武汉马拉松'),
];
const names = (list: readonly OfficialRace[]) => list.map(({fullName}) => fullName);
const TODAY = '2024-03-09';

test.each([
  ['2024厦门马拉松', 'platinum'],
  ['厦门海沧半程马拉松', 'label'],
  ['吉林市马拉松', 'elite'],
  ['上海马拉松暨上海半程马拉松', 'platinum'],
  ['厦门 马拉松', ''],
  [undefined, ''],
])('%s has the label "%s"', (name, level) => expect(getWorldRaceLevel(name)).toBe(level));

test('each page has its races', () => {
  expect(names(calendarRaces(races, TODAY, true))).toEqual(['2024厦门马拉松', '武汉马拉松']);
  expect(GetDaySectionList(races, TODAY)).toMatchObject([{day: '2024-03-10', weekday: '(日)', diff: 1}]);
  // Within a level the order follows the table of names, not the list: 武汉 comes before 无锡 here.
  // Levels without races keep their section.
  expect(GetLevelSectionList(races).map(({title, data}) => [title, ...names(data)])).toEqual([
    ['白金标', '2024厦门马拉松'],
    ['金标', '武汉马拉松', '无锡马拉松'],
    ['精英'],
    ['标牌'],
  ]);
  expect(names(searchRaces(races, '无锡', TODAY))).toEqual(['无锡马拉松']);
  // Three days contain "2024-03", but 2024-03-02 is already past.
  expect(searchRaces(races, '2024-03', TODAY)).toHaveLength(2);
});

test('addresses are asked for by https', () => {
  expect(['', 'a.cn/x.png', 'http://a.cn', 'https://a.cn'].map(secureAddress)).toEqual([
    '',
    'https://a.cn/x.png',
    'https://a.cn',
    'https://a.cn',
  ]);
});
