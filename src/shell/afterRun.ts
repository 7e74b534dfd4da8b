import {showMessage} from '@/platform/message';

type Message = Parameters<typeof showMessage>;

let openRuns = 0;
const waiting: Message[] = [];

/** Started or not, and whatever screen is in front. */
export const isRunOpen = () => openRuns > 0;

/**
 * Takes what `showMessage` takes, and waits while a run is open. For all that the runner may have left behind: the end of a
 * job, and answers to `cloud`.
 */
export function tellAfterRun(...message: Message) {
  if (isRunOpen()) waiting.push(message);
  else showMessage(...message);
}

/** To be called when a run opens, started or not. The answer is to be called once, at its end. */
export function holdMessages(): () => void {
  openRuns++;
  return () => {
    openRuns--;
    if (!isRunOpen()) for (const message of waiting.splice(0)) showMessage(...message);
  };
}
