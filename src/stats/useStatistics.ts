import {useIsFocused} from '@react-navigation/native';
import {useEffect, useReducer, useRef, useState} from 'react';
import {showMessage} from '@/platform/message';
import {getKey, readOrRebuildList} from '@/records/RunDataUtil';
import {getSysDate} from '@/shell/CommonUtil';
import {listen} from '@/shell/events';
import {StoreReadError} from '@/shell/LocalStore';
import {useToday} from '@/shell/useToday';
import type {RunSummary} from '@/types/run';
import {type Bounds, boundsOf} from './period';
import {sumRuns, type Years} from './sums';

export type Statistics = {
  /** The newest first; those that don't count are among them. */
  rows: RunSummary[];
  years: Years;
  bounds: Bounds;
};

/**
 * Adds up all stored runs, or those that a search has found, anew whenever something has changed: as soon as the screen
 * is in front. `onRefresh` hears the reason.
 */
export function useStatistics(
  keys?: readonly string[],
  onRefresh?: (reason: string) => void,
): Statistics | undefined {
  const isInFront = useIsFocused();
  const found = useRef(keys && new Set(keys));
  const [changes, want] = useReducer((count: number) => count + 1, 1);
  // The app may stay open into the next month.
  const wanted = `${changes} ${useToday()}`;
  const [shown, setShown] = useState<Statistics>();
  const done = useRef('');

  useEffect(() => {
    const refresh = (reason: string) => {
      onRefresh?.(reason);
      want();
    };
    const stopListening = [
      listen('REFRESH_CHART', refresh),
      listen('REFRESH_RUN_RESULT_LIST', refresh),
      listen('RUN_CHANGED', (key, newKey) => {
        // A run that was found stays found wherever it moves.
        if (found.current?.delete(key) && newKey) found.current.add(newKey);
        want();
      }),
    ];
    return () => {
      for (const stop of stopListening) stop();
    };
  }, []);

  useEffect(() => {
    if (!isInFront || done.current === wanted) return;
    let isNewest = true;
    readOrRebuildList().then(
      rows => {
        if (!isNewest) return;
        done.current = wanted;
        setShown(toStatistics(rows, found.current));
      },
      error => {
        // The store itself has told of what it couldn't read.
        if (!(error instanceof StoreReadError)) showMessage(`chart error\n${error}`);
        if (isNewest) setShown(known => known ?? toStatistics([]));
      },
    );
    return () => {
      isNewest = false;
    };
  }, [isInFront, wanted]);

  return shown;
}

function toStatistics(list: RunSummary[], found?: ReadonlySet<string>): Statistics {
  const rows = found ? list.filter(row => found.has(getKey(row))) : list;
  const years = sumRuns(rows);
  return {rows, years, bounds: boundsOf(years, getSysDate(), !found)};
}
