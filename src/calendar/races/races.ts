import {getWeekDayCN} from '@/shell/CommonUtil';
import type {OfficialRace} from '@/types/races';
import {daysBetween} from '../countdown';
import {getWorldRaceLevel, getWorldRaceLevelList, type RaceLevel} from './raceLevels';

export const nameOf = ({fullName, name}: OfficialRace): string => fullName || name;

/** Phones load nothing by plain http, and some addresses come without any. */
export const secureAddress = (address = ''): string =>
  address && `https://${address.replace(/^https?:\/\//i, '')}`;

/** The races that the month calendars show: from this month on, and only announced ones where that is wanted. */
export const calendarRaces = (races: readonly OfficialRace[], today: string, onlyAnnounced?: boolean) =>
  races.filter(({day, publish}) => day >= `${today.slice(0, 7)}-01` && (publish || !onlyAnnounced));

/** Months that have races, each with its races. */
export function raceMonths(races: readonly OfficialRace[]) {
  const months = new Map<string, OfficialRace[]>();
  for (const race of races) {
    const month = race.day.slice(0, 7);
    months.set(month, [...(months.get(month) ?? []), race]);
  }
  return [...months].map(([month, races]) => ({month, races})).sort((a, b) => (a.month < b.month ? -1 : 1));
}

export type DaySection = {day: string; weekday: string; diff: number; data: OfficialRace[]};

/** Races from today on, day by day. */
export function GetDaySectionList(races: readonly OfficialRace[], today: string): DaySection[] {
  const days = new Map<string, OfficialRace[]>();
  for (const race of races) {
    if (race.day >= today) days.set(race.day, [...(days.get(race.day) ?? []), race]);
  }
  return [...days].map(([day, data]) => ({
    day,
    weekday: getWeekDayCN(day),
    diff: daysBetween(today, day),
    data,
  }));
}

const LEVEL_NAMES = {platinum: '白金标', gold: '金标', elite: '精英', label: '标牌'} as const;

/** Races with an international label: of each name in the table the first race that has it. */
export const GetLevelSectionList = (races: readonly OfficialRace[]) =>
  (Object.keys(LEVEL_NAMES) as RaceLevel[]).map(level => ({
    level,
    title: LEVEL_NAMES[level],
    data: getWorldRaceLevelList[level]
      .map(name => races.find(({fullName}) => fullName?.includes(name)))
      .filter(race => race !== undefined),
  }));

export const levelOf = ({fullName}: OfficialRace) => getWorldRaceLevel(fullName);

/** Races from today on whose names or day hold the keyword. */
export const searchRaces = (races: readonly OfficialRace[], keyword: string, today: string) =>
  races.filter(
    ({fullName, name, day}) =>
      day >= today && (!keyword || [fullName, name, day].some(text => text?.includes(keyword))),
  );

/** Days of the countdown list that are this race. */
export const isCountedDown = (race: OfficialRace, days: readonly {name: string; date: string}[]) =>
  days.some(({name, date}) => date === race.day && (name === race.fullName || name === race.name));
