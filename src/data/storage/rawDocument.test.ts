/*
 * Checks through the store itself that the linked account's token and code survive reading and
 * writing, and that other documents keep their exact spelling.
 */
import {expect, test} from 'vitest';
import {_get, _save} from '@/shell/LocalStore';
import {readRaw, writeRaw} from './rawDocument';

const LINK = 'STRIDON_KEY_ZIROREDEDO_1_';

test('the token of the watch account is neither shown nor replaced', async () => {
  await _save(LINK, '{"token":"secret","code":"c","lapDistance":1000}');
  expect(await readRaw(LINK)).toBe('{"lapDistance":1000}');
  // The typed token "mine" must lose against the stored one, while lapDistance changes from 1000
  // to 400.
  expect(await writeRaw(LINK, '{"lapDistance":400,"token":"mine"}')).toBe(0);
  expect(JSON.parse(await _get(LINK))).toEqual({token: 'secret', code: 'c', lapDistance: 400});
});

test('any JSON is stored as it is typed, and nothing else', async () => {
  expect(await writeRaw('new', '{ "a": 1 }')).toBe(0);
  expect(await readRaw('new')).toBe('{ "a": 1 }');
  await expect(writeRaw('new', '{a}')).rejects.toThrow();
  expect(await readRaw('new')).toBe('{ "a": 1 }');
  expect(await writeRaw('', '1')).toBe(-1);
});
