import {copyJson, isEmpty} from '@/shell/CommonUtil';
import type {SaveCode} from '@/shell/LocalStore';
import type {RunSummary, Shoe} from '@/types/run';
import {countRuns, isSameShoe, type ShoeUse, settleShoeId, withRuns} from '../shoes/totals';
import {canMakeKey, getKey} from '../storedForm/keys';
import {newestFirst} from '../storedForm/list';
import {toStoredRun} from '../storedForm/storedRun';
import {type AddRun, newKey, putNew, type RunAnswer, storingSettings} from './changes';
import {newestList, readRuns, runKeys, storedList, toRow} from './documents';
import {findPlace} from './place';
import {inTurn} from './queue';
import {rebuildList} from './rebuild';
import {newestShoes} from './shoes';
import {unlisted} from './unlisted';
import {watchRuns, write} from './writes';

/** A run that is stored and not yet in the list, with what it adds to its shoe. */
type Added = {row: RunSummary; use: RunSummary & ShoeUse};

/**
 * Stores many runs: each as it comes, their list and their shoes once at the end. Others may change runs meanwhile. When
 * the app is closed in between, `listForgottenRuns` does the rest. Answers the code of the end.
 */
export async function addRuns(work: (add: AddRun) => Promise<void>): Promise<SaveCode> {
  const added: Added[] = [];
  let isFirst = false;
  await watchRuns(async changed => {
    let list: RunSummary[] | undefined;

    const add: AddRun = async (run, way, choices = {}) => {
      const stored = copyJson(toStoredRun(run, storingSettings(choices)));
      return inTurn<RunAnswer>({code: -3, key: ''}, async () => {
        if (!canMakeKey(stored)) return {code: -1, key: ''};
        if (!list || changed.size > 0) list = await newestList();
        changed.clear();
        isFirst ||= list.length === 0;
        const place = await findPlace(stored, [list, unlisted], way);
        if (!('parts' in place)) return {code: 1, ...place};
        if (place.parts.length > 0) return putNew(stored, place.parts, await newestList(), way);
        const {shoeId, shoes} = await wear(stored);
        const worn = {...stored, shoeId};
        const key = isEmpty(worn.startTimeMilliSecond) ? await newKey(worn.date) : getKey(worn);
        const code = await write({runs: [[key, JSON.stringify(worn)]], shoes});
        changed.delete(key);
        if (code === 0) {
          const row = toRow(worn, key);
          unlisted.push(row);
          added.push({row, use: {...row, shoeName: worn.shoeName}});
        }
        return {code, key};
      });
    };
    await work(add);
  });
  // An empty list would be made anew from all runs, which are these.
  return inTurn<SaveCode>(-3, async () => enlist(added, isFirst ? await storedList() : await newestList()));
}

/** The id of a run's shoe. A pair that nobody knows is stored at once, so that other runs find it. */
async function wear(run: ShoeUse): Promise<{shoeId?: Shoe['id']; shoes?: Shoe[]}> {
  if (isEmpty(run.shoeId) && !run.shoeName) return {};
  const shoes = await newestShoes();
  const now = Date.now();
  const shoeId = settleShoeId(shoes, run, now);
  if (shoes.some(({id}) => isSameShoe(id, shoeId))) return {shoeId};
  return {shoeId, shoes: countRuns(shoes, [{...run, shoeId}], [], now)};
}

/** Lists the runs that were stored by an import which came to no end, and adds them to their shoes. */
export async function listForgottenRuns(): Promise<SaveCode> {
  await inTurn<unknown>([], newestList);
  if ((await storedList()).length === 0) {
    // The first import of all, or a list that is lost.
    const {code} = await rebuildList();
    if (code !== 0) return code;
    return inTurn<SaveCode>(-3, async () => {
      const list = await newestList();
      return write({shoes: (await newestShoes()).map(shoe => withRuns(shoe, list))});
    });
  }
  return inTurn<SaveCode>(-3, async () => {
    const list = await newestList();
    const listed = new Set(list.map(getKey));
    const forgotten = (await runKeys()).filter(key => !listed.has(key));
    const {found} = await readRuns(forgotten, (run, key): Added => {
      const row = toRow(run, key);
      return {row, use: {...row, shoeName: run.shoeName}};
    });
    return enlist([...found.values()], list);
  });
}

async function enlist(added: Added[], list: RunSummary[]): Promise<SaveCode> {
  if (added.length === 0) return 0;
  // Whoever looked at an empty list had it made anew, with these runs, and may have deleted or moved some since.
  const stored = new Set(await runKeys());
  const listed = new Set(list.map(getKey));
  const rows = added.map(({row}) => row).filter(row => stored.has(getKey(row)) && !listed.has(getKey(row)));
  const all = newestFirst([...rows, ...list]);
  const uses = newestFirst(added.map(({use}) => use));
  const wearsShoe = uses.some(({shoeId}) => !isEmpty(shoeId));
  const code = await write({
    list: all,
    shoes: wearsShoe ? countRuns(await newestShoes(), uses, all, Date.now()) : undefined,
  });
  const done = new Set(added.map(({row}) => row));
  unlisted.splice(0, unlisted.length, ...unlisted.filter(row => !done.has(row)));
  return code;
}
