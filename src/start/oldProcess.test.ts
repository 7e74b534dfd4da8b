import {beforeEach, expect, test, vi} from 'vitest';
import * as kv from '@/platform/kv';
import {trackRaces} from '@/records/lists';
import {readList, readRun} from '@/records/runStore';
import * as LocalStore from '@/shell/LocalStore';
import {readConfig} from './loadSettings';

vi.mock('../platform/message', () => ({showMessage: vi.fn()}));

beforeEach(async () => kv.remove(await kv.keys()));

const start = new Date(2024, 4, 1, 7).getTime();
const line = [30, 60].map(second => ({
  latitude: 39.9 + second / 1e5,
  longitude: 116.4,
  time: start + second,
}));
const lap = (more: object) => ({realRunSecond: 300, realRestSecond: 0, realPace: '5:00', ...more});
const state = {startTimeMilliSecond: start, started: true, mode: 'running', curSecond: 100, gpsMode: true};
const target = {name: '北京马拉松', distance: 42.195, distanceName: '全马', finishTime: '3:30'};

test.each([
  [
    'time',
    {
      ...{...state, distanceGPS: '1320.00', curLapDistance: '320.00', polylines: [line], curLine: line},
      ...{heartRateData: [150, 151], zoneCountRun: [0, 2, 0, 0, 0]},
      speedList: [
        lap({realDistanceGPS: 1000, heartRate_run: {total: 301, count: 2, max: 151, min: 150}}),
        lap({realRunSecond: 0}),
      ],
    },
    {},
    {kbn: 'time', totalDistance: '1.3', totalSecond: 400, heartRateData: [150, 151]},
  ],
  [
    'freeSpeed',
    {
      ...{...state, planDesc: '3*1000', curNo: 1, curLapDistance: 320},
      speedList: [lap({realDistance: 1000}), lap({realRunSecond: 0}), lap({realRunSecond: 0})],
    },
    {planList: [{count: 3, distance: 1000}]},
    {kbn: 'free', name: '3*1000', totalDistance: '1.3', totalSecond: 400},
  ],
  [
    'race',
    {
      ...{...state, fireTimeMilliSecond: start - 30_000, curK: 2},
      paceList: [
        {Nk: 1, name: '1Km', realTime: '5:00', realSecond: 300},
        {Nk: 2, name: '2Km', realTime: ''},
      ],
    },
    target,
    {kbn: 'race', name: '北京马拉松', totalDistance: '1.0', totalSecond: 300, finishTime: '3:30'},
  ],
] as const)(
  'a run of an older version that was under way is stored as far as it had come: %s',
  async (...given) => {
    const [kbn, stateThen, props, expected] = given;
    await LocalStore.SetProcess(kbn, stateThen, props);
    expect((await readConfig()).processJson).toEqual(LocalStore.idleProcess);
    expect(await LocalStore.GetProcessJson()).toEqual(LocalStore.idleProcess);
    expect(await readList()).toHaveLength(1);
    const run = await readRun(start);
    expect(run).toMatchObject({date: '2024-05-01', ...expected});
    if (kbn === 'time') expect(run?.polylines?.map(({length}) => length)).toEqual([2, 2]);
  },
);

test('so is a race of a whole team, once, also when the app is closed before its record is cleared', async () => {
  const athlete = {bibNo: '7', name: '小王', totalSecond: 90, totalDistance: 400, lapList: []};
  const setup = {day: '2024-05-01', raceName: '队内赛', distance: 5000, lapDistance: 400, lapCount: 12};
  const race = {fireTime: '7:00:00', fireTimeMillisecond: start, athletList: [athlete]};
  const entered = [{...athlete, totalSecond: 0, totalDistance: 0}];
  for (const _ of ['', 'again']) {
    await LocalStore.SetProcess('trackRace', race, {...setup, athletList: entered});
    await readConfig();
  }
  await trackRaces.load();
  expect(trackRaces.rows()).toMatchObject([{...setup, ...race}]);
});
