import {beforeEach, expect, test, vi} from 'vitest';
import * as kv from '@/platform/kv';
import {stopLocating} from '@/platform/location';
import {SetProcess} from '@/shell/LocalStore';
import {startUp} from './startUp';

vi.mock('../platform/location', () => ({stopLocating: vi.fn()}));
vi.mock('../platform/message', () => ({showMessage: vi.fn()}));

beforeEach(async () => {
  await kv.remove(await kv.keys());
  vi.mocked(stopLocating).mockClear();
});

test('a location that was left on is switched off at the start', async () => {
  await startUp();
  expect(stopLocating).toHaveBeenCalledOnce();
});

test('unless a run was interrupted, which needs it', async () => {
  await SetProcess('time', {}, {});
  await startUp();
  expect(stopLocating).not.toHaveBeenCalled();
});
