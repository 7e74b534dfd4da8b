import {vi} from 'vitest';
import {standIn} from '#server/index.mjs';
import {openStore} from '#server/store.mjs';

type Answer = (request: Request) => Promise<Response>;

/** Both back ends and the watch platform, answered from a store of the test's own. `wrap` may spoil their answers. */
export function standInCloud(samples: Record<string, object[]> = {}, wrap = (answer: Answer) => answer) {
  const store = openStore(samples);
  const answer = wrap(standIn(store));
  const requests: Request[] = [];
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, init) => {
    const request = new Request(address, init);
    requests.push(request.clone());
    return answer(request);
  });
  return {store, requests};
}
