import {afterEach, expect, test, vi} from 'vitest';
import * as kv from '@/platform/kv';
import {GlobalState} from '@/shell/GlobalState';
import {GetConfigJson} from '@/shell/LocalStore';
import {whileImporting} from './importMark';

vi.mock('@/platform/message', () => ({showMessage() {}}));

afterEach(() => vi.restoreAllMocks());

async function imports() {
  const work = vi.fn(async () => ({}));
  await whileImporting(work);
  expect(GlobalState.config.isImporting).toBeFalsy();
  return work.mock.calls.length === 1;
}

test('an import begins only where its mark has room, but also without the settings of the user', async () => {
  expect(await imports()).toBe(true);

  vi.spyOn(kv, 'set').mockRejectedValueOnce(new Error('quota'));
  expect(await imports()).toBe(false);

  vi.spyOn(kv, 'get').mockRejectedValueOnce(new Error('locked'));
  await expect(GetConfigJson()).rejects.toThrow();
  expect(await imports()).toBe(true);
});
