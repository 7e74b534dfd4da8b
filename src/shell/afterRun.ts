import {showMessage} from '@/platform/message';

type Message = Parameters<typeof showMessage>;

let openRuns = 0;
const waiting: Message[] = [];

/**
 * Takes what `showMessage` takes, and waits while a run is open, whatever screen is in front. For all that the runner may
 * have left behind: the end of a job, and answers to `cloud`.
 */
export function tellAfterRun(...message: Message) {
  if (openRuns > 0) waiting.push(message);
  else showMessage(...message);
}

/** To be called when a run opens, started or not. The answer is to be called once, at its end. */
export function holdMessages(): () => void {
  openRuns++;
  return () => {
    openRuns--;
    if (openRuns === 0) for (const message of waiting.splice(0)) showMessage(...message);
  };
}
