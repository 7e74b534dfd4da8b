import {beforeEach, expect, test, vi} from 'vitest';
import {exists, listFolder, remove, writeText} from '@/platform/files';
import {putIntoImportFolder} from '@/records/formats';
import {writeRunFile} from '@/records/formats/runFile';
import {fitFile, gpx, gpxSegment, put, START, tcx, tcxLap} from '@/records/formats/sampleFiles';
import {GetRunDetailJson} from '@/records/RunDataUtil';
import {BATCH_IMPORT_DIR} from '@/shell/Constants';
import {GlobalState} from '@/shell/GlobalState';
import {getAllKeys, removeItem, SetZirorededoJson} from '@/shell/LocalStore';
import {forget, readReceivedRun, saveGpx2LocalResult} from './receivedRun';

const run = gpx(`<trk>${gpxSegment(0, 200)}${gpxSegment(260, 301)}</trk>`);
const receive = async (name: string, content: string | Uint8Array) => ({
  name,
  path: await put(name, content),
});
const imported = async () => (await listFolder(BATCH_IMPORT_DIR)).map(({name}) => name);

beforeEach(async () => {
  for (const key of await getAllKeys()) await removeItem(key);
  await remove(BATCH_IMPORT_DIR);
});

test.each<[string, string | Uint8Array, number]>([
  ['run.gpx.txt', run, 1],
  ['msf:62', run, 1],
  ['msf:63', tcx(tcxLap(0, 100) + tcxLap(100, 200)), 2],
  ['msf:64', fitFile(200), 1],
])('%s is known by its name or by what it holds, and keeps its own laps', async (name, content, laps) => {
  expect((await readReceivedRun(await receive(name, content))).resultList).toHaveLength(laps);
});

test("a file that comes first of all is cut by the runner's own distance", async () => {
  await SetZirorededoJson({...GlobalState.ZiRorEdedo, lapDistance: 500});
  vi.resetModules();
  const {readReceivedRun: readFirst} = await import('./receivedRun');
  const {resultList} = await readFirst(await receive('run.gpx', gpx(`<trk>${gpxSegment(0, 301)}</trk>`)));
  expect(resultList?.[0].realDistanceGPS).toBe(500);
});

test.each<[string, string | Uint8Array, RegExp]>([
  ['run.gpx', run.slice(0, 1000), /格式错误/],
  ['run.fit', run, /格式错误/],
  ['run.pace', 'x', /格式错误/],
  ['photo.jpg', 'x', /只能打开/],
  ['a copy for which the disk had no room', '', /没有存下/],
  ['film', Buffer.concat([Buffer.from(run), Buffer.alloc(100e6, ' ')]), /只能打开/],
  ['run.gpx', gpx('<trk/>'), /gpx文件格式错误\n或者跑步距离太短/],
])('%s that holds no run is refused in plain words', async (name, content, words) => {
  await expect(readReceivedRun(await receive(name, content))).rejects.toThrow(words);
});

test('of run files only runs of the phone itself are taken', async () => {
  const file = await receive('run.pace', '');
  const stored = {date: '2021-05-01', startTimeMilliSecond: START, totalDistance: '5.0', totalSecond: 1500};
  await writeRunFile(file.path, JSON.stringify({kbn: 'ziz', ...stored}));
  expect(await readReceivedRun(file)).toMatchObject({kbn: 'ziz', totalMeter: 5000});
  await writeRunFile(file.path, JSON.stringify({kbn: 'race', ...stored}));
  await expect(readReceivedRun(file)).rejects.toThrow('race数据不可分享导入');
});

test("the file is kept, once, and so is another run's file under the same name", async () => {
  await writeText(`${BATCH_IMPORT_DIR}run.gpx`, 'of another run');
  const file = await receive('run.gpx', run);
  const {path: filePath} = await putIntoImportFolder(file);
  expect(await saveGpx2LocalResult({...(await readReceivedRun(file)), filePath})).toBe(0);
  expect((await GetRunDetailJson(START))?.filePath).toBe('run_2.gpx');

  expect(await putIntoImportFolder(file)).toEqual({path: filePath, isNew: false});
  expect(await saveGpx2LocalResult(await readReceivedRun(file))).toBe(1);
  expect(await imported()).toEqual(['run.gpx', 'run_2.gpx']);
  await forget(file);
  expect(await exists(file.path)).toBe(false);
});

test('a file that lies in the import folder stays where it is', async () => {
  const file = {name: 'run.gpx', path: `${BATCH_IMPORT_DIR}2021/run.gpx`};
  await writeText(file.path, run);
  expect(await putIntoImportFolder(file)).toEqual({path: file.path, isNew: false});
  await forget(file);
  expect(await imported()).toEqual(['2021']);
  expect(await exists(file.path)).toBe(true);
});
