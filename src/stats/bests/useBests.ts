import {useEffect, useRef, useState} from 'react';
import type {StretchOptions} from '@/plans/fastestStretch';
import {showMessage} from '@/platform/message';
import {getKey, readOrRebuildList} from '@/records/RunDataUtil';
import {readLaps} from '@/records/runStore';
import {GetMyPBList, SetMyPBList_ALL, StoreReadError} from '@/shell/LocalStore';
import {makeTurns} from '@/shell/turns';
import {type Progress, STEP} from '../useEfforts';
import {addRun, type Bests, noBests, withFreeDistance} from './bests';

/** Milliseconds of work after which the screen gets its turn. */
const TURN = 12;

export type Search = StretchOptions & {freeMetres: number};

/**
 * Searches all runs, or the given ones, for their bests; the latest search counts. What all runs have reached is stored
 * and stands there at once the next time.
 */
export function useBests(keys: readonly string[] | undefined, first: Search) {
  const [bests, setBests] = useState<Bests>(() => ({...noBests(first.freeMetres), distances: []}));
  const [isWaiting, setIsWaiting] = useState(false);
  const [progress, setProgress] = useState<Progress>();
  const newest = useRef(0);
  /** The free distance that is in the field, whatever is being searched for. */
  const freeMetres = useRef(first.freeMetres);

  async function search({freeMetres: free, ...options}: Search, hasToWait: boolean) {
    const own = ++newest.current;
    const isNewest = () => own === newest.current;
    function tell(done: number, all: number) {
      if (isNewest() && done % STEP === 0) setProgress({done, all});
      return isNewest();
    }
    setIsWaiting(hasToWait);
    try {
      const found = await findBests(keys && new Set(keys), free, options, tell, isNewest);
      if (!found || !isNewest()) return;
      const distances = withFreeDistance(found.distances, freeMetres.current);
      setBests({...found, distances});
      if (!keys) await SetMyPBList_ALL(distances);
    } catch (error) {
      // The store itself has told of what it couldn't read.
      if (!(error instanceof StoreReadError)) throw error;
    } finally {
      if (isNewest()) {
        setIsWaiting(false);
        setProgress(undefined);
      }
    }
  }

  useEffect(() => {
    async function open() {
      const stored = keys ? [] : await GetMyPBList().catch(() => []);
      if (stored.length > 0) {
        setBests(known =>
          known.distances.length > 0
            ? known
            : {...known, distances: withFreeDistance(stored, freeMetres.current)},
        );
      }
    }
    void open();
    search(first, false).catch(error => showMessage(String(error)));
  }, []);

  return {
    bests,
    isWaiting,
    /** While laps that have no copy yet are read. */
    progress,
    search: (wanted: Search) => search(wanted, true).catch(error => showMessage(String(error))),
    /** Shows the row of that free distance; it is empty until a search has been for it. */
    setFreeMetres(metres: number) {
      freeMetres.current = metres;
      setBests(known => ({...known, distances: withFreeDistance(known.distances, metres)}));
    },
  };
}

async function findBests(
  keys: ReadonlySet<string> | undefined,
  freeMetres: number,
  options: StretchOptions,
  onProgress: (done: number, all: number) => boolean,
  goesOn: () => boolean,
): Promise<Bests | undefined> {
  const list = await readOrRebuildList();
  const runs = list.filter(row => !row.isExcept && (!keys || keys.has(getKey(row))));
  const laps = await readLaps(runs, onProgress);
  const bests = noBests(freeMetres);
  const takeTurns = makeTurns(TURN);
  for (const run of runs.reverse()) {
    await takeTurns();
    if (!goesOn()) return undefined;
    addRun(bests, run, laps.get(getKey(run)), options);
  }
  return bests;
}
