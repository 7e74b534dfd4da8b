import {sleep} from './CommonUtil';

/**
 * For long work on the only thread: waits a moment whenever the screen and a run in progress have had no turn for so many
 * milliseconds, and answers whether it did.
 */
export function makeTurns(longest: number): () => Promise<boolean> {
  let began = performance.now();
  return async () => {
    if (performance.now() - began <= longest) return false;
    await sleep(0);
    began = performance.now();
    return true;
  };
}
