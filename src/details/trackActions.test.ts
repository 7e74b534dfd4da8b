import {beforeEach, expect, test, vi} from 'vitest';
import * as kv from '@/platform/kv';
import {showMessage} from '@/platform/message';
import {GetTrackDetailJson} from '@/records/RunDataUtil';
import {addRun, readRun} from '@/records/runStore';
import {GlobalState} from '@/shell/GlobalState';
import {GetAllTrackJson} from '@/shell/LocalStore';
import type {RunDetail} from '@/types/run';
import {compressHeartRate, compressPolines, saveTrack} from './trackActions';

vi.mock('../platform/message', () => ({showMessage: vi.fn()}));
const messages = () => vi.mocked(showMessage).mock.calls.map(([text]) => text);

const START = new Date(2024, 4, 3, 7, 30).getTime();
const KEY = String(START);
/** North, then east, with a point every 100 m or so. */
const track = [
  Array.from({length: 41}, (_, i) => ({
    latitude: 30 + Math.min(i, 20) / 1000,
    longitude: 120 + Math.max(0, i - 20) / 1000,
    time: START + 30_000 * i,
  })),
];
const run: RunDetail = {
  kbn: 'time',
  date: '2024-05-03',
  startTimeMilliSecond: START,
  name: '晨跑',
  totalSecond: 3000,
  totalDistance: '4.0',
  gpsMode: true,
  resultList: [{realDistanceGPS: 4000, realRunSecond: 3000}],
  polylines: track,
  heartRateData: Array.from({length: 3000}, (_, second) => 120 + (second % 40)),
};

beforeEach(async () => {
  await kv.remove(await kv.keys());
  Object.assign(GlobalState.config, {compressPolyline: false, compressHeartRate: false});
  GlobalState.MAX_HEART_RATE_DATA_COUNT = 500;
  await addRun(run);
  vi.mocked(showMessage).mockClear();
});

test('a compressed track keeps its ends and its corner, and the rest of the run stays as it is', async () => {
  const before = await readRun(KEY);
  await compressPolines(KEY);
  const after = await readRun(KEY);
  expect(after).toEqual({...before, polylines: after?.polylines, gpsCompressed: true});
  expect(after?.polylines?.[0].map(({time}) => time)).toEqual([0, 20, 40].map(i => track[0][i].time));
  expect(messages()).toEqual(['\n OK。压缩掉：93%\n']);
});

test('a packed heart rate keeps its highest reading', async () => {
  const before = await readRun(KEY);
  await compressHeartRate(KEY);
  const {heartRateData = [], heartRateGroup, heartRateLength, ...after} = (await readRun(KEY)) ?? run;
  expect(after).toEqual({...before, heartRateData: undefined});
  expect([heartRateData.length, heartRateGroup, heartRateLength]).toEqual([501, 18, 3000]);
  expect(Math.max(...heartRateData)).toBe(159);
  expect(messages()).toEqual(['\n OK。压缩掉：83%\n']);
});

test('nothing is called compressed that was not stored', async () => {
  await compressPolines(String(START + 1));
  vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('no room', 'QuotaExceededError');
  });
  await compressPolines(KEY);
  vi.restoreAllMocks();
  expect(messages()).toEqual([expect.stringContaining('没有压缩'), expect.stringContaining('数据量太大')]);
  expect((await readRun(KEY))?.polylines?.[0]).toHaveLength(41);
});

test('a track becomes a route under the name of its run', async () => {
  await saveTrack('晨跑', track);
  const [route] = await GetAllTrackJson();
  expect(route).toMatchObject({name: '晨跑', shareStr: '', trackId: ''});
  // 2.2 km to the north and 1.9 to the east.
  expect(Math.round(route.totalDistance / 100)).toBe(41);
  expect((await GetTrackDetailJson(route.key)).polylines?.[0]).toHaveLength(3);
  expect(messages()).toEqual(['\r\n已保存到[跑步 - 路线]']);
});
