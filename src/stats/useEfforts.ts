import {useIsFocused} from '@react-navigation/native';
import {useEffect, useMemo, useRef, useState} from 'react';
import {getKey} from '@/records/RunDataUtil';
import {readLaps} from '@/records/runStore';
import type {RunSummary} from '@/types/run';
import {type Effort, lapEfforts, runEffort} from './paceBins';

/** How many of the runs without a copy of their laps have been read. */
export type Progress = {done: number; all: number};

/** So many runs are worth a new message. */
export const STEP = 20;

const NONE: Effort[] = [];

/**
 * What the pie sorts into the pace zones: the runs of the shown period, or their laps. Where laps have no copies yet, the
 * shown period comes first; the rest follows in its shadow.
 */
export function useEfforts(
  shown: readonly RunSummary[],
  all: readonly RunSummary[],
  byRuns: boolean,
): {efforts: Effort[]; progress?: Progress} {
  const isInFront = useIsFocused();
  const [ofLaps, setOfLaps] = useState<{of?: typeof shown; efforts: Effort[]}>({efforts: []});
  const [progress, setProgress] = useState<Progress>();
  const hasAllCopies = useRef(false);

  useEffect(() => {
    if (byRuns || !isInFront) return;
    let goesOn = true;
    const tell = (done: number, all: number) => {
      if (goesOn && done % STEP === 0) setProgress({done, all});
      return goesOn;
    };
    async function read() {
      const laps = await readLaps(shown, tell);
      if (!goesOn) return;
      setOfLaps({of: shown, efforts: shown.flatMap(row => lapEfforts(row, laps.get(getKey(row))))});
      if (!hasAllCopies.current) await readLaps(all, tell);
      if (!goesOn) return;
      hasAllCopies.current = true;
      setProgress(undefined);
    }
    void read();
    return () => {
      goesOn = false;
    };
  }, [shown, all, byRuns, isInFront]);

  const ofRuns = useMemo(() => (byRuns ? shown.map(runEffort) : []), [shown, byRuns]);
  if (byRuns) return {efforts: ofRuns};
  // For a moment the last period may stay; where the laps take long, nothing stands for them.
  return {efforts: progress && ofLaps.of !== shown ? NONE : ofLaps.efforts, progress};
}
