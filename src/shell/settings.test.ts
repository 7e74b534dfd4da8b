import {expect, test, vi} from 'vitest';
import * as kv from '@/platform/kv';
import {GlobalState} from './GlobalState';
import {GetConfigJson, GetZirorededo, rereadConfigJson, StoreReadError} from './LocalStore';
import {saveLinkAndIdentity} from './linkSettings';
import {changeSettings, replaceSettings, saveSettings} from './settings';

vi.mock('../platform/message', () => ({showMessage: vi.fn()}));

test('settings stay one record: who holds it sees each change, and what was dropped is gone', async () => {
  const held = GlobalState.config;
  expect(await saveSettings({speak: false, exceptDis: '600'})).toBe(0);
  expect(held).toMatchObject({speak: false, exceptDis: '600'});
  expect(await GetConfigJson()).toMatchObject({speak: false, exceptDis: '600'});

  const {exceptDis: _, ...others} = held;
  replaceSettings({...others, speak: true});
  expect(held.speak).toBe(true);
  expect(held).not.toHaveProperty('exceptDis');
});

test('another tab takes over what was stored here, and keeps what it has changed itself', async () => {
  await saveSettings({speak: true, language: '北京', speakRate: 1});
  vi.resetModules();
  const tab = {...(await import('./settings')), ...(await import('./GlobalState'))};
  tab.replaceSettings(await GetConfigJson().then(stored => ({...GlobalState.config, ...stored})));
  tab.changeSettings({speakRate: 2});

  await saveSettings({speak: false});
  await vi.waitFor(() => expect(tab.GlobalState.config).toMatchObject({speak: false, speakRate: 2}));
  await tab.saveSettings({language: '香港'});
  expect(await GetConfigJson()).toMatchObject({speak: false, speakRate: 2, language: '香港'});
  await vi.waitFor(() => expect(GlobalState.config).toMatchObject({speakRate: 2, language: '香港'}));
});

test('who logs out of the watch account in one tab is logged out in the others, too', async () => {
  const link = {...GlobalState.ZiRorEdedo, token: 'secret'};
  await saveLinkAndIdentity(link, {deviceId_init: 'former'});
  vi.resetModules();
  const tab = {...(await import('./linkSettings')), ...(await import('./GlobalState'))};
  await tab.loadLinkSettings();

  await saveLinkAndIdentity({token: ''}, {deviceId_init: 'new'});
  await vi.waitFor(() =>
    expect(tab.GlobalState).toMatchObject({config: {deviceId_init: 'new'}, ZiRorEdedo: {token: ''}}),
  );
  await tab.saveLinkSettings({lastDate: '2024-05-10'});
  expect(await GetZirorededo()).toMatchObject({token: '', lastDate: '2024-05-10'});
  await vi.waitFor(() => expect(GlobalState.ZiRorEdedo.lastDate).toBe('2024-05-10'));
});

test('what the user has set can be stored although the store has failed meanwhile', async () => {
  await saveSettings({speak: true});
  const read = vi.spyOn(kv, 'get').mockRejectedValue(new Error('busy'));
  await expect(rereadConfigJson()).rejects.toThrow(StoreReadError);
  read.mockRestore();
  expect(await saveSettings({speak: false})).toBe(0);
  expect(await rereadConfigJson()).toMatchObject({speak: false});
});

test('settings that a start could not read are not mixed with defaults later on', async () => {
  await saveSettings({nickName: '小王'});
  const read = vi.spyOn(kv, 'get').mockRejectedValue(new Error('busy'));
  await expect(GetConfigJson()).rejects.toThrow(StoreReadError);
  read.mockRestore();
  changeSettings({nickName: ''});
  expect(await rereadConfigJson()).toMatchObject({nickName: ''});
  expect(await saveSettings()).toBe(-3);
  expect(await GetConfigJson()).toMatchObject({nickName: '小王'});
});
