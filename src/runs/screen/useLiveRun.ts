import {useCallback, useEffect, useSyncExternalStore} from 'react';
import {whileSeen} from '@/platform/whileSeen';
import {useLeave} from '@/ui/AppTitle';
import type {RunState} from '../engine';
import type {LiveRun} from '../liveRun';

type RunToOpen<State, Launch> = Pick<LiveRun<RunState, never, never, unknown>, 'close' | 'subscribe'> & {
  open(launch: Launch): Promise<void>;
  snapshot(): State | null;
};

/** Opens a run for the screen that shows it, and answers its newest state: null until it is there. */
export function useLiveRun<State extends RunState, Launch>(
  run: RunToOpen<State, Launch>,
  launch: Launch,
): State | null {
  const leave = useLeave();

  useEffect(() => {
    let isHere = true;
    run.open(launch).then(() => {
      // Another run is still under way.
      if (isHere && !run.snapshot()) leave();
    });
    return () => {
      isHere = false;
      run.close();
    };
  }, []);

  const subscribe = useCallback((listener: () => void) => whileSeen(run.subscribe, listener), [run]);
  return useSyncExternalStore(subscribe, run.snapshot);
}
