import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {remove} from '@/platform/files';
import * as kv from '@/platform/kv';
import {makeQueue} from '@/platform/queue';
import {readBatchFile} from '@/records/formats';
import {writeRunFile} from '@/records/formats/runFile';
import {changeShoe, getKey, mergeSameDay} from '@/records/RunDataUtil';
import {
  activitiesOf,
  addRun,
  changeRun,
  changeShoes,
  listForgottenRuns,
  readList,
  runKeys,
} from '@/records/runStore';
import {BATCH_IMPORT_DIR} from '@/shell/Constants';
import {GlobalState} from '@/shell/GlobalState';
import {GetConfigJson, GetMyShoeList, GetRunDetail} from '@/shell/LocalStore';
import {ZiRorEdedo} from '@/shell/presets/linkSettings';
import {changeSettings, saveSettings} from '@/shell/settings';
import type {RunSummary} from '@/types/run';
import {standInCloud} from './testCloud';
import {download, upload} from './transfer';
import {importWindow} from './watch/importActivities';

vi.mock('../platform/message', () => ({showMessage: vi.fn()}));
vi.mock('../platform/keepAwake', () => ({keepAwake: () => () => {}}));

/*
 * Two roads and more lead to the same runs. Whatever their order, and wherever the app is closed on the way, each run is there
 * once, as the runner named and noted it, and the shoes have run what they have run.
 */

const DAYS = ['2024-05-10', '2024-05-11', '2024-05-12'];
const PERIOD = ['2024-05-01', '2024-05-20'] as const;
const START_OF_PAIR = 600;

/** Two activities in a row, of which an import may make one run, and one in a gym. */
const activities = DAYS.flatMap((day, index) =>
  [
    {start: `${day} 07:00:00`, km: 3},
    {start: `${day} 07:20:00`, km: 2},
    {start: `${day} 12:00:00`, km: 4, isIndoor: true},
  ].map((activity, place) => ({...activity, id: 10 * index + place + 1, name: '跑步', pace: 300})),
);

beforeEach(() => {
  vi.useFakeTimers({toFake: ['Date'], now: new Date('2024-05-20T12:00:00')});
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

/** Numbers from 0 to 1 that are the same each time. */
function randomFrom(seed: number) {
  let state = seed;
  return () => {
    state = (state * 48_271) % 2_147_483_647;
    return state / 2_147_483_647;
  };
}

async function newPhone(ids: Partial<typeof GlobalState.config>) {
  await kv.remove(await kv.keys());
  await remove(BATCH_IMPORT_DIR).catch(() => {});
  GlobalState.storageMyShoeJson = [];
  GlobalState.ZiRorEdedo = structuredClone({...ZiRorEdedo, token: 'token-old', code: 'c1', scope: 'read'});
  changeSettings({
    objectId_shoe: '',
    knownShoeBackup: '',
    storage_key_all_run: undefined,
    storage_key_no: 0,
    iUnique: 0,
    ...ids,
  });
  await saveSettings();
}

const importWatch = (isMergeSameDay: boolean) => {
  GlobalState.ZiRorEdedo = {...GlobalState.ZiRorEdedo, isMergeSameDay};
  return importWindow({start: PERIOD[0], end: PERIOD[1]});
};

/** What a run is, whoever made it: its activities, or its start. */
const identityOf = (row: RunSummary) => activitiesOf(row).sort().join() || String(row.startTimeMilliSecond);
const kilometres = (rows: RunSummary[]) =>
  Math.round(10 * rows.reduce((sum, {totalDistance}) => sum + Number(totalDistance), 0)) / 10;

/** The app is closed at one of the next writes: what came after it is gone from the phone, but not from the cloud. */
async function closedOnTheWay(random: () => number, work: () => Promise<unknown>) {
  const last = Math.ceil(random() * 25);
  let left: [string, string][] | undefined;
  let writes = 0;
  const {set} = kv;
  const inTurn = makeQueue();
  const spy = vi.spyOn(kv, 'set').mockImplementation(documents =>
    inTurn(async () => {
      await set(documents);
      if (++writes !== last) return;
      const keys = await kv.keys();
      left = await Promise.all(keys.map(async key => [key, (await kv.get(key)) ?? ''] as [string, string]));
    }),
  );
  await work();
  spy.mockRestore();
  if (!left) return;
  await kv.remove(await kv.keys());
  await kv.set(left);
  const {deviceId_upload, objectId_shoe} = GlobalState.config;
  const ids = {deviceId_upload, objectId_shoe};
  changeSettings({storage_key_all_run: undefined, ...(await GetConfigJson()), ...ids});
  GlobalState.storageMyShoeJson = await GetMyShoeList();
  await listForgottenRuns();
}

test.each(Array.from({length: 12}, (_, index) => index + 1))('in any order, %i', async seed => {
  const random = randomFrom(seed);
  const isLikely = () => random() < 0.5;
  standInCloud({activity: activities});

  await newPhone({deviceId_init: 'me', deviceId_upload: 'me'});
  await changeShoes(() => [
    {
      id: 7,
      name: '红鞋',
      outKM: 800,
      meter: START_OF_PAIR * 1000,
      second: 0,
      count: 0,
      initMeter: START_OF_PAIR * 1000,
      minDate: '',
      maxDate: '',
    },
  ]);
  await importWatch(isLikely());
  // Once the phone and the watch begin in the same second.
  for (const [index, day] of DAYS.entries()) {
    const start = new Date(`${day}T${index === 0 ? '07:00:00.137' : '18:00:00'}`).getTime();
    const resultList = [{realDistanceGPS: 5000, realRunSecond: 1500}];
    await addRun({
      kbn: 'free',
      date: day,
      startTimeMilliSecond: start,
      name: '夜跑',
      totalDistance: '5.0',
      totalSecond: 1500,
      resultList,
    });
  }
  for (const key of await runKeys()) {
    if (isLikely()) await changeRun(key, run => ({...run, name: `名${key}`, comment: `记${key}`}));
    await changeShoe(key, 7, '红鞋');
  }
  const files: [name: string, run: string][] = [];
  const exportRuns = async () => {
    for (const key of await runKeys()) files.push([`${files.length}_${key}`, await GetRunDetail(key)]);
  };
  if (isLikely()) await upload(PERIOD[0], '');
  if (isLikely()) await exportRuns();
  if (isLikely()) await mergeSameDay(DAYS[0], DAYS[1]);
  await upload(PERIOD[0], '');
  await exportRuns();
  const before = await readList();
  const {objectId_shoe} = GlobalState.config;

  const roads: Record<string, () => Promise<unknown>> = {
    restore: () => download(...PERIOD),
    import: () => importWatch(isLikely()),
    files: async () => {
      for (const [name, run] of files) {
        if (isLikely()) await writeRunFile(`${BATCH_IMPORT_DIR}${name}.pace`, run);
      }
      await readBatchFile();
    },
    both: () => Promise.all([roads.restore(), roads.import()]),
    backUp: () => upload(PERIOD[0], ''),
    backUpUnlinked: async () => {
      changeSettings({deviceId_upload: 'other', objectId_shoe: '', knownShoeBackup: ''});
      await upload(PERIOD[0], '');
      changeSettings({deviceId_upload: 'me', objectId_shoe, knownShoeBackup: ''});
    },
  };
  const names = Object.keys(roads);
  const taken: string[] = [];
  /** What the runner called runs on a phone that isn't his first. */
  const given: {phone: string; run: string; name: string}[] = [];
  const nameOne = async () => {
    const list = await readList();
    const row = list[Math.floor(random() * list.length)];
    if (!row) return;
    given.push({
      phone: taken[taken.lastIndexOf('newest')] ?? 'new',
      run: identityOf(row),
      name: `新名${taken.length}`,
    });
    await changeRun(getKey(row), run => ({...run, name: `新名${taken.length}`}));
  };
  const check = async (isComplete: boolean) => {
    const list = await readList();
    const there = list.flatMap(row => (activitiesOf(row).length > 0 ? activitiesOf(row) : identityOf(row)));
    expect([taken, there.length]).toEqual([taken, new Set(there).size]);
    expect([taken, (await runKeys()).sort()]).toEqual([taken, list.map(getKey).sort()]);
    if (isComplete) expect([taken, kilometres(list)]).toEqual([taken, kilometres(before)]);
    return list;
  };

  for (const phone of ['new', 'newest']) {
    await newPhone({deviceId_init: phone, deviceId_upload: 'me', objectId_shoe});
    taken.push(phone);
    for (let step = 0; step < 5; step++) {
      const name = names[Math.floor(random() * names.length)];
      taken.push(name);
      await (isLikely() ? roads[name]() : closedOnTheWay(random, roads[name]));
      await check(false);
      if (isLikely()) await nameOne();
    }
    await roads.restore();
    const list = await check(true);
    for (const row of list) {
      const old = before.find(other => identityOf(other) === identityOf(row));
      if (!old) continue;
      const later = given.filter(({run}) => run === identityOf(row));
      const here = later.filter(other => other.phone === phone).slice(-1);
      // A name that was given on another phone may have come with a backup, and that of a part where an import's stood.
      const names = (here.length > 0 ? here : [old, ...later]).map(({name}) => name);
      const isNamed = names.every(name => name?.includes('名'));
      expect([taken, isNamed ? names : [row.name]]).toEqual([taken, expect.arrayContaining([row.name])]);
      expect([taken, row.comment, row.shoeId]).toEqual([taken, old.comment, old.shoeId]);
    }
    const [pair, ...others] = GlobalState.storageMyShoeJson;
    expect([taken, pair.meter / 1000, others]).toEqual([taken, START_OF_PAIR + kilometres(before), []]);
  }
});
