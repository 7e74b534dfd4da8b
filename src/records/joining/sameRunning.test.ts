import {beforeEach, describe, expect, test} from 'vitest';
import * as kv from '@/platform/kv';
import {GlobalState} from '@/shell/GlobalState';
import type {RunDetail} from '@/types/run';
import {addHeartrate, addZoneCount} from '../heartRate/summaries';
import {addRun, readList, readRun} from '../runStore';
import {mergeSameDay, setCadenceStep2ZIZ} from './sameRunning';

beforeEach(async () => {
  await kv.remove(await kv.keys());
  Object.assign(GlobalState.config, {storage_key_all_run: undefined, compressPolyline: false});
});

const at = (hour: number, minute: number, day = 1) => new Date(2024, 4, day, hour, minute).getTime();

const run = (start: number, seconds: number, more: Partial<RunDetail> = {}): RunDetail => ({
  kbn: 'time',
  date: `2024-05-0${new Date(start).getDate()}`,
  startTimeMilliSecond: start,
  name: '跑步',
  totalDistance: '1.0',
  totalMeter: 1000,
  totalSecond: seconds,
  resultList: [{realDistanceGPS: 1000, realRunSecond: seconds}],
  ...more,
});

describe('joining the runs of a day', () => {
  test('three activities become one run with the pauses as rests', async () => {
    const heart = (bpm: number, seconds: number) => ({
      heartRateData: Array(seconds).fill(bpm),
      heartRate_run: {total: bpm * seconds, count: seconds, average: bpm, max: bpm, min: bpm},
      zoneCountRun: [0, 0, seconds, 0, 0],
      maxHeartSecond_run: seconds,
    });
    const track = (latitude: number, ele: number) => ({
      gpsMode: true,
      polylines: [
        [0, 1, 2].map(i => ({latitude: latitude + i * 0.0045, longitude: 116, time: i, ele: ele + i})),
      ],
    });
    const [a, b, c] = [at(9, 0), at(9, 10), at(9, 20)];
    await addRun(run(a, 300, {...heart(150, 300), ...track(39, 10), yjxIds: [1, 2], canReloadYJX: true}));
    await addRun(run(b, 300, {...heart(160, 300), ...track(39.1, 50), yjxId: 3}));
    await addRun(run(c, 240, {totalMeter: undefined, distance: 800}));

    expect(await mergeSameDay('', '')).toBe(2);
    expect(await readList()).toMatchObject([{key: String(a), totalDistance: '2.8', totalSecond: 840}]);
    expect([await readRun(b), await readRun(c)]).toEqual([null, null]);
    const joined = await readRun(a);
    expect(joined).toMatchObject({
      totalMeter: 2800,
      totalTime: '14:00',
      averagePace: '5:00',
      yjxIds: [1, 2, 3],
      canReloadYJX: false,
      ele: {max: '51.0', min: '10.0', asc: '2.0', desc: '0.0'},
      heartRate_run: {total: 93_000, count: 600, average: 155, max: 160, min: 150},
      zoneCountRun: [0, 0, 600, 0, 0],
      maxHeartSecond_run: 300,
      maxHRList: [
        {val: 160, sec: 300},
        {val: 150, sec: 300},
        {val: 0, sec: 600},
      ],
      heartRateLength: 1200,
    });
    expect(joined?.resultList?.map(lap => lap.realRestSecond)).toEqual([300, 300, undefined]);
    expect([joined?.polylines?.length, joined?.kmMarkers?.length]).toEqual([2, 1]);
  });

  test('what the runner noted on any of them stays, and so does the pair of shoes', async () => {
    GlobalState.storageMyShoeJson = [];
    const notes = ['热身', '', '有点累', '热身'];
    for (const [i, comment] of notes.entries()) {
      await addRun(run(at(9, 10 * i), 300, {comment, shoeName: i === 2 ? '红鞋' : undefined}));
    }
    expect(await mergeSameDay('', '')).toBe(3);
    expect(await readRun(at(9, 0))).toMatchObject({comment: '热身\n有点累', shoeName: '红鞋'});
    expect(GlobalState.storageMyShoeJson).toMatchObject([{name: '红鞋', meter: 4000, count: 1}]);
  });

  test('old runs, which hold their figures as texts, are added up all the same', async () => {
    const old = (start: number) => {
      const resultList = [{realDistanceGPS: '1000', realRunSecond: '300', realRestSecond: '60'}];
      const {totalMeter, ...known} = run(start, 300);
      return {...known, distance: '1000', totalSecond: '300', resultList} as unknown as RunDetail;
    };
    for (const minute of [0, 10]) await addRun(old(at(9, minute)));
    expect(await mergeSameDay('', '')).toBe(1);
    expect(await readRun(at(9, 0))).toMatchObject({
      totalSecond: 600,
      totalTime: '10:00',
      resultList: [{realRestSecond: 300}, {}],
    });
  });

  test.each([
    ['a run that starts before the other ends', run(at(9, 20), 600)],
    ['a workout', run(at(10, 0), 600, {kbn: 'free'})],
    ['a run of the next day', run(at(9, 0, 2), 600)],
    ['a ride, which is left out of the statistics', run(at(10, 0), 600, {isExcept: true})],
  ])('%s stays alone', async (_, other) => {
    await addRun(run(at(9, 0), 1800));
    await addRun(other);
    expect(await mergeSameDay('', '')).toBe(0);
    expect(await readList()).toHaveLength(2);
  });

  test('only the days asked for are joined, and a workout between two runs keeps them apart', async () => {
    for (const day of [1, 2, 3]) {
      await addRun(run(at(9, 0, day), 300));
      await addRun(run(at(10, 0, day), 300));
    }
    await addRun(run(at(9, 30, 2), 300, {kbn: 'free'}));
    expect(await mergeSameDay('2024-05-02', '2024-05-03')).toBe(1);
    expect((await readList()).map(row => row.date.slice(-1)).join('')).toBe('322211');
  });

  test('summaries of which one or both are missing', () => {
    const some = {total: 300, count: 2, average: 150, max: 160, min: 140};
    expect([addHeartrate(null, some), addHeartrate(undefined, null)]).toEqual([some, null]);
    expect(addHeartrate(some, {total: 0, count: 0, max: '---', min: '---'})).toEqual(some);
    expect(addZoneCount(undefined, [1, 2, 3])).toEqual([1, 2, 3, 0, 0]);
  });
});

describe('the cadence of a watch', () => {
  const phoneStart = at(9, 0);
  /** One row a second: 85 strides while running, 40 walking, and one row without a count. */
  const activity = (start: number): RunDetail & {route: (number | null)[][]} => ({
    ...run(start, 400, {yjxDesc: 'Garmin'}),
    route: Array.from({length: 400}, (_, i) => {
      const cadence = i === 5 ? null : i < 100 ? 85 : i < 200 ? 40 : 90;
      return [0, 0, 0, 0, 0, 0, phoneStart + i * 1000, cadence];
    }),
  });
  const laps = [
    {realDistance: 400, realRunSecond: 100, realRestSecond: 100},
    {realDistance: 400, realRunSecond: 100, realRestSecond: 0},
    {realDistance: 400, realRunSecond: 900, cadence: 70},
  ];

  test('goes lap by lap into the workout that the phone recorded', async () => {
    await addRun(run(phoneStart + 1000, 400, {yjxDesc: 'Amazfit'}));
    await addRun(run(phoneStart, 400, {kbn: 'free', resultList: laps}));
    const changed = await setCadenceStep2ZIZ(activity(phoneStart - 5000));
    expect(changed?.resultList?.map(lap => lap.cadence)).toEqual([85, 90, 90]);
    expect(changed?.max_cadence).toBe(90);
    expect((await readList()).find(row => row.kbn === 'free')).toMatchObject({cadence: 179});
  });

  test('goes nowhere when only other imports overlap', async () => {
    await addRun(run(phoneStart + 1000, 400, {yjxDesc: 'Amazfit'}));
    await addRun(run(at(12, 0), 400, {kbn: 'free', resultList: laps}));
    expect(await setCadenceStep2ZIZ(activity(phoneStart))).toBeNull();
    expect(await setCadenceStep2ZIZ({...activity(phoneStart), route: undefined})).toBeNull();
  });
});
