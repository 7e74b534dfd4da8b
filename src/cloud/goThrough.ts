import {explain, isOutage, type Obstacle, unfit} from './answer';
import {countRequests} from './request';

/** What became of one of many: done, there already, too short to matter, of no concern, or why it wasn't done. */
export type Outcome = 'done' | 'there' | 'short' | 'passed' | Obstacle;

export type Sum = {
  done: number;
  there: number;
  short: number;
  /** Those that failed, and those that nobody tried after an outage. */
  missed: number;
  /** Each reason once. */
  reasons: string[];
  isLimited: boolean;
};

/** Of how many things a server hears in half an hour. */
const MOST_ASKED = 500;
const LONGEST_OUTAGE = 3;

const failureOf = (error: unknown): Outcome => unfit(error instanceof Error ? error.message : String(error));

/**
 * Does the same with many things, one after the other, as far as server and network allow. What can't be done itself keeps
 * nothing else from its turn.
 */
export async function goThrough<Item>(
  items: Item[],
  act: (item: Item) => Promise<Outcome>,
  step: (no: number, max: number) => void,
): Promise<Sum> {
  const sum = {done: 0, there: 0, short: 0, passed: 0, failed: 0};
  const reasons = new Set<string>();
  let [tried, asked, outage] = [0, 0, 0];
  for (const item of items) {
    if (asked === MOST_ASKED || outage === LONGEST_OUTAGE) break;
    step(++tried, items.length);
    const requests = countRequests();
    const outcome = await act(item).catch(failureOf);
    if (countRequests() > requests) asked++;
    const isFailure = typeof outcome === 'object';
    sum[isFailure ? 'failed' : outcome]++;
    if (isFailure) reasons.add(explain(outcome));
    outage = isFailure && isOutage(outcome) ? outage + 1 : 0;
  }
  const {done, there, short, failed} = sum;
  const isLimited = asked === MOST_ASKED && tried < items.length;
  return {
    done,
    there,
    short,
    missed: failed + (isLimited ? 0 : items.length - tried),
    reasons: [...reasons],
    isLimited,
  };
}
