import type {ProcessKind, ProcessRecord, RunSummary} from '../../types/run';
import {GlobalState} from '../GlobalState';
import {fromStoredSummary, type StoredRunSummary, toStoredSummary} from './runSummary';
import {readJson, saveJson} from './store';

/** Where the results list lies. */
export const allRunsKey = () => GlobalState.config.storage_key_all_run || 'STORAGE_KEY_ALL_RUN_1';
const NEWEST_RUNS = 'STORAGE_KEY_LAST10_RUN';

/** The results list, newest first; the short list holds its newest 30 rows. */
export async function GetAllRunResult(shortList = false): Promise<RunSummary[]> {
  const rows = await readJson<StoredRunSummary[]>(shortList ? NEWEST_RUNS : allRunsKey(), () => []);
  return rows.map(fromStoredSummary);
}

/** `key` is the one that the settings name, unless the list is about to move. */
export async function SetAllRunResult(list: RunSummary[], onlyShort = false, key = allRunsKey()) {
  const rows = list.map(toStoredSummary);
  if (onlyShort) return saveJson(NEWEST_RUNS, rows);
  const code = await saveJson(key, rows);
  if (code === 0) saveJson(NEWEST_RUNS, rows.slice(0, GlobalState.ShortResultCount));
  return code;
}

const PROCESS = 'STORAGE_KEY_PROCESS_1';
const idle = (): ProcessRecord => ({kbn: 'null', state: {}, props: {}});

export const GetProcessJson = () => readJson(PROCESS, idle);
export const SetProcess = (kbn: ProcessKind, state: unknown, props: unknown) =>
  saveJson(PROCESS, {kbn, state, props});
export const ClearProcess = () => saveJson(PROCESS, idle());
