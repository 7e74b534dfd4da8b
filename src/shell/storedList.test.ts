import {beforeEach, expect, test, vi} from 'vitest';
import * as kv from '@/platform/kv';
import {showMessage} from '@/platform/message';
import type {DayMatter} from '@/types/races';
import {GlobalState} from './GlobalState';
import {GetDayMatterJson, SetDayMatter} from './LocalStore';
import {storedList} from './storedList';

vi.mock('../platform/message', () => ({showMessage: vi.fn()}));

const KEY = 'STORAGE_KEY_DAY_MATTER_1';
const day = (name: string): DayMatter => ({name, date: '2024-05-01'});
const add = (name: string) => (days: readonly DayMatter[]) => [...days, day(name)];
const names = (days: readonly DayMatter[] = []) => days.map(({name}) => name).join(' ');
const stored = async () => names(JSON.parse((await kv.get(KEY)) ?? '[]'));
const newList = () => storedList({field: 'dayList', read: GetDayMatterJson, store: SetDayMatter});

beforeEach(async () => {
  vi.restoreAllMocks();
  vi.mocked(showMessage).mockClear();
  await kv.set([[KEY, JSON.stringify([day('a')])]]);
  GlobalState.dayList = undefined;
});

test('changes that come at the same time, before anybody has read the list, are all kept', async () => {
  const list = newList();
  expect(await Promise.all(['b', 'c'].map(name => list.change(add(name))))).toEqual([0, 0]);
  expect([await stored(), names(GlobalState.dayList)]).toEqual(['a b c', 'a b c']);
});

test('what the store refuses is taken back, and those who look at the list hear of it', async () => {
  const list = newList();
  await list.load();
  const seen: string[] = [];
  const stop = list.listen(() => seen.push(names(list.rows())));
  vi.spyOn(kv, 'set').mockRejectedValueOnce(new Error('database or disk is full'));
  expect(await Promise.all([list.change(add('b')), list.change(add('c'))])).toEqual([-3, 0]);
  stop();
  await list.change(add('d'));
  expect(seen).toEqual(['a b', 'a', 'a c']);
  expect(await stored()).toBe('a c d');
});

test('what another tab has added is still there after the next change', async () => {
  const [here, there] = [1, 2].map(() => storedList({read: GetDayMatterJson, store: SetDayMatter}));
  await Promise.all([here.load(), there.load()]);
  await there.change(add('b'));
  await vi.waitFor(() => expect(names(here.rows())).toBe('a b'));
  await here.change(add('c'));
  expect(await stored()).toBe('a b c');
});

test('a missing list begins with what stands in its place', async () => {
  await kv.remove([KEY]);
  const list = storedList({
    read: async () => ((await kv.get(KEY)) ? GetDayMatterJson() : [day('sample')]),
    store: SetDayMatter,
  });
  await list.load();
  expect([list.state(), names(list.rows())]).toEqual(['read', 'sample']);
  await list.change(add('b'));
  expect(await stored()).toBe('sample b');
});

test('a damaged list is kept aside, and the next change begins a new one', async () => {
  await kv.set([[KEY, '[{"name":']]);
  const list = newList();
  await list.load();
  expect([list.state(), list.rows()]).toEqual(['damaged', []]);
  expect(await list.change(add('b'))).toBe(0);
  expect([list.state(), await stored()]).toEqual(['read', 'b']);
  expect(await kv.get(`${KEY}_damaged_1`)).toBe('[{"name":');
});

test('nothing is written over a list that could not be read, until a read succeeds', async () => {
  const list = newList();
  const get = vi.spyOn(kv, 'get').mockRejectedValue(new Error('disk I/O error'));
  await list.load();
  expect([list.state(), await list.change(add('b'))]).toEqual(['failed', -3]);
  expect(showMessage).toHaveBeenLastCalledWith(expect.stringContaining('没有保存'));
  get.mockRestore();
  expect(await stored()).toBe('a');
  expect(await list.change(add('b'))).toBe(0);
  expect(await stored()).toBe('a b');
});
