/*
 * Plays whole uploads and downloads against a cloud that lives in the test, and judges them by the
 * messages told and the list left behind. `newPhone` empties the store and fills the list anew,
 * while the copies in the cloud stay, so a second call stands for another phone of the same
 * runner. It also forgets the messages so far: what `told` gives counts from the last `newPhone`.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {standInCloud} from '@/cloud/testCloud';
import * as kv from '@/platform/kv';
import {showMessage} from '@/platform/message';
import {trackRaces} from '@/records/lists';
import {changeSettings} from '@/shell/settings';
import type {TrackRaceRecord} from '@/types/races';
import {followAthletes, lapsOf} from './athletes';
import {addRace, removeRace} from './myRaces';
import {download, upload} from './raceCopies';

// Vitest lifts these calls above the imports, so the modules under test load the mocks from the
// start.
vi.mock('../../platform/message', () => ({showMessage: vi.fn()}));
vi.mock('../../platform/keepAwake', () => ({keepAwake: () => () => {}}));

const HOUR = 3_600_000;

function race(day: string, runners = 1): TrackRaceRecord {
  const athletList = Array.from({length: runners}, (_, index) => ({bibNo: String(index + 1), name: '甲'}));
  const setup = {
    day,
    raceName: `${day} 决赛`,
    distance: 5000,
    lapDistance: 400,
    ...lapsOf(5000, 400),
    athletList,
  };
  // One gun a day: races of different days differ in the very value by which the list tells them
  // apart.
  const gun = Date.parse(`${day}T09:00:00+08:00`);
  return {
    ...setup,
    fireTime: '9:00:00',
    fireTimeMillisecond: gun,
    stopTime: '10:00:00',
    athletList: [...followAthletes(setup)([{athlete: 0, lap: 1, at: gun + 95_000}], gun)],
  };
}

const days = () => trackRaces.rows().map(({day}) => day);
/**
 * Parts of a message may be joined by any white space; here it shrinks to single spaces.
 */
const told = () => vi.mocked(showMessage).mock.calls.map(([text]) => text.replaceAll(/\s+/g, ' ').trim());

async function newPhone(...races: TrackRaceRecord[]) {
  // The keys have to go before the list is loaded again, or the old races would come back.
  await kv.remove(await kv.keys());
  await trackRaces.load();
  // One after the other, as each goes to the front: the race given last stands first.
  for (const each of races) await addRace(each);
  vi.mocked(showMessage).mockClear();
}

beforeEach(() => void changeSettings({deviceId_init: 'phone', deviceId_upload: ''}));
afterEach(() => void vi.restoreAllMocks());

test('a new phone gets all races back, in the order of their days', async () => {
  standInCloud();
  await newPhone(race('2026-04-01'), race('2026-05-01'), race('2026-06-01'));
  await upload();
  // The first upload noted an `objectId` and the backup id in each race, so nothing is missing
  // now.
  await upload();
  expect(told()).toEqual(['数据上传成功! (3)', '没有新的数据需要上传!']);
  const before = trackRaces.rows();

  await newPhone(race('2026-05-02'));
  await download();
  await download();
  expect(told()).toEqual(['数据下载成功!(3)', '没有可下载的数据！']);
  // 05-02 was there first. 06-01 finds no day as late as its own and goes to the front, 05-01 goes
  // behind 05-02, and 04-01 to the end.
  expect(days()).toEqual(['2026-06-01', '2026-05-02', '2026-05-01', '2026-04-01']);
  expect(trackRaces.rows().filter(({day}) => day !== '2026-05-02')).toEqual(before);
  // No race has a gun an hour later, so all four stay.
  await removeRace(before[0].fireTimeMillisecond + HOUR);
  expect(days()).toHaveLength(4);
});

test('a race too long for the cloud keeps no other one out', async () => {
  standInCloud();
  // Uploads start with the oldest race, so the one with 25 runners is refused before the other has
  // its turn.
  await newPhone(race('2026-04-01', 25), race('2026-05-01'));
  await upload();
  expect(told()).toEqual(['数据上传成功! (1) 没有上传：1 数据太大，不能上传：2026-04-01 2026-04-01 决赛']);
  expect(trackRaces.rows().map(({objectId}) => !!objectId)).toEqual([true, false]);
});

test('a failure is told once, and is no success', async () => {
  let isDown = false;
  // `isDown` is looked up at each request, so the cloud can fail halfway through the test.
  standInCloud({}, answer => async request => (isDown ? new Response('', {status: 500}) : answer(request)));
  await newPhone(race('2026-05-01'));
  await upload();
  await newPhone(race('2026-06-01'));
  isDown = true;
  await upload();
  await download();
  const busy = '服务器繁忙，请稍后再试； Code:500';
  // With one race missed and none done, `upload` tells neither of success nor that there was
  // nothing new.
  expect(told()).toEqual([`没有上传：1 ${busy}`, busy]);
  expect(days()).toEqual(['2026-06-01']);
});
