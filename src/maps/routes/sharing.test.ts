import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {openCloudClient, openOwnServerClient} from '@/cloud';
import {sender} from '@/cloud/request';
import {standInCloud} from '@/cloud/testCloud';
import {showMessage} from '@/platform/message';
import {GlobalState} from '@/shell/GlobalState';
import {readShareCode} from '@/shell/shareCode';
import {readSharedRoute} from './sharedRoute';
import {deleteShareTrack, mayShare, readKey, shareTrack} from './sharing';

// Vitest lifts this above the imports, so sharing gets the mock too, and the messages can be
// checked.
vi.mock('../../platform/message', () => ({showMessage: vi.fn()}));

const {config} = GlobalState;
// The config is one object shared by all tests, and the last test empties its fields, so they are
// filled again each time.
beforeEach(() => Object.assign(config, {nickName: '小王', deviceId_init: '0123456789'}));
afterEach(() => vi.restoreAllMocks());

const place = (east: number) => ({latitude: 31.2, longitude: 121.4 + east});
const route = {name: '弄堂', totalDistance: 500, polylines: [[place(0), place(0.01)]]};

test.each([
  ['the Bmob cloud', openCloudClient],
  ['the own server', openOwnServerClient],
])('a code leads through %s to the route, until its owner takes it back', async (_, open) => {
  standInCloud();
  const {shares} = open(sender());
  const share = await shareTrack(route, shares);
  const key = readKey(readShareCode('route', share?.shareStr ?? ''));
  // The code the runner passes on must lead back to the very trackId that deleting needs.
  expect(key).toBe(share?.trackId);
  const answer = await shares.GetSharePlanAndRoute(key);
  expect(answer.is === 'found' && readSharedRoute(answer.value)).toMatchObject({shareName: '小王', ...route});

  expect(await deleteShareTrack(key, shares)).toBe(true);
  expect((await shares.GetSharePlanAndRoute(key)).is).toBe('none');
  // Somebody else was faster.
  expect(await deleteShareTrack(key, shares)).toBe(true);
});

test('without a network a route is neither shared nor taken back', async () => {
  // Each request fails as fetch does without a network.
  standInCloud({}, () => async () => {
    throw new TypeError('Failed to fetch');
  });
  const {shares} = openCloudClient(sender());
  expect(await shareTrack(route, shares)).toBeNull();
  expect(showMessage).toHaveBeenLastCalledWith('\r\n网络连接失败，请稍后重试');
  expect(await deleteShareTrack('a1', shares)).toBe(false);
});

test.each([['../../1/users'], ['a b'], [7], [undefined]])('%s is no key', key => {
  // Whatever doesn't have the form of a key becomes an empty text instead of an error.
  expect(readKey({key})).toBe('');
});

test('what keeps a runner from sharing is told', () => {
  const rows = (count: number) =>
    Array.from({length: count}, (_, key) => ({key, name: '', totalDistance: 0, shareStr: 'x', trackId: 'x'}));
  // The limit lies between the two: with 29 shared routes one more is allowed, with 30 it isn't.
  expect([mayShare(rows(29)), mayShare(rows(30))]).toEqual([true, false]);
  Object.assign(config, {nickName: ''});
  // Without a nickName the answer is no, even when nothing has been shared yet.
  expect(mayShare([])).toBe(false);
  Object.assign(config, {deviceId_init: ' '});
  expect(mayShare([])).toBe(false);
});
