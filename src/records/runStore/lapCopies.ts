import {type Documents, getAllKeys, getLapCopies, lapCopiesKey} from '@/shell/LocalStore';
import type {HandmadeRow, Lap, RaceKmRow, RunKind, RunSummary, StoredRunDetail} from '@/types/run';
import {withPlannedDistances} from '../laps/plannedDistances';
import {getKey} from '../storedForm/keys';
import {readRuns} from './documents';
import {inTurn} from './queue';
import {watchRuns, write} from './writes';

/*
 * Whoever searches the laps of thousands of runs would wait for seconds while the runs are read. So their laps are kept a
 * second time, with few fields, in a document for each year, which changes together with the runs. What is missing there
 * or can't be read is made anew from the runs.
 */

/** What a run was divided into. */
export type RunLaps =
  | {kbn: Exclude<RunKind, 'race' | 'handmade'>; rows: Lap[]}
  | {kbn: 'race'; rows: RaceKmRow[]}
  | {kbn: 'handmade'; rows: HandmadeRow[]};

/** The rows of most kinds as numbers, so many for each lap. */
type PackedLaps = Extract<RunLaps, {kbn: 'race' | 'handmade'}> | {kbn: LapRun['kbn']; rows: number[]};
type LapRun = Exclude<RunLaps, {kbn: 'race' | 'handmade'}>;
const NUMBERS = 6;

/** Those of a year, by the keys of the runs. */
type LapCopies = Record<string, PackedLaps>;

const number = (value: unknown) => Number(value) || 0;

const packLap = ({
  distance,
  realDistance,
  realDistanceGPS = distance,
  realRunSecond,
  realRestSecond,
  heartRate_run: heart,
}: Lap) =>
  [realDistance, realDistanceGPS, realRunSecond, realRestSecond, heart?.total, heart?.count].map(number);

function unpackLaps(numbers: readonly number[]): Lap[] {
  const laps: Lap[] = [];
  for (let at = 0; at < numbers.length; at += NUMBERS) {
    laps.push({
      realDistance: numbers[at],
      realDistanceGPS: numbers[at + 1],
      realRunSecond: numbers[at + 2],
      realRestSecond: numbers[at + 3],
      heartRate_run: {total: numbers[at + 4], count: numbers[at + 5], max: '---'},
    });
  }
  return laps;
}

export function pack(run: StoredRunDetail): PackedLaps {
  const {kbn, paceList, runList} = run;
  if (kbn === 'race') {
    const rows = paceList ?? [];
    return {
      kbn,
      rows: rows.map(({Nk, name, realTime, realSecond, cur1kTime}) => ({
        Nk,
        name,
        realTime,
        realSecond,
        cur1kTime,
      })),
    };
  }
  if (kbn === 'handmade') return {kbn, rows: runList ?? []};
  const laps = run.resultList ?? [];
  const isWorkout = kbn === 'ziz' || kbn === 'free';
  return {kbn, rows: (isWorkout ? withPlannedDistances(laps, run) : laps).flatMap(packLap)};
}

const unpack = (laps: PackedLaps): RunLaps =>
  laps.kbn === 'race' || laps.kbn === 'handmade' ? laps : {kbn: laps.kbn, rows: unpackLaps(laps.rows)};

const yearOf = ({date}: Pick<RunSummary, 'date'>) => date.slice(0, 4);

/** Nothing where they can't be read: they are worth no message, since they are made anew. */
async function readCopies(year: string): Promise<LapCopies | undefined> {
  const text = await getLapCopies(year).catch(() => undefined);
  return text === undefined ? undefined : parse(text);
}

function parse(text: string): LapCopies | undefined {
  try {
    const copies = JSON.parse(text || '{}');
    return typeof copies === 'object' && copies ? copies : undefined;
  } catch {
    return undefined;
  }
}

/** What was last read of each year, and out of which text: one run later only one year has another. */
const known = new Map<string, {text: string; laps: Record<string, RunLaps>}>();

async function readYear(year: string): Promise<Record<string, RunLaps>> {
  const text = await getLapCopies(year).catch(() => '');
  const before = known.get(year);
  if (before?.text === text) return before.laps;
  const laps = unpackAll(parse(text) ?? {});
  known.set(year, {text, laps});
  return laps;
}

const unpackAll = (copies: LapCopies) =>
  Object.fromEntries(Object.entries(copies).map(([key, laps]) => [key, unpack(laps)]));

type Place = {key: string; date: string};

/** The documents that change when runs go and one comes. One that can't be read goes, too. */
export async function changedCopies(
  gone: readonly Place[],
  added?: {key: string; run: StoredRunDetail},
): Promise<Documents> {
  const years = new Set([...gone, ...(added ? [added.run] : [])].map(yearOf));
  const changed: Documents = [];
  for (const year of years) {
    const copies = await readCopies(year);
    const before = copies && JSON.stringify(copies);
    for (const {key} of gone) delete copies?.[key];
    if (copies && added && yearOf(added.run) === year) copies[added.key] = pack(added.run);
    const after = copies ? JSON.stringify(copies) : '';
    if (after !== before) changed.push([lapCopiesKey(year), after]);
  }
  return changed;
}

/** A document for each year, from the laps of all runs. */
export function copiesByYear(runs: readonly {row: RunSummary; laps: PackedLaps}[]): Documents {
  const years = new Map<string, LapCopies>();
  for (const {row, laps} of runs) {
    const year = yearOf(row);
    years.set(year, Object.assign(years.get(year) ?? {}, {[getKey(row)]: laps}));
  }
  return Array.from(years, ([year, copies]) => [lapCopiesKey(year), JSON.stringify(copies)]);
}

/** To be stored, these remove all copies. */
export const withoutCopies = async (): Promise<Documents> =>
  (await getAllKeys()).filter(key => key.startsWith(lapCopiesKey(''))).map(key => [key, '']);

/**
 * The laps of these runs by their keys. `onProgress` hears how many of the runs that have no copy yet have been read;
 * when it answers false, the rest is left for another time.
 */
export async function readLaps(
  rows: readonly RunSummary[],
  onProgress: (done: number, all: number) => boolean = () => true,
): Promise<Map<string, RunLaps>> {
  const keysOf = new Map<string, string[]>();
  for (const row of rows) {
    const year = yearOf(row);
    const keys = keysOf.get(year);
    if (keys) keys.push(getKey(row));
    else keysOf.set(year, [getKey(row)]);
  }
  const years = await Promise.all(
    Array.from(keysOf, async ([year, keys]) => {
      const laps = await readYear(year);
      return {year, keys, laps, missing: keys.filter(key => !Object.hasOwn(laps, key))};
    }),
  );

  const all = years.reduce((sum, {missing}) => sum + missing.length, 0);
  let done = 0;
  let goesOn = true;
  function* counted(keys: readonly string[]) {
    for (const key of keys) {
      if (!goesOn) return;
      yield key;
      goesOn = onProgress(++done, all);
    }
  }

  const found = new Map<string, RunLaps>();
  for (const {year, keys, laps, missing} of years) {
    const made = missing.length > 0 ? unpackAll(await makeCopies(year, counted(missing))) : {};
    for (const key of keys) {
      const ofRun = made[key] ?? laps[key];
      if (ofRun) found.set(key, ofRun);
    }
  }
  return found;
}

/** What is stored while the runs are being read has made its own copy. */
const makeCopies = (year: string, keys: Iterable<string>): Promise<LapCopies> =>
  watchRuns(async changed => {
    const {found} = await readRuns(keys, pack);
    if (found.size === 0) return {};
    return inTurn(Object.fromEntries(found), async () => {
      const copies = (await readCopies(year)) ?? {};
      for (const [key, laps] of found) if (!changed.has(key)) copies[key] = laps;
      await write({copies: [[lapCopiesKey(year), JSON.stringify(copies)]]});
      return copies;
    });
  });
