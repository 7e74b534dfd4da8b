import {SearchAddress} from '@/records/placeSearch';
import {addRun, changeRun} from '@/records/runStore';
import {raise} from '@/shell/events';
import type {FinishedRun, RunState} from './engine';
import {clearJournals, type Journal} from './journal';

/**
 * Has a run that ended `at` stored, and answers whether it is. The order keeps it from getting lost: its journal is marked
 * as ended, the run is stored and the answer checked, and only then does the journal go. A restart in between finds the
 * mark and does the same again, so `store` must know what it has already.
 */
export async function endRun(
  store: () => Promise<boolean>,
  state: RunState,
  journal: Journal,
  at: number,
): Promise<boolean> {
  state.stoped = true;
  await journal.keepNow(state, at);
  if (!(await store())) {
    state.stoped = false;
    await journal.keep(state, at);
    return false;
  }
  await clearJournals(journal.nameOf(state)).catch(error => console.error('journal', error));
  return true;
}

/** Puts a run into the list of runs. One that is in it already isn't added twice. */
export async function saveRun(run: FinishedRun, source: string): Promise<boolean> {
  const {code, key} = await addRun(run.detail);
  if (code < 0) return false;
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
