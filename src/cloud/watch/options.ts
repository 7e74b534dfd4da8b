import dayjs from 'dayjs';
import {getImportSettings} from '@/records/formats';
import type {ImportSettings} from '@/records/formats/importSettings';
import {getLapRules} from '@/records/formats/lapRules';
import type {LinkSettings} from '@/types/config';

/** Where a record says nothing. */
const FALLBACKS = {
  isAutoDownload: true,
  isLapStridon: true,
  isLapInterval: true,
  lapInterval: 15,
  isLapSlowSpeed: false,
  lapSlowPace: '12:00',
  lapSlowSpeed: 5,
  lapSlowCount: 5,
  isLapDistance: true,
  lapDistance: 1000,
  isLapOrignal: true,
};

/**
 * The import options as they hold for a source. Joined activities are cut into laps by the app, and also where one of them
 * ends: then two options count as on, whatever is stored.
 */
export function readOptions(stored: LinkSettings, isJoined = stored.isMergeSameDay ?? true): LinkSettings {
  const options = {...FALLBACKS, ...stored, isMergeSameDay: isJoined};
  return isJoined ? {...options, isLapStridon: true, isLapOrignal: true} : options;
}

export const toImportSettings = (options: LinkSettings): ImportSettings => ({
  ...getImportSettings(),
  rules: getLapRules(options),
});

/** Days that one list of activities may span, and the first one that can be asked for. */
const LONGEST_WINDOW = 30;
export const FIRST_DAY = '2000-01-01';

export type Window = {start: string; end: string};

const addDays = (day: string, count: number) => dayjs(day).add(count, 'day').format('YYYY-MM-DD');

/** The days since the newest activity that was listed, 30 at most. */
export function newWindow(today: string, lastDate: string): Window {
  const earliest = addDays(today, -LONGEST_WINDOW);
  return {start: lastDate.length === 10 && lastDate > earliest ? lastDate : earliest, end: today};
}

/** The window in its order and cut to its longest. */
export function tidyWindow({start, end}: Window): Window {
  const [first, last] = start <= end ? [start, end] : [end, start];
  return {start: first, end: [last, addDays(first, LONGEST_WINDOW)].sort()[0]};
}

/** The platform lists activities before the end that it is given. */
export const dayAfter = (day: string) => addDays(day, 1);
