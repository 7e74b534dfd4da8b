import {expect, test} from 'vitest';
import {GlobalState} from './GlobalState';
import {GetConfigJson} from './LocalStore';
import {replaceSettings, saveSettings} from './settings';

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
