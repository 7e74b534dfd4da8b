import {showMessage} from '@/platform/message';

let openRuns = 0;
const waiting: (() => void)[] = [];

/** Started or not, and whatever screen is in front. */
export const isRunOpen = () => openRuns > 0;

/** Does what would cover a run once none is open, whatever screen is in front. */
export function afterRun(act: () => void) {
  if (isRunOpen()) waiting.push(act);
  else act();
}

/**
 * Takes what `showMessage` takes. For all that the runner may have left behind: the end of a job, and answers to `cloud`.
 */
export const tellAfterRun = (...message: Parameters<typeof showMessage>) =>
  afterRun(() => showMessage(...message));

/** To be called when a run opens, started or not. The answer is to be called once, at its end. */
export function holdMessages(): () => void {
  openRuns++;
  return () => {
    openRuns--;
    if (openRuns === 0) for (const act of waiting.splice(0)) act();
  };
}
