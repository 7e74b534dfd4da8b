import {useSyncExternalStore} from 'react';
import {keepAwake} from '@/platform/keepAwake';

/** `max` is 0 until it is known how much there is to do. */
export type Progress = {no: number; max: number; message?: string};
export type Step = (no: number, max: number, message?: string) => void;

/** Long work that goes on whatever is on the screen, which stays on meanwhile. It is never done twice at once. */
export function makeJob() {
  let progress: Progress | undefined;
  const listeners = new Set<() => void>();

  function show(now: Progress | undefined) {
    progress = now;
    for (const listener of listeners) listener();
  }

  return {
    /** `step` tells how far the work has come. Does nothing while the job is under way. */
    async run(work: (step: Step) => Promise<void>): Promise<void> {
      if (progress) return;
      const release = keepAwake();
      show({no: 0, max: 0});
      try {
        await work((no, max, message) => show({no, max, message: message ?? progress?.message}));
      } finally {
        show(undefined);
        release();
      }
    },

    /** Whether some component that shows the progress is there. */
    isShown: () => listeners.size > 0,

    /** For a component: undefined while there is nothing to do. */
    useProgress: () =>
      useSyncExternalStore(
        listener => {
          listeners.add(listener);
          return () => listeners.delete(listener);
        },
        () => progress,
      ),
  };
}
