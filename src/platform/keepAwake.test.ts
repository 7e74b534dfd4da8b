import {expect, test, vi} from 'vitest';
import {keepAwake} from './keepAwake';

test('the screen stays on while anybody wants it, and after the tab was hidden', async () => {
  const locks: {released: boolean; release: () => Promise<void>}[] = [];
  const page = Object.assign(new EventTarget(), {visibilityState: 'visible'});
  vi.stubGlobal('document', page);
  vi.stubGlobal('navigator', {
    wakeLock: {
      request: async () => {
        const lock = {
          released: false,
          release: async () => {
            lock.released = true;
          },
        };
        locks.push(lock);
        return lock;
      },
    },
  });
  const held = async () => {
    await new Promise(resolve => setTimeout(resolve, 1));
    return locks.filter(lock => !lock.released).length;
  };

  const endTransfer = keepAwake();
  const endRun = keepAwake();
  expect(await held()).toBe(1);
  endTransfer();
  endTransfer();
  expect(await held()).toBe(1);

  page.visibilityState = 'hidden';
  await locks[0].release();
  page.dispatchEvent(new Event('visibilitychange'));
  expect(await held()).toBe(0);
  page.visibilityState = 'visible';
  page.dispatchEvent(new Event('visibilitychange'));
  expect(await held()).toBe(1);

  endRun();
  expect(await held()).toBe(0);
  keepAwake()();
  expect(await held()).toBe(0);
  vi.unstubAllGlobals();
});
