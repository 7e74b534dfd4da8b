/** What became of one of many: done, there already, too short to matter, of no concern, or failed for a reason. */
export type Outcome =
  | 'done'
  | 'there'
  | 'short'
  | 'passed'
  /** After an outage the next one is likely to fail too. */
  | {failed: string; isOutage: boolean};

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

/** What the server takes or gives in half an hour. */
export const MOST_REQUESTS = 500;
const LONGEST_OUTAGE = 3;

/** What can't be worked on keeps nothing else from its turn. */
const failureOf = (error: unknown): Outcome => ({
  failed: error instanceof Error ? error.message : String(error),
  isOutage: false,
});

/** Does the same with many things, one after the other, as far as server and network allow. */
export async function goThrough<Item>(
  items: Item[],
  act: (item: Item) => Promise<Outcome>,
  step: (no: number, max: number) => void,
): Promise<Sum> {
  const sum = {done: 0, there: 0, short: 0, passed: 0, failed: 0};
  const reasons = new Set<string>();
  let [tried, outage] = [0, 0];
  for (const item of items) {
    if (sum.done === MOST_REQUESTS || outage === LONGEST_OUTAGE) break;
    step(++tried, items.length);
    const outcome = await act(item).catch(failureOf);
    const isFailure = typeof outcome === 'object';
    sum[isFailure ? 'failed' : outcome]++;
    if (isFailure) reasons.add(outcome.failed);
    outage = isFailure && outcome.isOutage ? outage + 1 : 0;
  }
  const {done, there, short, failed} = sum;
  const isLimited = done === MOST_REQUESTS && tried < items.length;
  return {
    done,
    there,
    short,
    missed: failed + (isLimited ? 0 : items.length - tried),
    reasons: [...reasons],
    isLimited,
  };
}
