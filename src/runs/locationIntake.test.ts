/*
 * Feeds made-up positions and errors to an intake and checks which become fixes and when trouble
 * is reported. No clock runs: the arrival times are plain numbers given by each test, so limits
 * can be hit to the millisecond. Calls within a test share one intake and depend on their order.
 */
import {expect, test} from 'vitest';
import {installedConfig} from '@/shell/presets/settings';
import {newIntake, takeError, takePosition, troubleToTell} from './locationIntake';

const config = installedConfig(false, 390);
const position = {latitude: 48, longitude: 16, altitude: 123.4567, accuracy: 4, speed: 3, time: 1000};

test.each([
  ['passes a good one', {}, {}, true],
  ['of unknown speed', {speed: null}, {}, true],
  ['drops one that is too fast', {speed: 30}, {}, false],
  ['unless nobody minds', {speed: 30}, {checkGpsMaxSpeed: false}, true],
  ['drops a place that is none', {latitude: 91}, {}, false],
])('%s', (_, change, settings, passes) => {
  const taken = takePosition(newIntake(config), {...position, ...change}, 1000, {...config, ...settings});
  expect(!!taken).toBe(passes);
});

test('the first fixes can be waited for, and fixes can be asked for less often', () => {
  const patient = {...config, waitingGPS: true, locationInterval: 3000};
  const intake = newIntake(patient);
  // The intake starts with a last time of 0, so seconds 0 to 2 are too near it anyway; after that
  // a gap of 2500 ms is enough.
  const passed = Array.from({length: 12}, (_, second) => second).filter(second =>
    takePosition(intake, {...position, time: second * 1000}, second * 1000, patient),
  );
  expect(passed).toEqual([3, 6, 9]);
});

test('what enters is in the stored coordinates, with short elevations', () => {
  const inChina = {...position, latitude: 39.9, longitude: 116.4};
  const {fix} = takePosition(newIntake(config), inChina, 0, config) ?? {};
  // The elevation is cut, not rounded, which would give 123.46.
  expect(fix?.ele).toBe(123.45);
  expect(fix?.latitude).toBeCloseTo(39.9014, 3);
  expect(fix?.longitude).toBeCloseTo(116.4062, 3);
});

test('tells late fixes by their delay, though the clocks differ', () => {
  const intake = newIntake(config);
  const clockError = 7000;
  const madeAt = (time: number, at: number) =>
    takePosition(intake, {...position, time: time + clockError}, at, config)?.madeAt;
  expect(madeAt(1000, 1200)).toBe(1200);
  // The first fix set the delay to 1200 - 8000 = -6800. This one may raise it by 10 only, so 9000
  // - 6790 gives 2210, within the tolerance of 50.
  expect(madeAt(2000, 9000)).toBeCloseTo(2200, -2);
  expect(madeAt(9000, 9100)).toBeCloseTo(9100, -2);
});

test('a lost signal is told once, also when nobody speaks of it, and the next loss again', () => {
  const intake = newIntake(config);
  const tellAt = (second: number, isRunning = true) => !!troubleToTell(intake, second * 1000, isRunning);
  takePosition(intake, position, 1000, config);
  // The fix came at second 1, so 60 seconds of silence are full at 61.
  expect([tellAt(60), tellAt(61), tellAt(62)]).toEqual([false, true, false]);
  takePosition(intake, {...position, time: 90_000}, 90_000, config);
  takeError(intake, 'no signal', 95_000);
  // The new fix allowed telling again, and the error at 95 counts after ten seconds.
  expect([tellAt(104), tellAt(105), tellAt(160)]).toEqual([false, true, false]);
});

test('who starts after a long rest has lost the signal only when no fix follows', () => {
  const intake = newIntake(config);
  const tellAt = (second: number, isRunning = true) => !!troubleToTell(intake, second * 1000, isRunning);
  takePosition(intake, position, 1000, config);
  // The call at 90 notes the rest, from which ten seconds must pass although the silence is long
  // enough.
  expect([tellAt(90, false), tellAt(91), tellAt(99), tellAt(100)]).toEqual([false, false, false, true]);
});

test('a failing service is worth one message, after ten seconds without a good fix', () => {
  const intake = newIntake(config);
  takeError(intake, 'no signal', 0);
  takePosition(intake, position, 5000, config);
  takeError(intake, 'no signal', 6000);
  // A repeated error doesn't restart the wait: it still counts from 6000, as the fix at 5000 ended
  // the first trouble.
  takeError(intake, 'no signal', 12_000);
  expect(troubleToTell(intake, 15_999, false)).toBeNull();
  expect(troubleToTell(intake, 16_000, false)).toContain('no signal');
  expect(troubleToTell(intake, 60_000, false)).toBeNull();
});
