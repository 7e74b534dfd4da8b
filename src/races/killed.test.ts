import {beforeAll, beforeEach, expect, test, vi} from 'vitest';
import * as kv from '@/platform/kv';

vi.mock('../platform/message', () => ({showMessage: vi.fn()}));

// Each restart loads the app's modules anew.
vi.setConfig({testTimeout: 30_000});
// What the first import takes doesn't count.
beforeAll(() => Promise.all([import('./race'), import('./track')]), 30_000);

const GUN = Date.UTC(2026, 4, 1, 6);

beforeEach(async () => {
  vi.useFakeTimers({toFake: ['Date', 'setInterval', 'clearInterval'], now: GUN});
  vi.stubGlobal('navigator', {userAgent: ''});
  await kv.remove(await kv.keys());
  return () => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  };
});

/** The store takes its time while the clock of the test stands still. */
async function until(isTrue: () => unknown) {
  do await new Promise(resolve => setTimeout(resolve, 2));
  while (!isTrue());
}

/** The app is killed and opened again: only what was stored is left. */
async function openApp(closedFor = 0) {
  await kv.keys();
  const now = Date.now();
  vi.clearAllTimers();
  vi.setSystemTime(now + closedFor * 1000);
  vi.resetModules();
  return {
    race: (await import('./race')).race,
    trackRace: (await import('./track')).trackRace,
    store: await import('@/shell/LocalStore'),
  };
}

const wait = (seconds: number) => vi.advanceTimersByTime(seconds * 1000);

test('a race is back with every press, also behind a corrected gun, and is over once it is stored', async () => {
  let {race, store} = await openApp();
  await race.open({distance: 3, finishTime: '0:15'});
  race.press({button: 'gun'});
  wait(60);
  race.press({button: 'line'});
  race.press({button: 'correct', correction: {moved: 'gun', delay: 90, nextK: 1}});
  for (const k of [1, 2, 3]) {
    wait(300);
    race.press({button: 'sign'});
    const before = race.snapshot();
    ({race, store} = await openApp(20));
    await race.open({});
    expect(race.snapshot()).toMatchObject({
      signs: before?.signs,
      gun: GUN - 30_000,
      lastK: k,
      isStored: false,
    });
    expect(race.snapshot()?.now).toBe(Date.now());
  }
  race.press({button: 'end'});
  await until(() => race.snapshot()?.isStored);
  expect(await store.GetAllRunResult()).toMatchObject([{kbn: 'race', startTimeMilliSecond: GUN + 60_000}]);
  expect((await store.GetProcessJson()).kbn).toBe('null');
  expect((await kv.keys()).filter(key => key.startsWith('STORAGE_KEY_PROCESS_1_'))).toEqual([]);
});

test.each([
  ['is stored as far as it came', 'line', 1],
  ['and is dropped when it never reached the line', 'gun', 0],
] as const)('after more than eight hours a race %s', async (_, button, count) => {
  let {race, store} = await openApp();
  await race.open({distance: 10, isGunTime: button === 'gun'});
  race.press({button});
  ({race, store} = await openApp(28_801));
  await race.open({});
  await until(() => race.snapshot()?.isStored);
  expect(await store.GetAllRunResult()).toHaveLength(count);
  expect((await store.GetProcessJson()).kbn).toBe('null');
});

test('a track race is back with every press, outlives a full disk, and joins its list once', async () => {
  let {trackRace, store} = await openApp();
  const athletList = ['甲', '乙'].map((name, index) => ({name, bibNo: String(index)}));
  const setup = {raceName: '决赛', distance: 1200, lapDistance: 400, lapCount: 3, remainder: 0, athletList};
  await trackRace.open(setup);
  trackRace.press({button: 'gun'});
  for (const lap of [1, 2, 3]) {
    for (const athlete of [0, 1]) {
      wait(80);
      trackRace.press({button: 'lap', athlete, lap});
      ({trackRace, store} = await openApp());
      await trackRace.open({});
      expect(trackRace.snapshot()?.presses).toHaveLength(2 * lap - 1 + athlete);
    }
  }

  const full = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('no room', 'QuotaExceededError');
  });
  trackRace.press({button: 'end'});
  await until(() => !trackRace.snapshot()?.stoped);
  expect(trackRace.snapshot()).toMatchObject({started: true, isStored: false});
  full.mockRestore();
  trackRace.press({button: 'end'});
  await until(() => trackRace.snapshot()?.isStored);
  const races = await store.GetTrackRaceRecoderJson();
  expect(races.map(({raceName, athletList}) => [raceName, athletList[1].totalSecond])).toEqual([
    ['决赛', 480],
  ]);
  expect((await store.GetProcessJson()).kbn).toBe('null');
});
