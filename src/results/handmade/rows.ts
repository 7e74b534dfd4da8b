import {
  GetPace,
  GetSecond,
  GetSecondByTime,
  parseInt as parseWholeNumber,
  ToPaceFormat,
} from '@/shell/CommonUtil';
import {typedPace, typedTime} from '@/shell/typing';
import type {Lap} from '@/types/run';

/** A stretch that was run, or a rest: a row without a distance. */
export type EntryRow = {key: number; distance: string; pace: string; realTime: string};

let lastKey = 0;
export const newRow = (row: Partial<EntryRow> = {}): EntryRow => ({
  distance: '',
  pace: '',
  realTime: '',
  ...row,
  key: ++lastKey,
});

const metresOf = ({distance}: EntryRow) => parseWholeNumber(distance);
const secondsOf = ({realTime}: EntryRow) => GetSecondByTime(realTime);
const paceOf = ({pace}: EntryRow) => GetSecond(pace);

const timeOf = (metres: number, pace: number) => ToPaceFormat((metres * pace) / 1000);
const distanceOf = (seconds: number, pace: number) => String(Math.trunc((seconds / pace) * 1000));

/** A new distance keeps the pace, and without one the time. */
export function typeDistance(row: EntryRow, digits: string): EntryRow {
  const metres = parseWholeNumber(digits);
  if (metres === 0) return {...row, distance: ''};
  const changed = {...row, distance: digits};
  if (paceOf(row) > 0) return {...changed, realTime: timeOf(metres, paceOf(row))};
  return secondsOf(row) > 0 ? {...changed, pace: GetPace(secondsOf(row), metres)} : changed;
}

/** A new pace keeps the distance, and without one the time. */
export function typePace(row: EntryRow, digits: string): EntryRow {
  const pace = typedPace(digits);
  if (!pace) return {...row, pace: ''};
  const changed = {...row, pace};
  if (metresOf(row) > 0) return {...changed, realTime: timeOf(metresOf(row), GetSecond(pace))};
  return secondsOf(row) > 0 ? {...changed, distance: distanceOf(secondsOf(row), GetSecond(pace))} : changed;
}

/** A new time keeps the distance, and without one the pace. A time of 0 is none. */
export function typeTime(row: EntryRow, digits: string): EntryRow {
  const realTime = typedTime(digits);
  const seconds = GetSecondByTime(realTime);
  if (seconds === 0) return {...row, realTime: ''};
  const changed = {...row, realTime};
  if (metresOf(row) > 0) return {...changed, pace: GetPace(seconds, metresOf(row))};
  return paceOf(row) > 0 ? {...changed, distance: distanceOf(seconds, paceOf(row))} : changed;
}

export function totalsOf(rows: readonly EntryRow[]) {
  const sum = (list: readonly EntryRow[], of: (row: EntryRow) => number) =>
    list.reduce((total, row) => total + of(row), 0);
  const runs = rows.filter(row => metresOf(row) > 0);
  const metres = sum(runs, metresOf);
  const runSecond = sum(runs, secondsOf);
  const restSecond = sum(
    rows.filter(row => metresOf(row) === 0),
    secondsOf,
  );
  return {metres, runSecond, restSecond, pace: GetPace(runSecond, metres)};
}

/** What has to be put right before the rows are a run. */
export function faultIn(rows: readonly EntryRow[]): string | undefined {
  const place = rows.findIndex(row => secondsOf(row) === 0);
  if (place >= 0) return `\r\n请修改第${place + 1}组的数据\n`;
  return totalsOf(rows).metres === 0 ? '\r\n请输入距离\n' : undefined;
}

/** A rest belongs to the lap before it; of two in a row the later one counts there. */
export function lapsOf(rows: readonly EntryRow[]): Lap[] {
  const laps: Lap[] = [];
  for (const row of rows) {
    if (metresOf(row) > 0) laps.push({realDistanceGPS: metresOf(row), realRunSecond: secondsOf(row)});
    else if (laps.length > 0) laps[laps.length - 1].realRestSecond = secondsOf(row);
  }
  return laps;
}

/** Metres a minute that count as running. */
const SLOWEST = 100;
const FASTEST = 500;
const SPLIT = 1000;

/**
 * Rows out of the metres of each minute of a day: stretches that were run, cut at each kilometre where wanted, with the
 * rests between them. `start` is the minute in which the runner set off.
 */
export function rowsOfMinutes(minutes: readonly number[], isSplit: boolean) {
  const rows: EntryRow[] = [];
  let start: number | undefined;
  let metres = 0;
  let running = 0;
  let idle = 0;
  const stretch = () =>
    newRow({
      distance: String(Math.round(metres)),
      realTime: ToPaceFormat(60 * running),
      pace: GetPace(60 * running, metres),
    });

  for (const [minute, distance] of minutes.entries()) {
    if (distance < SLOWEST || distance > FASTEST) {
      if (metres > 0) rows.push(stretch());
      idle = metres > 0 ? 1 : idle + 1;
      [metres, running] = [0, 0];
      continue;
    }
    start ??= minute;
    if (idle > 0 && rows.length > 0) rows.push(newRow({realTime: ToPaceFormat(60 * idle)}));
    idle = 0;
    if (!isSplit || metres + distance < SPLIT) {
      metres += distance;
      running++;
      continue;
    }
    const part = (SPLIT - metres) / distance;
    const over = metres + distance - SPLIT;
    metres = SPLIT;
    running += part;
    rows.push(stretch());
    [metres, running] = [over, 1 - part];
  }
  return {rows, start};
}
