/*
 * Runs the upkeep jobs and the clearing of stored data against a store that is emptied and given
 * one run before each test. The jobs tell their outcome through `showMessage`, which is mocked, so
 * a test starts a job, reads the last message and then looks into the lists. Clearing asks first,
 * and `confirm` plays the user who agrees. The last test needs no store: it checks the days of a
 * merge against a fixed today.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import {cloud} from '@/cloud';
import {cacheFolder, exists, writeText} from '@/platform/files';
import * as kv from '@/platform/kv';
import {showMessage} from '@/platform/message';
import {keepPicture, picturePath} from '@/records/countdownPictures';
import {countdownDays, raceChecks, routeList, shoeList} from '@/records/lists';
import {AddNewTrack, markShared} from '@/records/RunDataUtil';
import {addRun, readList, readRun} from '@/records/runStore';
import {GlobalState} from '@/shell/GlobalState';
import {GetProcessJson, SetProcess} from '@/shell/LocalStore';
import {saveSettings} from '@/shell/settings';
import type {RunDetail} from '@/types/run';
import {clear, KINDS} from './clear';
import {checkMergeDays, zipGPS, zipHeartRate} from './upkeep';

vi.mock('@/platform/message', () => ({showMessage: vi.fn()}));
vi.mock('@/platform/keepAwake', () => ({keepAwake: () => () => {}}));

/**
 * Months count from 0, so 4 is May and this agrees with `date` below. It is also the key under
 * which `readRun` finds the run.
 */
const START = new Date(2024, 4, 1, 7).getTime();
/**
 * One heart rate a second. The series has to reach 1.4 times `MAX_HEART_RATE_DATA_COUNT`, or
 * `zipHeartRates` would pass over the run.
 */
const SECONDS = 3000;
/** Straight on, with a turn in the middle: three corners. */
const line = Array.from({length: 300}, (_, i) => ({
  latitude: 31 + Math.min(i, 150) / 10_000,
  longitude: 121 + Math.max(0, i - 150) / 10_000,
  time: START + i * 10_000,
}));
/**
 * The figures agree with each other: 435,000 beats over 3000 values are 145, and the highest value
 * is 120 + 49 = 169. Without `gpsCompressed` the track counts as not yet simplified.
 */
const run: RunDetail = {
  kbn: 'time',
  date: '2024-05-01',
  startTimeMilliSecond: START,
  name: '晨跑',
  totalDistance: '10.0',
  totalSecond: SECONDS,
  gpsMode: true,
  shoeName: '红鞋',
  polylines: [line],
  heartRateData: Array.from({length: SECONDS}, (_, second) => 120 + (second % 50)),
  heartRate_run: {total: 435_000, count: SECONDS, average: 145, max: 169},
  resultList: [{realDistanceGPS: 10_000, realRunSecond: SECONDS}],
};

/** What the user was told last, and what a button of it does. */
const told = () => vi.mocked(showMessage).mock.lastCall?.[0].trim();
async function confirm(label: string) {
  clear(KINDS.find(kind => kind.label.startsWith(label)));
  const question = told();
  // The second argument of `showMessage` holds the buttons, and the second of them agrees. Were
  // there none, nothing would be pressed and the wait below would fail.
  vi.mocked(showMessage).mock.lastCall?.[1]?.[1].onPress?.();
  await vi.waitFor(() => expect(told()).not.toBe(question));
}

beforeEach(async () => {
  await kv.remove(await kv.keys());
  // Both settings are off before `addRun`, so that the run is stored at full length and the tests
  // have something to pack.
  await saveSettings({storage_key_all_run: undefined, compressPolyline: false, compressHeartRate: false});
  // Emptying the store doesn't reach what `GlobalState` holds in memory.
  GlobalState.storageMyShoeJson = [];
  await addRun(run);
});

test('tracks and heart rates are packed once, each by itself, and the settings stay', async () => {
  const sizes = async () => {
    const {polylines, heartRateData} = (await readRun(START)) ?? {};
    return [polylines?.[0].length, heartRateData?.length];
  };
  await zipGPS();
  expect(told()).toBe('OK');
  const [points, beats] = await sizes();
  expect(points).toBeLessThan(20);
  // Each job hands over a single choice, so simplifying the track leaves all 3000 heart rates.
  expect(beats).toBe(SECONDS);
  await zipHeartRate();
  const packed = await sizes();
  expect(packed[0]).toBe(points);
  expect(packed[1]).toBeLessThan(SECONDS);
  // A second round must find nothing more to pack; otherwise each upkeep would coarsen the data
  // further.
  await zipGPS();
  await zipHeartRate();
  expect(await sizes()).toEqual(packed);
  expect(GlobalState.config).toMatchObject({compressPolyline: false, compressHeartRate: false});
});

test('cleared runs leave their kilometres to the shoes, and a run in progress alone', async () => {
  // Stands for a run in progress, whose `kbn` has to outlive the clearing.
  await SetProcess('time', {}, {});
  await confirm('跑步结果');
  expect(await readList()).toEqual([]);
  expect(await readRun(START)).toBeNull();
  expect(shoeList.rows()).toMatchObject([{name: '红鞋', meter: 10_000}]);
  expect((await GetProcessJson()).kbn).toBe('time');
});

test('with the tools the marked countdown day goes, and with it the mark and the picture', async () => {
  await writeText(`${cacheFolder}/picked.jpg`, 'finish');
  const avatarSource = {uri: await keepPicture(`${cacheFolder}/picked.jpg`)};
  const day = {name: '上马', date: '2024-12-01', time: '07:00', fontColor: '', avatarSource};
  await countdownDays.change(() => [{...day, isDefault: true}]);
  GlobalState.toolData.graph_full_hours = '3';
  // Checked beforehand, so that the null at the end proves that the clearing took the mark away.
  expect(GlobalState.config.daysMatter).toBe(0);
  await confirm('工具箱');
  expect(countdownDays.rows()).toEqual([]);
  expect(await exists(picturePath(day))).toBe(false);
  expect(raceChecks.rows()).toEqual([]);
  expect(GlobalState.config.daysMatter).toBeNull();
  expect(GlobalState.toolData).toEqual(GlobalState.defaultToolData);
});

test('a shared route stays as long as others can fetch it', async () => {
  const route = {name: '滨江', totalDistance: 300, polylines: [line], shareStr: '', trackId: ''};
  for (const key of [1, 2]) await AddNewTrack({...route, key});
  await markShared(1, {trackId: 'abc', shareStr: '…'});
  // While the cloud can't be reached, route 1 has to stay, since its share couldn't be withdrawn;
  // route 2 was never shared and goes. The later answer 'none' lets route 1 go too.
  const share = vi.spyOn(cloud.shares, 'DeleteShareRoute').mockResolvedValue({is: 'unreachable'});
  await confirm('跑步路线');
  expect(told()).toBe('取消分享失败，请稍后再试');
  expect(routeList.rows()).toMatchObject([{key: 1}]);
  share.mockResolvedValue({is: 'none'});
  await confirm('跑步路线');
  expect(routeList.rows()).toEqual([]);
});

test.each([
  ['', '', ''],
  ['2024-05-01', '2024-05-01', ''],
  ['1999-12-31', '', '请输入2000年后的日期'],
  ['', '2024-05-02', '不能是未来的日期'],
  ['2024-05-01', '2024-04-30', '开始和终了相矛盾'],
])('a merge from "%s" to "%s": %s', (from, to, fault) => {
  const told = checkMergeDays(from, to, '2024-05-01');
  // Every text contains the empty one, so `toContain` would prove nothing for days without a
  // fault.
  if (fault) expect(told).toContain(fault);
  else expect(told).toBe('');
});
