import {readFileSync} from 'node:fs';
import {afterEach, beforeEach, describe, expect, test, vi} from 'vitest';
import * as kv from '@/platform/kv';
import {GlobalState} from '@/shell/GlobalState';
import type {Lap, RunDetail, Shoe} from '@/types/run';
import type {TrackLine} from '@/types/track';
import {getFreeResult, getRaceResult, getTimeResult, getZizResult} from '../ResultBuilder';
import {GetRunDetailJson, SetRunDetailJson} from '../RunDataUtil';
import {addRun, changeRun, changeShoes} from '../runStore';

/** The stored forms are shared with backups and run files: a fixture changes only together with all of these. */
const fixture = (name: string) =>
  JSON.parse(readFileSync(new URL(`fixtures/${name}.json`, import.meta.url), 'utf8'));

beforeEach(async () => {
  await kv.remove(await kv.keys());
  Object.assign(GlobalState.config, {
    compressPolyline: true,
    compressHeartRate: false,
    heartRate_result: true,
  });
  GlobalState.storageMyShoeJson = [];
});

afterEach(() => {
  vi.restoreAllMocks();
});

const start = Date.UTC(2024, 4, 1, 12);
const zone = GlobalState.garmin935Zone.slice(0, 1);

const stats = (...readings: number[]) => ({
  total: readings.reduce((sum, value) => sum + value, 0),
  count: readings.length,
  max: Math.max(0, ...readings),
  min: Math.min(999, ...readings),
});

/** 200 m to the north, then 100 m to the east, a fix every 100 m. */
const polylines: TrackLine = [
  [
    {latitude: 39.9, longitude: 116.4, time: start, ele: 43.5, hr: 120},
    {latitude: 39.9009, longitude: 116.4, time: start + 30_000, ele: 44.5, hr: 140},
    {latitude: 39.9018, longitude: 116.4, time: start + 60_000, ele: 44},
    {latitude: 39.9018, longitude: 116.4012, time: start + 90_000, ele: 44},
  ],
];

const workoutLaps: Lap[] = [
  {
    group: 0,
    oldGroup: 0,
    no: '1/2',
    distance: 400,
    pace: '5K',
    rest: 60,
    planRunSecond: 96,
    realDistance: 402,
    realRunSecond: 95,
    realRestSecond: 61,
    heartRate_run: stats(150, 160),
    heartRate_rest: stats(130),
    split: [
      {dis: 200, sec: 47},
      {dis: 402, sec: 95},
    ],
  },
  {
    group: 0,
    oldGroup: 0,
    no: '2/2',
    distance: 400,
    pace: '5K',
    rest: 60,
    planRunSecond: 96,
    realDistance: 400,
    realRunSecond: 94,
    realRestSecond: 0,
    heartRate_run: stats(155, 165),
  },
];
const planList = [{count: '2', distance: 400, pace: '5K', time1k: '4:00', planTime: '1:36', rest: '60'}];
const heart = {
  heartRateData: [150, 160, 130, 155, 165],
  zoneCountRun: [0, 1, 3, 0, 0],
  zoneCountRest: [0, 0, 0, 1, 0],
  zone,
  maxHeartSecond_run: 1,
  maxHeartSecond_rest: 0,
};

const recorded: Record<string, () => RunDetail> = {
  ziz: () => ({
    ...getZizResult({
      name: '315',
      paceMode: 'MARATHON',
      color: '#4169E1',
      fontColor: 'white',
      colorNameE: '315',
      timeMode: false,
      startTimeMilliSecond: start,
      planList,
      resultList: workoutLaps,
      ...heart,
    }),
    ver: 4,
    gpsMode: true,
    polylines,
  }),
  free: () => ({
    ...getFreeResult({
      planDesc: '2 × 400 m',
      timeMode: true,
      startTimeMilliSecond: start,
      planList,
      resultList: workoutLaps.map(lap => ({
        ...lap,
        timeMode: true,
        heartRate_run: stats(),
        heartRate_rest: undefined,
      })),
      heartRateData: [],
    }),
    ver: 4,
    isTreadmill: true,
  }),
  time: () => ({
    ...getTimeResult({
      startTimeMilliSecond: start,
      gpsMode: true,
      distance: 298.6,
      resultList: [
        {realDistanceGPS: 298, realRunSecond: 90, realRestSecond: 0, heartRate_run: stats(120, 140)},
      ],
      ...heart,
    }),
    ver: 4,
    polylines,
  }),
  race: () =>
    getRaceResult({
      name: '北京马拉松',
      distanceName: '10公里',
      distance: '10',
      finishTime: '0:50:00',
      startTimeMilliSecond: start,
      curK: '2',
      fireTime: '20:00:00',
      startTime: '20:00:30',
      paceList: [
        {Nk: 1, name: '1Km', realTime: '5:02', realSecond: 302, cur1kTime: '5:02'},
        {Nk: 2, name: '2Km', realTime: '10:00', realSecond: 600, cur1kTime: '4:58'},
        {Nk: 3, name: '3Km', realTime: '', realSecond: 0, cur1kTime: ''},
      ],
      paceSecond: 300,
      delaySecond: -0.5,
      delayPaceSecond: null,
      averagePaceSecond: 300,
      modifyHistory: [],
      heartRateData: [150, 152],
      heartRate_run: stats(150, 152),
      zoneCountRun: [0, 0, 2, 0, 0],
      zone,
    }),
};

const storedRun = async (key: string) => JSON.parse((await kv.get(key)) ?? 'null');

test.each(Object.keys(recorded))('a recorded run of kind %s', async kind => {
  const {code, key} = await addRun(recorded[kind]());
  expect([code, key]).toEqual([0, String(start)]);
  expect(await storedRun(key)).toEqual(fixture(kind));
});

test('a row of the list', async () => {
  await addRun(recorded.ziz());
  expect(await storedRun('STORAGE_KEY_ALL_RUN_1')).toEqual([fixture('listRow')]);
});

test('a shoe', async () => {
  vi.spyOn(Date, 'now').mockReturnValue(start);
  const {initMeter: meter, initSecond: second, initCount: count}: Shoe = fixture('shoe');
  const bought = {minDate: '', maxDate: '', maxDis: '', maxSec: ''} as const;
  await changeShoes(() => [{...fixture('shoe'), ...bought, meter, second, count}]);
  await addRun(fixture('hand-time'));
  expect(await storedRun('STORAGE_KEY_MY_SHOE_LIST_1_')).toEqual([fixture('shoe')]);
});

describe.each(['ziz', 'free', 'time', 'race', 'hand-time', 'handmade'])('a stored run of kind %s', kind => {
  test('comes in from a file, is read and stored again without a change', async () => {
    const {key} = await addRun(fixture(kind));
    expect(await storedRun(key)).toEqual(fixture(kind));
    const run = await GetRunDetailJson(key);
    expect(run && (await SetRunDetailJson(key, run))).toBe(0);
    expect(await storedRun(key)).toEqual(fixture(kind));
  });

  test('changes only where it is changed', async () => {
    const {key} = await addRun(fixture(kind));
    Object.assign(GlobalState.config, {compressPolyline: false, compressHeartRate: true});
    await changeRun(key, run => ({...run, isExcept: true}));
    expect(await storedRun(key)).toEqual({...fixture(kind), isExcept: true});
  });
});
