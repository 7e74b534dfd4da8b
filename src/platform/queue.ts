/** Makes a queue: work is done one after the other, in the order in which it came, whatever becomes of the work before it. */
export function makeQueue() {
  let last: Promise<unknown> = Promise.resolve();
  return function inTurn<Result>(work: () => Result | Promise<Result>): Promise<Result> {
    const result = last.then(work);
    last = result.catch(() => {});
    return result;
  };
}
