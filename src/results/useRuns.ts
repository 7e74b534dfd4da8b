import {useEffect, useMemo, useState} from 'react';
import {showMessage} from '@/platform/message';
import {shoeList} from '@/records/lists';
import {readOrRebuildList} from '@/records/RunDataUtil';
import {readList, renewShortList} from '@/records/runStore';
import {listen} from '@/shell/events';
import {GlobalState} from '@/shell/GlobalState';
import {StoreReadError} from '@/shell/LocalStore';
import {loadLinkSettings} from '@/shell/linkSettings';
import {useSettings} from '@/shell/settings';
import type {RunSummary} from '@/types/run';
import {findPaceGroups, type ListedRun, toListedRun} from './rows';

/**
 * Every stored run, newest first, read again whenever something has changed; undefined until there is something to show.
 * `onRefresh` hears of changes beyond a single run, with their reason.
 */
export function useRuns(onRefresh: (reason: string) => void): ListedRun[] | undefined {
  const [rows, setRows] = useState<RunSummary[]>();
  const {paceZone} = useSettings();

  useEffect(() => {
    let newestPass = 0;
    async function read() {
      const pass = ++newestPass;
      try {
        const rows = await readOrRebuildList();
        if (pass === newestPass) setRows(rows);
      } catch (error) {
        tell(error);
        setRows(shown => shown ?? []);
      }
    }

    async function open() {
      // What can't be read keeps its installed values.
      await Promise.allSettled([shoeList.load(), loadLinkSettings()]);
      const newest = await readNewest().catch(() => []);
      if (newestPass !== 0) return;
      if (newest.length > 0) setRows(newest);
      await read();
      if (newest.length === 0) await renewShortList();
    }

    open();
    const stopListening = [
      listen('RUN_CHANGED', read),
      listen('REFRESH_RUN_RESULT_LIST', async reason => {
        await read();
        onRefresh(reason);
      }),
    ];
    return () => {
      newestPass = -1;
      for (const stop of stopListening) stop();
    };
  }, []);

  return useMemo(() => rows?.map((row, index) => toListedRun(row, index, paceZone)), [rows, paceZone]);
}

/** The newest runs alone are there at once, however many follow. */
async function readNewest(): Promise<RunSummary[]> {
  const rows = await readList(true);
  const {defaultColorNameE, defaultMarathonName} = findPaceGroups(rows);
  GlobalState.defaultColorNameE ||= defaultColorNameE;
  GlobalState.defaultMarathonName ||= defaultMarathonName;
  return rows;
}

/** The store itself has told of what it couldn't read. */
function tell(error: unknown) {
  if (!(error instanceof StoreReadError)) showMessage(String(error));
}
