import {sleep} from './CommonUtil';

/** Milliseconds of work after which the others get their turn. */
const TURN = 12;

/**
 * For long work on the only thread: waits a moment whenever the screen and a run in progress have waited long enough, and
 * answers whether they have.
 */
export function makeTurns(): () => Promise<boolean> {
  let began = performance.now();
  return async () => {
    if (performance.now() - began <= TURN) return false;
    await sleep(0);
    began = performance.now();
    return true;
  };
}
