import {SearchAddress} from '@/records/placeSearch';
import {addRun, changeRun} from '@/records/runStore';
import {raise} from '@/shell/events';
import type {FinishedRun, RunState} from './engine';
import {clearJournals, type Journal} from './journal';

/**
 * Stores a run that ended `at`, and answers whether it is in the list now. The order keeps it from getting lost: its
 * journal is marked as ended, the run is stored and the answer checked, and only then does the journal go. A restart in
 * between finds the mark and does the same again; a run that is in the list already isn't added twice.
 */
export async function saveRun(
  run: FinishedRun,
  state: RunState,
  journal: Journal,
  at: number,
  source: string,
): Promise<boolean> {
  state.stoped = true;
  await journal.keepNow(state, at);
  const {code, key} = await addRun(run.detail);
  if (code < 0) {
    state.stoped = false;
    await journal.keep(state, at);
    return false;
  }
  await clearJournals().catch(error => console.error('journal', error));
  raise('REFRESH_RUN_RESULT_LIST', source);
  if (run.isNamedByPlace) void nameByPlace(key, run).catch(() => {});
  return true;
}

/** The network may take its time, and the runner may have found a better name meanwhile. */
async function nameByPlace(key: string, {detail}: FinishedRun) {
  const start = detail.polylines?.[0]?.[0];
  const address = start && (await SearchAddress(start.longitude, start.latitude));
  if (!address) return;
  const {code} = await changeRun(key, run => (run.name === detail.name ? {...run, name: address} : null));
  if (code === 0) raise('RUN_CHANGED', key, key);
}
