import {beforeEach, expect, test, vi} from 'vitest';
import * as kv from '@/platform/kv';

vi.mock('../platform/message', () => ({showMessage: vi.fn()}));

const KEY = 'STORAGE_KEY_TOOL_LIST_DATA_1';
const stored = async () => JSON.parse((await kv.get(KEY)) ?? '{}');

/** The owner as it is after a start of the app. */
async function start() {
  vi.resetModules();
  const {loadToolInputs, keepToolInputs, toolInput} = await import('./toolInputs');
  return {
    load: loadToolInputs,
    keep: keepToolInputs,
    input: toolInput,
    settings: await import('./settings'),
    store: await import('@/platform/kv'),
    told: vi.mocked((await import('@/platform/message')).showMessage),
  };
}

beforeEach(async () => {
  await kv.remove([KEY]);
});

test('an old record keeps what it holds and gets the defaults for the rest', async () => {
  await kv.set([[KEY, JSON.stringify({weight: 61.5, sex: 'woman', age: null})]]);
  const {load, keep, input} = await start();
  await load();
  expect((['weight', 'sex', 'method', 'age', 'd2'] as const).map(input)).toEqual([
    '61.5',
    'woman',
    'ACSM',
    '',
    '',
  ]);
  keep({height: '170', sex: 'woman'});
  await vi.waitFor(async () =>
    expect(await stored()).toMatchObject({weight: 61.5, height: '170', sexRadioIndex: 1, method: 'ACSM'}),
  );
});

test('inputs that the user does not want kept hold until the next start at most', async () => {
  const {load, keep, input, settings} = await start();
  settings.changeSettings({saveToolData: false});
  await load();
  keep({weight: '70'});
  keep({finishTime: '3:10'}, {untilRestart: true});
  expect([input('weight'), input('finishTime'), await kv.get(KEY)]).toEqual(['', '3:10', null]);
});

test('inputs that could not be read are not written over, and are read again', async () => {
  await kv.set([[KEY, JSON.stringify({weight: '61'})]]);
  const {load, keep, input, store, told} = await start();
  const get = vi.spyOn(store, 'get').mockRejectedValue(new Error('broken'));
  await load();
  keep({height: '170'});
  await vi.waitFor(() => expect(told).toHaveBeenLastCalledWith(expect.stringContaining('没有保存')));
  get.mockRestore();
  expect(await stored()).toEqual({weight: '61'});
  await load();
  expect(input('weight')).toBe('61');
});
