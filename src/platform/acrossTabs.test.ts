import {afterEach, expect, test, vi} from 'vitest';
import {acrossTabs, onTabNews} from './acrossTabs';

afterEach(() => vi.unstubAllGlobals());

test('where a browser refuses locks and channels a tab goes on alone, and work that fails is done once', async () => {
  const refuse = () => {
    throw new DOMException('The operation is insecure.', 'SecurityError');
  };
  vi.stubGlobal('BroadcastChannel', refuse);
  vi.stubGlobal('navigator', {locks: {request: async () => refuse()}});
  onTabNews('settings', () => {})({});
  expect(await acrossTabs('runs', async () => 'done')).toBe('done');

  vi.stubGlobal('navigator', {locks: {request: async (_: string, begin: () => unknown) => begin()}});
  const work = vi.fn().mockRejectedValue(new Error('full'));
  await expect(acrossTabs('runs', work)).rejects.toThrow('full');
  expect(work).toHaveBeenCalledOnce();
});
