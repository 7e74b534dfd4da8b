/*
 * Plays whole runs through the live app with fake positions and a fake clock, while the app is
 * killed, the store fails or the location is refused. `openApp` throws the modules away and loads
 * them again, so the new `timeRun` knows only what was stored; `go` then moves clock and runner
 * together, `end` waits for the outcome, and `storedRuns` reads what is left. `metres` and
 * `permission` belong to the phone and not to the app: they outlive such a restart and are set
 * afresh before each test.
 */
import {afterEach, beforeAll, beforeEach, expect, test, vi} from 'vitest';
import * as kv from '@/platform/kv';
import type {MessageButton} from '@/platform/message';
import {placeAt, straight} from './testRunner';

/** What the runner presses when a message has such a button. */
let answer = '';
/**
 * Vitest moves `vi.mock` above the imports, so the list that its factory uses has to be hoisted as
 * well.
 */
const told = vi.hoisted((): string[] => []);
vi.mock('../platform/message', () => ({
  showMessage(message: string, buttons?: MessageButton[]) {
    told.push(message);
    buttons?.find(({text}) => text.startsWith(answer))?.onPress?.();
  },
}));

let send: PositionCallback | undefined;
let metres = 0;
let permission: EventTarget & {state: PermissionState};

// What the first import takes doesn't count.
beforeAll(() => import('./timeRun'), 30_000);

beforeEach(async () => {
  // `setTimeout` stays real: `until` and the store need time that passes by itself, while the
  // seconds of the run pass only when a test moves them.
  vi.useFakeTimers({toFake: ['Date', 'setInterval', 'clearInterval'], now: Date.UTC(2026, 4, 1, 6)});
  permission = Object.assign(new EventTarget(), {state: 'granted' as const});
  vi.stubGlobal('navigator', {
    userAgent: '',
    permissions: {query: async () => permission},
    geolocation: {
      watchPosition: (onPosition: PositionCallback) => {
        // A test sees by this callback that the app is watching the position. `clearWatch` leaves
        // it in place, so whoever waits for a new watch has to reset `send` first.
        send = onPosition;
        return 1;
      },
      clearWatch: () => {},
    },
  });
  metres = 0;
  await kv.remove(await kv.keys());
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

/** Store and permissions take their time while the clock of the test stands still. */
async function until(isTrue: () => unknown) {
  // The pause comes before the first check, so even a condition that already holds gives pending
  // work a moment.
  do await new Promise(resolve => setTimeout(resolve, 2));
  while (!isTrue());
}

/** The app is killed at once and opened again after some seconds: only what was stored is left. */
async function openApp(closedFor = 0) {
  const now = Date.now();
  // Intervals of the killed app would otherwise go on firing beside those of the new one. Setting
  // the clock afterwards fires none, just as nothing runs in a closed app.
  vi.clearAllTimers();
  vi.setSystemTime(now + closedFor * 1000);
  vi.resetModules();
  const {timeRun} = await import('./timeRun');
  const {changeSettings} = await import('@/shell/settings');
  changeSettings({countDown: 0});
  send = undefined;
  await timeRun.open({});
  // Either the run is open and located, or it ended while the app was closed and is stored by now,
  // in which case no position may ever be asked for.
  await until(() => (send && !timeRun.snapshot()?.stoped) || timeRun.snapshot()?.isStored);
  return timeRun;
}

type Run = Awaited<ReturnType<typeof openApp>>;

/** Answers when the run is stored, or can be ended again. */
async function end(run: Run) {
  run.press({button: 'end'});
  run.press({button: 'end'});
  // Both outcomes end the wait: a run that could not be stored has `stoped` false again.
  await until(() => !run.snapshot()?.stoped || run.snapshot()?.isStored);
}

async function go(seconds: number) {
  for (let second = 0; second < seconds; second++) {
    // The clock moves before the fix is sent, so the fix carries the time of the second that has
    // just ended.
    vi.advanceTimersByTime(1000);
    metres += 3;
    const coords = {...placeAt(straight(metres)), accuracy: 5, altitude: 100, speed: 3};
    send?.({coords, timestamp: Date.now()} as GeolocationPosition);
    // What is written before this answers is stored.
    await kv.keys();
  }
}

async function storedRuns() {
  // Imported here and not at the top, because after `vi.resetModules` a copy from the top would
  // not be the one that the app uses.
  const {GetAllRunResult, GetProcessJson, getAllKeys} = await import('@/shell/LocalStore');
  // The underscore at the end keeps the record of the run in progress, `STORAGE_KEY_PROCESS_1`,
  // out of the count.
  const journal = (await getAllKeys()).filter(key => key.startsWith('STORAGE_KEY_PROCESS_1_'));
  return {list: await GetAllRunResult(), record: (await GetProcessJson()).kbn, pieces: journal.length};
}

test('a run survives being killed at any moment, with all but its last seconds', async () => {
  let run = await openApp();
  run.press({button: 'start'});
  for (const seconds of [7, 1, 23, 2, 40, 61, 12]) {
    await go(seconds);
    const killedAt = Date.now();
    const before = run.snapshot();
    // The runner goes on at 3 metres a second during the 5 seconds in which the app is closed.
    metres += 15;
    run = await openApp(5);
    const after = run.snapshot();
    // The points that the restart did not bring back. The oldest of them must be less than 5
    // seconds older than the kill; when none is lost, the difference is 0.
    const lost = before?.polylines.flat().slice(after?.polylines.flat().length);
    expect(killedAt - (lost?.[0]?.time ?? killedAt)).toBeLessThan(5000);
    expect(after).toMatchObject({mode: 'running', startTimeMilliSecond: before?.startTimeMilliSecond});
  }
  await go(10);
  // What was run while the app was closed is measured from the last fix before.
  expect(run.snapshot()?.distanceGPS).toBeCloseTo((metres - 3) * 0.995, 0);
  run.press({button: 'rest'});
  await end(run);
  expect(run.snapshot()?.isStored).toBe(true);
  const {list, record, pieces} = await storedRuns();
  // 146 seconds in the pieces of the loop, 7 restarts of 5 seconds and the last 10 make 191.
  expect(list).toMatchObject([{kbn: 'time', totalSecond: 191, totalDistance: '0.6'}]);
  expect([record, pieces]).toEqual(['null', 0]);
});

test.each([['damaged'], ['']])('a run survives the loss of any one piece of its journal (%j)', async text => {
  let run = await openApp();
  run.press({button: 'start'});
  await go(20);
  const before = run.snapshot();
  // Piece 0 is replaced by its copy, while piece 2 has none and is skipped. The underscore keeps
  // piece 10 from matching `_0`.
  for (const lost of ['_0', '_2']) {
    const key = (await kv.keys()).find(
      name => name.startsWith('STORAGE_KEY_PROCESS_1_') && name.endsWith(lost),
    );
    await kv.set([[key ?? '', text]]);
    run = await openApp(2);
    expect(run.snapshot()).toMatchObject({
      mode: 'running',
      startTimeMilliSecond: before?.startTimeMilliSecond,
    });
  }
  run.press({button: 'rest'});
  await end(run);
  // 20 seconds of running and two restarts of 2 seconds each: the time is whole although a piece
  // is lost.
  expect(await storedRuns()).toMatchObject({list: [{totalSecond: 24}], record: 'null', pieces: 0});
});

test('with a full disk the run stays in its rest, and can be ended again', async () => {
  const run = await openApp();
  run.press({button: 'start'});
  await go(30);
  const full = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('no room', 'QuotaExceededError');
  });
  await go(30);
  run.press({button: 'rest'});
  await end(run);
  expect(run.snapshot()).toMatchObject({mode: 'resting', stoped: false, isStored: false});
  full.mockRestore();
  await end(run);
  expect(run.snapshot()?.isStored).toBe(true);
  // The 30 seconds run with a full disk count too. A failed write leaves `kept` as it was, so the
  // next piece holds the same news again.
  expect(await storedRuns()).toMatchObject({list: [{totalSecond: 60}], record: 'null', pieces: 0});
});

test('a run that was stored when the app was killed has one row after the restart', async () => {
  let run = await openApp();
  run.press({button: 'start'});
  await go(30);
  run.press({button: 'rest'});
  // Taken before the spy replaces it, or the call below would end in the spy again.
  const {put} = IDBObjectStore.prototype;
  const killed = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (
    this: IDBObjectStore,
    value,
    key,
  ) {
    // Only the write that clears the journal fails, so the run is in the list while its pieces and
    // the record still name it as in progress.
    if (key === 'STORAGE_KEY_PROCESS_1') throw new DOMException('killed', 'AbortError');
    return put.call(this, value, key);
  });
  await end(run);
  killed.mockRestore();
  run = await openApp(60);
  expect(run.snapshot()?.isStored).toBe(true);
  expect(await storedRuns()).toMatchObject({list: [{totalSecond: 30}], record: 'null', pieces: 0});
});

test('a run found after more than six hours ended when it was last heard of', async () => {
  const run = await openApp();
  run.press({button: 'start'});
  await go(60);
  await openApp(7 * 3600);
  const {list} = await storedRuns();
  expect(list).toHaveLength(1);
  // The run ends at the newest event in its last piece, which may lie a few seconds before the
  // kill.
  expect(list[0].totalSecond).toBeGreaterThan(55);
  expect(list[0].totalSecond).toBeLessThanOrEqual(60);
});

test.each([
  ['goes on', '继续跑步', {mode: 'running', isStored: false}],
  ['ended when it was last heard of', '在', {isStored: true, totalRunSecond: 60}],
])('a run found after an hour %s, as the runner says', async (_, pressed, expected) => {
  // An hour lies between the 10 minutes after which the app asks and the 6 hours after which it no
  // longer does.
  const before = await openApp();
  before.press({button: 'start'});
  await go(60);
  answer = pressed;
  const run = await openApp(3600);
  expect(run.snapshot()).toMatchObject(expected);
  expect((await storedRuns()).list).toHaveLength(expected.isStored ? 1 : 0);
  // What is over needs no position any more.
  expect(!!send).toBe(!expected.isStored);
});

test('a run that ended while the app was closed, and finds no room, can be ended again', async () => {
  const before = await openApp();
  before.press({button: 'start'});
  await go(60);
  const full = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('no room', 'QuotaExceededError');
  });
  const run = await openApp(7 * 3600);
  full.mockRestore();
  await go(1);
  expect(run.snapshot()).toMatchObject({mode: 'resting', stoped: false, isStored: false});
  // The clock of the run has the seven closed hours in it, yet what is stored at last ends with
  // the 60 seconds run.
  expect(run.snapshot()?.curSecond).toBeGreaterThan(7 * 3600);
  await end(run);
  expect((await storedRuns()).list).toMatchObject([{totalSecond: 60}]);
});

test('a refused location is asked for again at a touch, and found once it is allowed', async () => {
  const run = await openApp();
  const refuse = async () => {
    // Without this the wait for a new watch would be over at once, with the callback of the old
    // one.
    send = undefined;
    permission.state = 'denied';
    run.press({button: 'locate'});
    await until(() => run.snapshot()?.isLocationRefused);
  };
  await refuse();
  permission.state = 'granted';
  run.press({button: 'locate'});
  await until(() => send);
  expect(run.snapshot()?.isLocationRefused).toBe(false);
  await refuse();
  // By now the run listens for the change.
  await until(() => true);
  // This time nobody presses the button: the change event alone has to start the watch.
  permission.state = 'granted';
  permission.dispatchEvent(new Event('change'));
  await until(() => send);
  expect(run.snapshot()?.isLocationRefused).toBe(false);
});

test('who leaves the run before the answer about the location is located no more', async () => {
  const asked = vi.fn();
  Object.assign(navigator.geolocation, {getCurrentPosition: asked});
  permission.state = 'prompt';
  send = undefined;
  // `openApp` can't be used here, since it waits for a watch that must not come.
  vi.resetModules();
  const {timeRun} = await import('./timeRun');
  await timeRun.open({});
  await until(() => asked.mock.calls.length > 0);
  timeRun.close();
  permission.state = 'granted';
  permission.dispatchEvent(new Event('change'));
  // Something that must not happen can't be waited for, so a late watch gets 20 real milliseconds
  // to show up.
  await new Promise(resolve => setTimeout(resolve, 20));
  expect(send).toBeUndefined();
});

test('a clock that is set back stops neither the run nor its journal', async () => {
  let run = await openApp();
  run.press({button: 'start'});
  await go(30);
  vi.setSystemTime(Date.now() - 3_600_000);
  await go(30);
  run = await openApp(1);
  await go(30);
  run.press({button: 'rest'});
  await end(run);
  const [{totalSecond, totalDistance}] = (await storedRuns()).list;
  // 91 seconds pass for the runner: three times 30 and the one with the app closed. The 270 metres
  // give 0.3.
  expect(totalSecond).toBeGreaterThan(85);
  expect(totalDistance).toBe('0.3');
});

test('a run whose journal could not be read comes back after the next one', async () => {
  let run = await openApp();
  run.press({button: 'start'});
  await go(60);
  const {get} = IDBObjectStore.prototype;
  const broken = vi.spyOn(IDBObjectStore.prototype, 'get').mockImplementation(function (
    this: IDBObjectStore,
    key,
  ) {
    // The record of the run in progress stays readable, so the app knows of the run but can't read
    // any piece of it.
    if (String(key).startsWith('STORAGE_KEY_PROCESS_1_')) throw new DOMException('broken', 'UnknownError');
    return get.call(this, key);
  });
  run = await openApp(5);
  broken.mockRestore();
  for (const ended of [1, 2]) {
    // The first time round this is a new run. Clearing its journal finds the unread one and names
    // it in the record, so the second time the old run is back and already started.
    if (!run.snapshot()?.started) run.press({button: 'start'});
    await go(10);
    run.press({button: 'rest'});
    await end(run);
    expect((await storedRuns()).list).toHaveLength(ended);
    run = await openApp(5);
  }
  expect(await storedRuns()).toMatchObject({record: 'null', pieces: 0});
});

test.each([
  ['before its start', (run: Run) => run.close()],
  [
    'under way',
    async (run: Run) => {
      run.press({button: 'start'});
      await go(5);
      run.press({button: 'rest'});
      expect(told).toEqual([]);
      await end(run);
    },
  ],
])('what the runner left behind is told after the run: %s', async (_, finish) => {
  const run = await openApp();
  // Imported after `openApp`, so that it shares its state with the run that was just opened.
  const {tellAfterRun} = await import('@/shell/afterRun');
  // Messages of earlier tests are still in the list, which all tests share.
  told.length = 0;
  tellAfterRun('数据上传成功!');
  expect(told).toEqual([]);
  await finish(run);
  expect(told).toEqual(['数据上传成功!']);
});
