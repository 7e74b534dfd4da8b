import type {ProcessKind, ProcessRecord, RunSummary, Shoe} from '@/types/run';
import {GlobalState} from '../GlobalState';
import {SHOES} from './documents';
import {fromStoredSummary, storedSummaries, toStoredSummary} from './runSummary';
import {_get, type Documents, isTooLong, readJson, type SaveCode, saveAll, saveJson} from './store';

/** Where the results list lies. */
export const allRunsKey = () => GlobalState.config.storage_key_all_run || 'STORAGE_KEY_ALL_RUN_1';
const NEWEST_RUNS = 'STORAGE_KEY_LAST10_RUN';

/** The results list, newest first; the short list holds its newest 30 rows. */
export async function GetAllRunResult(shortList = false): Promise<RunSummary[]> {
  const rows = await readJson(shortList ? NEWEST_RUNS : allRunsKey(), () => [], storedSummaries);
  return rows.map(fromStoredSummary);
}

export async function SetAllRunResult(list: RunSummary[], onlyShort = false): Promise<SaveCode> {
  return onlyShort ? saveJson(NEWEST_RUNS, list.map(toStoredSummary)) : saveRuns({list});
}

const LAP_COPIES = 'STORAGE_KEY_RUN_LAPS_';
/** Where the small copies of the laps of a year's runs lie. */
export const lapCopiesKey = (year: string) => LAP_COPIES + year;
export const getLapCopies = (year: string) => _get(lapCopiesKey(year));

export type RunChanges = {
  /** Texts of runs by their keys; the empty text removes one. */
  runs?: Documents;
  list?: RunSummary[];
  shoes?: Shoe[];
  /** Copies of what stands in the runs. A full disk takes them before it takes anything else. */
  copies?: Documents;
};

/**
 * Stores all that belongs to a change or nothing: not even a killed app leaves half of it behind. Only runs can be too
 * long; a list that grows for decades must not keep the next run out.
 */
export async function saveRuns({runs = [], list, shoes, copies = []}: RunChanges): Promise<SaveCode> {
  if (runs.some(([, text]) => isTooLong(text))) return -2;
  const documents = [...runs, ...copies];
  if (list) documents.push([allRunsKey(), JSON.stringify(list.map(toStoredSummary))]);
  if (shoes) documents.push([SHOES, JSON.stringify(shoes)]);
  const onlyRemoves = runs.length > 0 && runs.every(([, text]) => !text);
  const givesWay = new Set(copies.map(([key]) => key));
  const code = await saveAll(documents, ([key, text]) => givesWay.has(key) || (onlyRemoves && !text));
  if (code === 0 && list) SetAllRunResult(list.slice(0, GlobalState.ShortResultCount), true);
  return code;
}

const PROCESS = 'STORAGE_KEY_PROCESS_1';
export const idleProcess: ProcessRecord = {kbn: 'null', state: {}, props: {}};

export const GetProcessJson = () => readJson(PROCESS, () => idleProcess);
export const processDocument = (record: {kbn: string; state: unknown; props: unknown}): Documents[number] => [
  PROCESS,
  JSON.stringify(record),
];
export const SetProcess = (kbn: ProcessKind, state: unknown, props: unknown) =>
  saveJson(PROCESS, {kbn, state, props});
export const ClearProcess = () => saveJson(PROCESS, idleProcess);
