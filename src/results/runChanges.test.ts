/*
 * Checks the changes made to a stored run: edits, shoes, heart rates, exclusion from the
 * statistics and deletion. Each test works on the real key-value store, where a run exists twice,
 * as the full record and as a row of the list, and many tests look at both. Only the messages are
 * replaced. The events sent are collected in one shared array, so that a test can also tell who
 * was informed, in which order, and that a failed change stays silent.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {exists, remove, writeText} from '@/platform/files';
import * as kv from '@/platform/kv';
import {showMessage} from '@/platform/message';
import {readBatchFile} from '@/records/formats';
import {START as FILE_START, gpx, gpxSegment} from '@/records/formats/sampleFiles';
import {mergeSameDay} from '@/records/RunDataUtil';
import {addRun, readList, readRun} from '@/records/runStore';
import {BATCH_IMPORT_DIR, BATCH_IO_DIR} from '@/shell/Constants';
import {listen} from '@/shell/events';
import {GetZirorededo} from '@/shell/LocalStore';
import type {RunDetail} from '@/types/run';
import {deleteRun, exceptRunResult, modifyRun, modifyRunName, resetHeartRate, selectShoe} from './runChanges';

// Vitest moves this call above the imports, so the modules under test get the replaced message
// too.
vi.mock('../platform/message', () => ({showMessage: vi.fn()}));

const START = new Date(2024, 4, 3, 7, 30).getTime();
/**
 * A run with a start time is stored under that time as text, so moving its start changes its key.
 */
const KEY = String(START);
const LATER = START + 3_600_000;
const stats = {total: 4500, count: 30, average: 150, max: 160, min: 140};
/**
 * The figures agree with each other: 2000 metres in 600 seconds are 5:00 a kilometre. A figure
 * that differs later comes from the change under test.
 */
const run: RunDetail = {
  kbn: 'free',
  date: '2024-05-03',
  startTimeMilliSecond: START,
  name: '晨跑',
  totalSecond: 600,
  totalTime: '10:00',
  totalDistance: '2.0',
  averagePace: '5:00',
  resultList: [{realDistance: 2000, realRunSecond: 600}],
};

/**
 * RUN_CHANGED is recorded with the old and the new key, the latter null after a deletion;
 * REFRESH_CHART with its reason. The listeners stay for the whole run of tests, so the array is
 * emptied in place and never replaced.
 */
const heard: unknown[][] = [];
listen('RUN_CHANGED', (...args) => heard.push(args));
listen('REFRESH_CHART', reason => heard.push([reason]));

// Adding the run comes before emptying the array, so that nothing sent during the setup counts in
// a test.
beforeEach(async () => {
  await kv.remove(await kv.keys());
  await addRun(run);
  heard.length = 0;
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.mocked(showMessage).mockClear();
});

const row = async () => (await readList())[0];
/**
 * An edit that changes nothing; the tests override what they are about.
 */
const edit = {name: '晨跑', comment: '', laps: run.resultList ?? []};

// 1040 and 960 metres make the 2000 that give 2.0 and 5:00. The lap with only a distance doesn't
// count, or the total would be 2.4.
test('corrected laps make the distance and the pace, in the run and in its row', async () => {
  const laps = [
    {realDistance: 1000, realDistanceGPS: 1040, realRunSecond: 300},
    {realDistance: 960},
    {distance: 400},
  ];
  expect(await modifyRun(START, {...edit, comment: '顺风', laps})).toEqual({code: 0, key: KEY});
  const facts = {name: '晨跑', comment: '顺风', totalDistance: '2.0', averagePace: '5:00', totalSecond: 600};
  expect(await row()).toMatchObject(facts);
  expect(await readRun(KEY)).toMatchObject({...facts, resultList: laps});
  expect(heard).toEqual([[KEY, KEY], ['delete']]);

  // With no lap that counts, the distance falls to 0.0 and the pace is blank instead of a division
  // by zero.
  await modifyRun(START, {...edit, laps: [{distance: 400, realRunSecond: 600}]});
  expect(await row()).toMatchObject({totalDistance: '0.0', averagePace: ' '});
});

// The laps add up to 42 × 999 + 190 = 42148 metres, which would show as 42.1. As they are
// unchanged, the stored 42.2 has to survive the new name.
test('a new name costs a marathon none of its distance', async () => {
  const laps = Array.from({length: 43}, (_, km) => ({
    realDistanceGPS: km < 42 ? 999 : 190,
    realRunSecond: 300,
  }));
  await addRun({...run, startTimeMilliSecond: LATER, totalDistance: '42.2', resultList: laps});
  await modifyRun(LATER, {...edit, name: '北马', laps});
  expect(await row()).toMatchObject({name: '北马', totalDistance: '42.2'});
});

// Here an empty list of laps says nothing about the distance, so it must not bring it down to 0.0.
test('a run without laps keeps its distance and its pace', async () => {
  await addRun({...run, startTimeMilliSecond: LATER, resultList: []});
  await modifyRun(LATER, {...edit, name: '长跑', laps: []});
  const facts = {name: '长跑', totalDistance: '2.0', averagePace: '5:00'};
  expect(await row()).toMatchObject(facts);
  expect(await readRun(LATER)).toMatchObject(facts);
});

// 660 seconds over 2 kilometres are 5:30. A time of 0 counts as none and leaves the stored one,
// but the heart rates are taken over in both cases.
test.each([
  ['a new time', 660, {totalSecond: 660, totalTime: '11:00', averagePace: '5:30'}],
  ['no time', 0, {totalSecond: 600, totalTime: '10:00', averagePace: '5:00'}],
])('%s comes with new heart rates', async (_, totalSecond, facts) => {
  await modifyRun(START, {...edit, totals: {totalSecond, heartRate_run: stats}});
  expect(await row()).toMatchObject({...facts, heartRate_run: {average: 150}});
});

test('a run read again from its source brings its own track, and its cadence to what the phone recorded', async () => {
  // The latitude doubles as the elevation, so a highest point of 20.0 proves that the elevation
  // was worked out from the new track.
  const track = (latitude: number) => [
    [0, 1].map(i => ({latitude, longitude: 120 + i / 1000, time: START + i, ele: latitude})),
  ];
  await addRun({...run, kbn: 'time', yjxDesc: 'Garmin', startTimeMilliSecond: LATER, polylines: track(10)});
  await addRun({...run, name: '间歇', startTimeMilliSecond: LATER + 1000});
  heard.length = 0;
  // The points lie 2 to 4 seconds after LATER and so within the second run, which starts 1 second
  // after it. That run gets the cadence of 88, although the edit names the other one.
  const route = [2, 3, 4].map(second => [0, 0, 0, 0, 0, 0, LATER + second * 1000, 88]);
  const totals = {name: '晨跑', startTimeMilliSecond: LATER, totalSecond: 600, polylines: track(20), route};
  expect((await modifyRun(LATER, {...edit, totals})).code).toBe(0);
  expect(await readRun(LATER)).toMatchObject({
    polylines: [[{latitude: 20}, {latitude: 20}]],
    ele: {max: '20.0'},
  });
  expect(await readRun(LATER + 1000)).toMatchObject({resultList: [{cadence: 88}]});
  expect(heard).toContainEqual([String(LATER + 1000), String(LATER + 1000)]);
  expect(showMessage).toHaveBeenCalledExactlyOnceWith('\n步频数据已同步到[间歇]\n');
});

// Two failures with different codes: -1 for a key that isn't stored, and -3 when the store refuses
// to write. After the second the row still has its old name, and neither sends an event.
test('what is not stored says so and is announced to nobody', async () => {
  expect((await modifyRunName('2020-01-011', '晚跑', '')).code).toBe(-1);
  expect(showMessage).toHaveBeenCalledExactlyOnceWith('\r\n请从数据一览重新进入明细，再次修改\n\n');
  vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('no room', 'QuotaExceededError');
  });
  expect((await modifyRunName(KEY, '晚跑', '')).code).toBe(-3);
  vi.restoreAllMocks();
  expect(await row()).toMatchObject({name: '晨跑'});
  expect(heard).toEqual([]);
});

// The number 17 and the text 17 are the same shoe, so the second call answers 1 and sends nothing.
// An empty id takes the shoe off, which makes two events in all.
test('a shoe is put on, counted once, and taken off', async () => {
  expect((await selectShoe(KEY, 17, '飞马')).code).toBe(0);
  expect((await selectShoe(KEY, '17', '飞马')).code).toBe(1);
  expect(await row()).toMatchObject({shoeId: 17});
  await selectShoe(KEY, '', '');
  expect((await row()).shoeId).toBeUndefined();
  expect(heard).toEqual([
    [KEY, KEY],
    [KEY, KEY],
  ]);
});

test('a heart rate read again may move the run, but not onto another one', async () => {
  const heartRate = {heartRateData: [150, 160], heartRate_run: stats, zoneCountRun: [0, 0, 2, 0, 0]};
  await addRun({...run, startTimeMilliSecond: LATER});
  const laps = {resultList: run.resultList};
  // LATER is taken by the other run, so the move is refused with 1. Five seconds after the old
  // start is free.
  expect((await resetHeartRate(KEY, {...heartRate, laps, startTimeMilliSecond: LATER})).code).toBe(1);
  const moved = await resetHeartRate(KEY, {...heartRate, laps, startTimeMilliSecond: START + 5000});
  expect(moved).toEqual({code: 0, key: String(START + 5000)});
  expect(await readRun(KEY)).toBeNull();
  expect(await readRun(moved.key)).toMatchObject({
    maxHRList: [
      {val: 160, sec: 1},
      {val: 150, sec: 1},
    ],
  });
  // The list is ordered from the newest start to the oldest, so the moved run stays second.
  expect((await readList()).map(({key}) => key)).toEqual([String(LATER), moved.key]);
  expect(heard.at(-2)).toEqual([KEY, moved.key]);

  // Empty heart rate data clears all that was derived from it. The names are matched by a pattern,
  // so a derived field left behind under any such name is caught.
  await resetHeartRate(moved.key, {heartRateData: [], laps});
  const cleared = await readRun(moved.key);
  expect(Object.keys(cleared ?? {}).filter(name => /heart|zone|maxHR/i.test(name))).toEqual([]);
  expect((await readList())[1].heartRate_run).toBeUndefined();
});

// The stored text is compared as a whole, so even a leftover field or another order of fields
// would fail.
test('a run is left out of the statistics and taken back, and nothing else in it changes', async () => {
  const before = await kv.get(KEY);
  await exceptRunResult(KEY, true);
  expect(await row()).toMatchObject({isExcept: true});
  await exceptRunResult(KEY, false);
  expect(await kv.get(KEY)).toBe(before);
  expect(heard).toEqual([[KEY, KEY], ['except'], [KEY, KEY], ['except']]);
  // Removes the record but not its row in the list. Such a run answers -1 and brings up the offer
  // to rebuild the data.
  await kv.remove([KEY]);
  expect((await exceptRunResult(KEY, true)).code).toBe(-1);
  expect(vi.mocked(showMessage).mock.lastCall?.[0]).toContain('请手工重构数据');
});

// Only a file directly in the import folder goes with its run. A path that leads out of it, a name
// without an ending and a folder that is named like a file are kept, yet the run is deleted in all
// four cases.
test.each([
  ['morning.gpx', 'import/morning.gpx', false],
  ['../keep.gpx', 'keep.gpx', true],
  ['year', 'import/year', true],
  ['all.gpx', 'import/all.gpx/morning.gpx', true],
])('a deleted run from %s takes %s along if that is its imported file', async (filePath, file, isKept) => {
  const path = `${BATCH_IO_DIR}/${file}`;
  await writeText(path, '<gpx/>');
  // Written straight into the store, replacing the record from the setup with one that names its
  // file.
  await kv.set([[KEY, JSON.stringify({...run, filePath})]]);
  expect((await deleteRun(KEY)).code).toBe(0);
  expect(await exists(path)).toBe(isKept);
  expect([await readRun(KEY), await readList()]).toEqual([null, []]);
  expect(heard).toEqual([[KEY, null], ['delete']]);
});

// The runs of a.gpx and b.gpx are merged, and deleting the result takes both files along. The copy
// stays on disk but isn't imported again. The run at LATER only shares the name c.gpx, so that
// file stays and its own run still counts as existing.
test('a deleted run comes back neither out of the files of its parts nor out of a copy, and leaves those of others', async () => {
  await remove(BATCH_IMPORT_DIR);
  const write = (name: string, from: number) =>
    writeText(BATCH_IMPORT_DIR + name, gpx(`<trk>${gpxSegment(from, from + 201)}</trk>`));
  await write('a.gpx', 0);
  await write('b.gpx', 400);
  await write('copy of b.gpx', 400);
  await readBatchFile();
  await mergeSameDay('', '');
  await write('c.gpx', 800);
  expect(await readBatchFile()).toMatchObject({success: 1, exist: 3});
  // Another phone had its own file of that name.
  await addRun({...run, startTimeMilliSecond: LATER, filePath: 'c.gpx'});

  for (const key of [FILE_START, LATER]) expect((await deleteRun(key)).code).toBe(0);
  const names = ['a.gpx', 'b.gpx', 'copy of b.gpx', 'c.gpx'];
  expect(await Promise.all(names.map(name => exists(BATCH_IMPORT_DIR + name)))).toEqual([
    false,
    false,
    true,
    true,
  ]);
  expect(await readBatchFile()).toMatchObject({success: 0, exist: 1});
  // The deletion doesn't bar the name for good: b.gpx written anew is imported.
  await write('b.gpx', 400);
  expect(await readBatchFile()).toMatchObject({success: 1});
});

// The first activity stands in both fields but is remembered only once.
test('the activities of a deleted run are remembered, for the import at the next start', async () => {
  await kv.set([[KEY, JSON.stringify({...run, yjxId: 1, yjxIds: [1, 2]})]]);
  await deleteRun(KEY);
  expect((await GetZirorededo()).deletedIds).toEqual([1, 2]);
});
