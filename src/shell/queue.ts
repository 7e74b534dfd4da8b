/** Makes a queue: operations run one after the other, in the order in which they came, also after one that failed. */
export function makeQueue() {
  let last: Promise<unknown> = Promise.resolve();
  return function inTurn<Result>(operation: () => Promise<Result>): Promise<Result> {
    const result = last.then(operation);
    last = result.catch(() => {});
    return result;
  };
}
