import {isEmpty} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import {allRunsKey, type SaveCode, SetAllRunResult, toStoredSummary} from '@/shell/LocalStore';
import {changeSettings, saveSettings} from '@/shell/settings';
import type {RunSummary, StoredRunDetail} from '@/types/run';
import {addShoeDistance, resetShoe} from '../shoes/totals';
import {getKey, movedListKey} from '../storedForm/keys';
import {newestFirst} from '../storedForm/list';
import {changeRun} from './changes';
import {readRuns, runKeys, storedList, toRow} from './documents';
import {copiesByYear, pack, withoutCopies} from './lapCopies';
import {inTurn} from './queue';
import {newestShoes} from './shoes';
import {watchRuns, write} from './writes';

/** `damaged` has the keys of the runs that can't be read. */
export type Rebuilt = {code: SaveCode; damaged: string[]};

/** Makes the list anew from the stored runs and moves it to a new key. Runs that can't be read keep their old rows. */
export function rebuildList(): Promise<Rebuilt> {
  const withLaps = (run: StoredRunDetail, key: string) => ({row: toRow(run, key), laps: pack(run)});
  return surveyRuns(withLaps, async (runs, unread) => {
    const list = newestFirst([...runs.map(({row}) => row), ...unread]);
    if (list.length === 0) return 0;
    const code = await moveList(list);
    if (code === 0) await write({copies: copiesByYear(runs)});
    return code;
  });
}

/** The newest rows are stored once more on their own, for a list that has just opened; here they have got lost. */
export function renewShortList(): Promise<SaveCode> {
  return inTurn<SaveCode>(-3, async () =>
    SetAllRunResult((await storedList()).slice(0, GlobalState.ShortResultCount), true),
  );
}

/** Adds up every shoe anew from the stored runs. */
export async function rebuildShoes(): Promise<Rebuilt> {
  const knownByName: string[] = [];
  const withShoeName = (run: StoredRunDetail, key: string) => ({...toRow(run, key), shoeName: run.shoeName});
  const rebuilt = await surveyRuns(withShoeName, async (uses, unread) => {
    const now = Date.now();
    const shoes = await newestShoes();
    const added = newestFirst([...uses, ...unread]).reduceRight(
      (sum, use) => addShoeDistance(sum, use, now),
      shoes.map(resetShoe),
    );
    knownByName.push(...uses.filter(({shoeId, shoeName}) => isEmpty(shoeId) && shoeName).map(getKey));
    return write({shoes: added});
  });
  // To store such a run is enough to give it the id of its shoe.
  for (const key of knownByName) await changeRun(key, run => ({...run}));
  return rebuilt;
}

/**
 * Looks at every stored run while others go on storing theirs; what has changed meanwhile is looked at again when the
 * result is stored. Runs that can't be read are given by their old rows.
 */
function surveyRuns<Found>(
  look: (run: StoredRunDetail, key: string) => Found,
  finish: (found: Found[], unread: RunSummary[]) => Promise<SaveCode>,
): Promise<Rebuilt> {
  return watchRuns(async changed => {
    const findings = await readRuns(await runKeys(), look);
    return inTurn<Rebuilt>({code: -3, damaged: []}, async () => {
      const {found, damaged} = await readRuns(changed, look, findings);
      const list = damaged.size > 0 ? await storedList() : [];
      const unread = list.filter(row => damaged.has(getKey(row)));
      return {code: await finish([...found.values()], unread), damaged: [...damaged]};
    });
  });
}

/** The new list and the settings that name it take the place of the old list. */
async function moveList(list: RunSummary[]): Promise<SaveCode> {
  const {storage_key_all_run, storage_key_no} = GlobalState.config;
  const oldKey = allRunsKey();
  const number = (storage_key_no || 0) + 1;
  const newKey = movedListKey(number);
  const code = await saveSettings({storage_key_all_run: newKey, storage_key_no: number}, [
    [newKey, JSON.stringify(list.map(toStoredSummary))],
    [oldKey, ''],
    ...(await withoutCopies()),
  ]);
  if (code === 0) SetAllRunResult(list.slice(0, GlobalState.ShortResultCount), true);
  else changeSettings({storage_key_all_run, storage_key_no});
  return code;
}
