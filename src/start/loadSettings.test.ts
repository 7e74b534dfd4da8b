import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import * as kv from '@/platform/kv';
import {showMessage} from '@/platform/message';
import {copyJson} from '@/shell/CommonUtil';
import {GlobalState} from '@/shell/GlobalState';
import * as LocalStore from '@/shell/LocalStore';
import {replaceSettings} from '@/shell/settings';
import {readConfig} from './loadSettings';

vi.mock('../platform/message', () => ({showMessage: vi.fn()}));

const CONFIG = 'STORAGE_KEY_CONFIG_SPEED_1';
const START = 1714521600000;
const installed = copyJson(GlobalState.config);
const stored = async () => JSON.parse(await LocalStore._get(CONFIG));

beforeEach(async () => {
  await kv.remove(await kv.keys());
  replaceSettings(copyJson(installed));
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.mocked(showMessage).mockClear();
});

test('a first start stores the installed settings and opens the run tab', async () => {
  expect(await readConfig()).toEqual({firstTab: '跑步', processJson: {kbn: 'null', state: {}, props: {}}});
  expect(await stored()).toMatchObject({versionNo: 6.08, gpsMaxSpeed: 30, countDown: 3});
});

test('an import that was cut off is repaired, and counts as unfinished until then', async () => {
  await LocalStore.SetConfigJson({...installed, isImporting: true});
  await LocalStore.SetRunDetail(
    START,
    JSON.stringify({kbn: 'time', date: '2024-05-01', startTimeMilliSecond: START}),
  );
  await readConfig();
  expect(await stored()).toMatchObject({isImporting: true});
  await vi.waitFor(async () => expect(await stored()).toMatchObject({isImporting: false}));
  expect(await LocalStore.GetAllRunResult()).toMatchObject([{date: '2024-05-01'}]);
});

test('damaged settings are kept, the app starts with the defaults and finds its runs again', async () => {
  await LocalStore._save(CONFIG, '{"nickName":"小');
  await LocalStore.SetRunDetail(
    START,
    JSON.stringify({kbn: 'time', date: '2024-05-01', startTimeMilliSecond: START}),
  );
  await LocalStore.SetProcess('time', {}, {});
  expect((await readConfig()).firstTab).toBe('数据');
  expect(showMessage).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('已恢复默认设置'));
  expect(await LocalStore._get(`${CONFIG}_damaged_1`)).toBe('{"nickName":"小');
  await vi.waitFor(async () => expect(await stored()).toMatchObject({isImporting: false}));
  expect(await LocalStore.GetAllRunResult()).toMatchObject([{date: '2024-05-01'}]);
});

test('a list in the place of the settings is none', async () => {
  await LocalStore._save(CONFIG, '[]');
  await readConfig();
  expect(await stored()).toMatchObject({speak: true, nickName: '', versionNo: 6.08});
});

test('when the store fails to read, the app runs on defaults that are never stored', async () => {
  await LocalStore.SetConfigJson({...installed, nickName: '小明'});
  const get = vi.spyOn(IDBObjectStore.prototype, 'get').mockImplementation(() => {
    throw new DOMException('broken', 'UnknownError');
  });
  expect((await readConfig()).firstTab).toBe('跑步');
  expect(GlobalState.config).toMatchObject({nickName: '', versionNo: 6.08});
  expect(showMessage).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('改动不会保存'));
  get.mockRestore();
  await LocalStore._get(CONFIG);
  expect(await LocalStore.SetConfigJson(GlobalState.config)).toBe(-3);
  expect(await stored()).toMatchObject({nickName: '小明'});
});
