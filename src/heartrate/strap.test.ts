/*
 * Runs `StrapKeeper` against a Bluetooth made of plain variables and fake timers. The mocked
 * platform module puts the listener of a link into `links`, and the helpers call it to send
 * readings or to end the link, while `tellState` switches Bluetooth itself. What the keeper shows,
 * speaks and reads lands in `told`, `said` and `readings`. A test has to call `start` first, since
 * that also sets the `stop` that runs afterwards.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import type {BluetoothState, LinkListener, Search} from '@/platform/strap';
import {GlobalState} from '@/shell/GlobalState';
import {StrapKeeper} from './strap';

/** What the test's Bluetooth does: which straps are near, and what hangs on it. */
const near = new Set<string>();
const links = new Map<string, LinkListener>();
const told: string[] = [];
const said: string[] = [];
let search: Search | undefined;
let tellState: (state: BluetoothState) => void;

// Vitest hoists `vi.mock` above the imports, so these factories may use the variables above only
// inside functions that run later.
vi.mock('@/platform/message', () => ({showMessage: (text: string) => told.push(text.trim())}));
vi.mock('@/shell/speech', () => ({speak: (text: string) => said.push(text)}));
vi.mock('@/platform/strap', () => ({
  needsTap: false,
  isKnown: () => true,
  watchBluetooth: (tell: typeof tellState) => {
    tellState = tell;
    return () => {};
  },
  searchStraps: (started: Search) => {
    search = started;
    return () => {
      search = undefined;
    };
  },
  linkStrap: (id: string, listener: LinkListener) => {
    links.set(id, listener);
    // `near` is asked when the 500 ms are over, not when the link begins; an absent strap stays
    // silent until the keeper's own 15 s run out.
    const linking = setTimeout(() => near.has(id) && listener.onLinked(), 500);
    return () => {
      clearTimeout(linking);
      if (links.get(id) === listener) links.delete(id);
    };
  },
}));

let readings: (number | null)[] = [];
let keeper: StrapKeeper;
let stop: () => void;

const beat = (id: string, ...bytes: number[]) => links.get(id)?.onMeasurement(Uint8Array.from(bytes));
const lose = (id: string) => {
  const listener = links.get(id);
  links.delete(id);
  near.delete(id);
  listener?.onEnd('');
};

beforeEach(() => {
  vi.useFakeTimers();
  GlobalState.bleDeviceList = [
    {id: 'A', name: 'belt'},
    {id: 'B', name: 'watch'},
  ];
  for (const list of [near, links]) list.clear();
  for (const list of [told, said]) list.length = 0;
  readings = [];
  keeper = new StrapKeeper(
    bpm => readings.push(bpm),
    () => {},
  );
});
afterEach(() => {
  stop();
  vi.useRealTimers();
});

async function start(...straps: string[]) {
  for (const id of straps) near.add(id);
  stop = keeper.start();
  // Lets pending promises settle before Bluetooth is reported.
  await vi.advanceTimersByTimeAsync(0);
  tellState('on');
}

test('the first remembered strap is absent: the second delivers within 20 s', async () => {
  await start('B');
  // Strap A uses up its 15 s, then B links 500 ms into its own turn: about 15.5 s, within the 16.
  await vi.advanceTimersByTimeAsync(16_000);
  beat('B', 0, 150);
  expect(keeper.snapshot()).toMatchObject({status: 'monitoring', connectId: 'B'});
  expect(readings.at(-1)).toBe(150);
});

test('a lost strap is missed aloud once, tried before the others, and comes back by itself', async () => {
  await start('B');
  await vi.advanceTimersByTimeAsync(16_000);
  // Flag 1 announces a rate of two bytes, the low one first: 0x2c + 1 * 256 = 300.
  beat('B', 1, 0x2c, 1);
  expect(readings.at(-1)).toBe(300);
  lose('B');
  expect(readings.at(-1)).toBeNull();
  await vi.advanceTimersByTimeAsync(1);
  expect(keeper.snapshot().connectId).toBe('B');
  await vi.advanceTimersByTimeAsync(60_000);
  near.add('B');
  // A and B take turns of 15 s, so B's next turn begins within about 30 s and links 500 ms later.
  await vi.advanceTimersByTimeAsync(31_000);
  expect(keeper.snapshot()).toMatchObject({status: 'connected', connectId: 'B'});
  expect(said).toEqual(['蓝牙已断开']);
});

test('a strap that the runner lets go stays off until it is chosen again', async () => {
  GlobalState.bleDeviceList = [{id: 'A', name: 'belt'}];
  await start('A');
  await vi.advanceTimersByTimeAsync(600);
  beat('A', 0, 120);
  keeper.choose({id: 'A', name: 'belt'});
  // The try after the 2 s pause finds no strap, as A is in `leftOff`, and sets no further timer.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(links.size).toBe(0);
  expect(said).toEqual([]);
  keeper.choose({id: 'A', name: 'belt'});
  await vi.advanceTimersByTimeAsync(600);
  expect(keeper.snapshot()).toMatchObject({status: 'connected', connectId: 'A'});
});

test('a new strap is found, linked and remembered', async () => {
  GlobalState.bleDeviceList = [];
  await start('N');
  keeper.search();
  search?.onFound({id: 'N', name: 'new'});
  expect(keeper.snapshot()).toMatchObject({status: 'scaning', deviceList: [{id: 'N'}]});
  await vi.advanceTimersByTimeAsync(2000);
  expect(keeper.snapshot().status).toBe('');
  keeper.choose({id: 'N', name: 'new'});
  // Under fake timers `vi.waitFor` moves the clock between its checks, which lets the 500 ms link
  // happen.
  await vi.waitFor(() => expect(GlobalState.bleDeviceList).toEqual([{id: 'N', name: 'new'}]), 4000);
});

test('without Bluetooth it is said once why, and tried again when it is there', async () => {
  await start('A');
  tellState('off');
  tellState('on');
  tellState('off');
  expect(told).toEqual(['请打开手机蓝牙，以连接蓝牙心率带']);
  expect(links.size).toBe(0);
  tellState('on');
  await vi.advanceTimersByTimeAsync(600);
  expect(keeper.snapshot().status).toBe('connected');
});
