import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {standInCloud} from '@/cloud/testCloud';
import * as kv from '@/platform/kv';
import {showMessage} from '@/platform/message';
import {GetConfigJson} from '@/shell/LocalStore';
import {changeSettings, saveSettings} from '@/shell/settings';
import {askCloud, offersUpdate} from './cloudSteps';

vi.mock('../platform/message', () => ({showMessage: vi.fn()}));

beforeEach(async () => {
  await kv.remove(await kv.keys());
  changeSettings({deviceId_init: '', deviceId_upload: '', nickName: '', isMorvel: false});
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.mocked(showMessage).mockClear();
});

test('the first start registers the phone once, later ones take over what the cloud says of it', async () => {
  const {store} = standInCloud();
  await askCloud();
  const [{objectId}] = store.find('device');
  expect(await GetConfigJson()).toMatchObject({deviceId_init: objectId, deviceId_upload: objectId});
  store.change('device', objectId, {isMorvel: true, nickName: '小王', uploadId: ''});
  changeSettings({objectId_shoe: 'shoes'});
  await askCloud();
  expect(store.find('device')).toHaveLength(1);
  expect(await GetConfigJson()).toMatchObject({isMorvel: true, nickName: '小王', deviceId_upload: objectId});
  await vi.waitFor(() => expect(store.read('device', objectId)).toMatchObject({shoe: 'shoes', count: 3}));
});

test('no id is made that couldn’t be kept', async () => {
  const {store} = standInCloud();
  vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('no room', 'QuotaExceededError');
  });
  await askCloud();
  expect(store.find('device')).toEqual([]);
});

test('an account link that can’t be read is never reported as none', async () => {
  const {store} = standInCloud({device: [{objectId: 'me', yjxUserId: '77'}]});
  await saveSettings({deviceId_init: 'me'});
  await kv.set([['STRIDON_KEY_ZIROREDEDO_1_', '{"token":']]);
  vi.resetModules();
  const {askCloud: askAgain} = await import('./cloudSteps');
  await askAgain();
  // Nobody waits for the sign of life.
  await new Promise(resolve => setTimeout(resolve, 20));
  expect(store.read('device', 'me')).toMatchObject({yjxUserId: '77'});
});

test.each([
  ['6.10', 'android', false],
  ['6.9.1', 'android', true],
  ['6.9.1', 'ios', false],
])('version %s is offered to a phone with 6.9 on %s: %s', (VersionNo, system, offered) => {
  const record = {VersionNo, download: 'https://stridon.invalid', updateStr: ''};
  expect(offersUpdate(record, '6.9', system === 'ios')).toBe(offered);
});
