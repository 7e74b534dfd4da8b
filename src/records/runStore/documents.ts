import {GlobalState} from '@/shell/GlobalState';
import {DamagedDocumentError, GetAllRunResult, GetRunDetail, getAllKeys} from '@/shell/LocalStore';
import {changeSettings} from '@/shell/settings';
import {inJson} from '@/shell/shapes';
import {runWithoutTrack, storedRun} from '@/shell/tables/run';
import type {RunDetail, RunSummary, StoredRunDetail} from '@/types/run';
import {getKey, isRunKey, recoverCounters} from '../storedForm/keys';
import {newestFirst} from '../storedForm/list';
import {getSummaryResult} from '../storedForm/summary';
import {DecompressGPSLine_Array2Json} from '../track/line';

/** The results list, newest first, or its newest rows alone. */
export const readList = GetAllRunResult;

/** The stored run with its track as points; null when there is none. Rejects when it can't be read. */
export async function readRun(key: string | number): Promise<RunDetail | null> {
  const stored = await readStored(String(key));
  if (!stored) return null;
  const {polylines, ...run} = stored.run;
  if (!polylines?.length) return {...run, polylines: polylines && []};
  // Without this mark the track would count as new when the run is stored again.
  const gpsCompressed = run.gpsCompressed ?? false;
  return {...run, gpsCompressed, polylines: DecompressGPSLine_Array2Json(polylines)};
}

export type StoredRun = {key: string; run: StoredRunDetail};

export async function readStored(key: string, kind = storedRun): Promise<StoredRun | null> {
  const text = isRunKey(key) ? await GetRunDetail(key) : '';
  if (!text) return null;
  const run = inJson(kind)(text);
  if (!run) throw new DamagedDocumentError(key);
  return {key, run};
}

/** The run of a row, without its track. Of a damaged one the row tells; a row alone is no run. */
export async function readRunOf(row: RunSummary): Promise<StoredRunDetail | undefined> {
  try {
    return (await readStored(getKey(row), runWithoutTrack))?.run;
  } catch (error) {
    if (error instanceof DamagedDocumentError) return row;
    throw error;
  }
}

export const toRow = (run: StoredRunDetail, key: string): RunSummary => ({...getSummaryResult(run), key});

/** The list as it lies in the store; a damaged one has been kept aside. */
export async function storedList(): Promise<RunSummary[]> {
  try {
    return await GetAllRunResult();
  } catch (error) {
    if (!(error instanceof DamagedDocumentError)) throw error;
    return [];
  }
}

/** A list that is damaged or gone is made anew, so that no run has to wait for a repair. */
export async function newestList(): Promise<RunSummary[]> {
  const list = await storedList();
  if (list.length > 0) return list;
  const keys = await getAllKeys();
  const {config} = GlobalState;
  const lost = recoverCounters(keys);
  const isNewer = Number(lost.storage_key_no ?? 0) > Number(config.storage_key_no || 0);
  if (lost.storage_key_all_run && (!config.storage_key_all_run || isNewer)) {
    // The settings, which name the place of the list, couldn't be read, or another tab has moved it on.
    changeSettings(lost);
    return newestList();
  }
  const {found} = await readRuns(keys.filter(isRunKey), toRow);
  return newestFirst([...found.values()]);
}

/** What was found in the runs, by their keys, and the keys of the runs that can't be read. */
export type Findings<Found> = {found: Map<string, Found>; damaged: Set<string>};

export const runKeys = async () => (await getAllKeys()).filter(isRunKey);

export async function readRuns<Found>(
  keys: Iterable<string>,
  look: (run: StoredRunDetail, key: string) => Found,
  {found, damaged}: Findings<Found> = {found: new Map(), damaged: new Set()},
): Promise<Findings<Found>> {
  for (const key of keys) {
    found.delete(key);
    damaged.delete(key);
    try {
      const stored = await readStored(key, runWithoutTrack);
      if (stored) found.set(key, look(stored.run, key));
    } catch {
      damaged.add(key);
    }
  }
  return {found, damaged};
}
