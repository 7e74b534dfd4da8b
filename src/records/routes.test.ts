/*
 * Tests the stored routes on the real key-value store and the real list, with only the message to
 * the user mocked. A route lives in two places, a row in the list and a document under its own
 * key, and most tests check that both agree after additions, changes at the same time and
 * failures. Failures are made by breaking single IndexedDB methods. The functions answer with a
 * code: 0 when done, a negative number when not.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import * as kv from '@/platform/kv';
import {showMessage} from '@/platform/message';
import type {Route} from '@/types/track';
import {routeList} from './lists';
import {
  AddNewTrack,
  addSampleRoutes,
  GetTrackDetailJson,
  markShared,
  moveRoute,
  removeRoute,
  renameRoute,
  reorderRoute,
} from './routes';

vi.mock('../platform/message', () => ({showMessage: vi.fn()}));

// The store is emptied before the list is loaded; the other way round the list would still hold
// the rows of the test before.
beforeEach(async () => {
  await kv.remove(await kv.keys());
  await routeList.load();
});

const LIST = 'STORAGE_KEY_ALL_TRACK_LIST_1';
/**
 * One point has just a position and the other has time, height and heart rate too, so both lengths
 * of a stored point are covered.
 */
const lake: Route = {
  key: '1714521600000',
  name: '西湖',
  totalDistance: 10400,
  shareStr: '',
  trackId: '',
  polylines: [
    [
      {latitude: 30.25, longitude: 120.15},
      {latitude: 30.26, longitude: 120.16, time: 1714521600000, ele: 7.5, hr: 140},
    ],
  ],
  wayPoints: [{i: 0, j: 0, name: '断桥', latitude: 30.25, longitude: 120.15}],
};

// Compared as exact text, because routes already on a device must stay readable. A point is stored
// as a bare array in the order latitude, longitude, time, height, heart rate, so changing that
// order would misread old documents.
test('a route and its row have a stored form that never changes', async () => {
  expect(await AddNewTrack(lake)).toBe(0);
  expect(await kv.get('TRACK_DETAIL_1714521600000')).toBe(
    '{"key":"1714521600000","name":"西湖","totalDistance":10400,"shareStr":"","trackId":"",' +
      '"polylines":[[[30.25,120.15],[30.26,120.16,1714521600000,7.5,140]]],' +
      '"wayPoints":[{"i":0,"j":0,"name":"断桥","latitude":30.25,"longitude":120.15}]}',
  );
  expect(await kv.get(LIST)).toBe(
    '[{"key":"1714521600000","name":"西湖","totalDistance":10400,"shareStr":"","trackId":""}]',
  );
  expect(await GetTrackDetailJson(1714521600000)).toEqual(lake);
});

test('a route that an older version listed without a name can be chosen', async () => {
  await kv.set([[LIST, '[{"key":"1","totalDistance":5000},{"key":"2","name":"","trackId":"a"}]']]);
  await routeList.load();
  expect(routeList.rows()).toMatchObject([
    {key: '1', name: '路线', trackId: ''},
    {key: '2', name: '路线', trackId: 'a'},
  ]);
});

test('routes added at the same time are all listed, the newest first', async () => {
  await Promise.all(['1', '2', '3'].map(key => AddNewTrack({...lake, key, shareStr: '口令'})));
  const rows = JSON.parse((await kv.get(LIST)) ?? '');
  // Key and share text are joined, so a bare '3' also shows that the share text given with the
  // route was not kept in its row.
  expect(rows.map(({key, shareStr}: Route) => key + shareStr)).toEqual(['3', '2', '1']);
});

// The second sample bears the name of a route that is already there and is left out. The second
// call finds the first sample listed and adds nothing, which leaves two documents: the own route
// and 1_0.
test('samples that are asked for twice are there once, behind the own routes', async () => {
  await AddNewTrack(lake);
  const samples = (time: string) =>
    ['🐰 动如脱兔', lake.name].map((name, place) => ({...lake, key: `${time}_${place}`, name}));
  await Promise.all([addSampleRoutes(samples('1')), addSampleRoutes(samples('2'))]);
  expect(routeList.rows().map(({key}) => key)).toEqual([lake.key, '1_0']);
  expect((await kv.keys()).filter(key => key.startsWith('TRACK_DETAIL_'))).toHaveLength(2);
});

test('a list that cannot be read is not written over, and nothing half stored stays', async () => {
  await AddNewTrack(lake);
  // Breaks every read, so the list fails to load. Adding must then give up with -3, since writing
  // a list of one row would wipe out the routes that couldn't be read.
  const get = vi.spyOn(IDBObjectStore.prototype, 'get').mockImplementation(() => {
    throw new DOMException('broken', 'UnknownError');
  });
  await routeList.load();
  expect(await AddNewTrack({...lake, key: '2'})).toBe(-3);
  get.mockRestore();
  // No document for key 2 is left behind, and the old list is still in place.
  expect(await kv.keys()).toEqual([LIST, 'TRACK_DETAIL_1714521600000']);
  expect(JSON.parse((await kv.get(LIST)) ?? '')).toHaveLength(1);
  expect(showMessage).toHaveBeenCalled();
});

// Keys may be numbers or texts: the route is added under 5 and read under '5'.
test('a route without a line, and none at all', async () => {
  await AddNewTrack({...lake, key: 5, polylines: []});
  expect((await GetTrackDetailJson('5')).polylines).toEqual([]);
  expect(await GetTrackDetailJson('6')).toEqual({});
});

// Each change must build on the result of the one before it, not on the route as it was when all
// five were called. The empty name at the end changes nothing, so 湖 stays.
test('changes that come at the same time are all kept, whatever an open screen still shows', async () => {
  await AddNewTrack(lake);
  const [segment] = lake.polylines ?? [];
  const codes = await Promise.all([
    renameRoute(1714521600000, '湖'),
    markShared(lake.key, {trackId: 'a1', shareStr: '口令'}),
    AddNewTrack({...lake, key: '2', trackId: 'of somebody else'}),
    reorderRoute(lake.key, {polylines: [[...segment].reverse()], wayPoints: []}, 1600),
    renameRoute(lake.key, ''),
  ]);
  expect(codes).toEqual([0, 0, 0, 0, 0]);
  expect(await GetTrackDetailJson(lake.key)).toEqual({
    ...lake,
    name: '湖',
    trackId: 'a1',
    shareStr: '口令',
    polylines: [[...segment].reverse()],
    wayPoints: [],
  });
  // The row takes the new distance of 1600, while the document read above still has the 10400 of
  // the original. The added route loses the trackId it came with.
  const shared = {key: lake.key, name: '湖', totalDistance: 1600, trackId: 'a1', shareStr: '口令'};
  expect(routeList.rows()).toEqual([expect.objectContaining({key: '2', trackId: ''}), shared]);
});

test('a change that the store refuses leaves row and route as they were', async () => {
  await AddNewTrack(lake);
  // Only the first write fails. Row and document must both keep the old name, so neither may
  // change ahead of the other.
  const put = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementationOnce(() => {
    throw new DOMException('', 'QuotaExceededError');
  });
  expect(await renameRoute(lake.key, '湖')).toBe(-3);
  put.mockRestore();
  expect(routeList.rows()[0].name).toBe('西湖');
  expect((await GetTrackDetailJson(lake.key)).name).toBe('西湖');
});

test('routes are moved and removed by their keys; one without its document stays in the list', async () => {
  for (const key of ['1', '2', '3']) await AddNewTrack({...lake, key});
  const keys = () => routeList.rows().map(row => row.key);
  // The second key is the row before which the route is put: 3, 2, 1 becomes 1, 3, 2. Without it
  // the route goes to the end.
  await moveRoute('1', '3');
  expect(keys()).toEqual(['1', '3', '2']);
  await Promise.all([moveRoute(1, undefined), removeRoute(3)]);
  expect(keys()).toEqual(['2', '1']);
  expect(await kv.get('TRACK_DETAIL_3')).toBeNull();

  // Takes away the document behind the list's back. Renaming then answers -1, and the row stays as
  // it was.
  await kv.remove(['TRACK_DETAIL_2']);
  expect(await renameRoute('2', '湖')).toBe(-1);
  expect(keys()).toEqual(['2', '1']);
});

test('a route without a name gets one, and an old one that has none can still be renamed', async () => {
  await AddNewTrack({...lake, name: ''});
  expect(routeList.rows()[0].name).toBe('路线');
  expect((await GetTrackDetailJson(lake.key)).name).toBe('路线');

  // Written straight into the store, since adding the route would have given it a name.
  await kv.set([[`TRACK_DETAIL_${lake.key}`, JSON.stringify({...lake, name: ''})]]);
  expect(await renameRoute(lake.key, '湖边')).toBe(0);
  expect(routeList.rows()[0].name).toBe('湖边');
});
