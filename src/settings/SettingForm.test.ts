/*
 * Checks the settings form from loading to leaving, with the message module replaced by a mock.
 * Each test begins with installed settings that are also stored, and with an empty list, heard.
 * The host and the listeners of three events write into that one list, so it shows who was told
 * and in which order. After a form has left, the tests look at config in memory, at the stored
 * JSON or at heard.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import * as kv from '@/platform/kv';
import {showMessage} from '@/platform/message';
import {listen} from '@/shell/events';
import {GlobalState} from '@/shell/GlobalState';
import {GetConfigJson} from '@/shell/LocalStore';
import {installedConfig} from '@/shell/presets/settings';
import {changeSettings, replaceSettings, saveSettings} from '@/shell/settings';
import type {Config} from '@/types/config';
import type {Field} from './kit/controls';
import {SettingForm} from './SettingForm';
import {sectionsFor} from './sections';

vi.mock('../platform/message', () => ({showMessage: vi.fn()}));

/**
 * Taken once for all tests, which works because settings are changed in place and the object stays
 * the same.
 */
const {config} = GlobalState;
/** What others heard, in its order; the host with the values of that moment. */
let heard: unknown[];
/**
 * Without stopping them, listeners of earlier tests would write into heard again.
 */
let stopListening: (() => void)[];

beforeEach(async () => {
  replaceSettings(installedConfig(false, 390));
  // Stored as well, since a form that loads prefers stored values to those in memory.
  await saveSettings();
  heard = [];
  stopListening = (['REFRESH_RUN_RESULT_LIST', 'REFRESH_CHART', 'REFRESH_INFO_LIST'] as const).map(event =>
    listen(event, reason => heard.push(reason)),
  );
  vi.mocked(showMessage).mockClear();
});
afterEach(() => {
  for (const stop of stopListening) stop();
});

const newForm = () =>
  new SettingForm({callbackOnSetting: () => heard.push('host'), goTo: screen => heard.push(screen)});

/**
 * Waits for the values, because change does nothing before they are there.
 */
async function open() {
  const form = newForm();
  await form.reloadConfig();
  return form;
}

test('by whichever way a form closes, it saves once: all values, then the events, then the host', async () => {
  const form = await open();
  form.change({heartRate_result: false, calendar_week: false, firstDayOfWeek: 7, countDown: '5'});
  expect(config.countDown).toBe(3);
  // Listens after the one from beforeEach, so '5' follows its entry and shows that values are in
  // place before events are raised.
  const seen = listen('REFRESH_RUN_RESULT_LIST', () => heard.push(config.countDown));
  form.goSetMetronome();
  // The form has already left, so this and the second leave do nothing: '5' stays, and 'host' is
  // heard once.
  form.change({countDown: '10'});
  form.leave();
  seen();
  expect(heard).toEqual(['set heartRate_result', '5', 'set calendar', 'host', 'SetMetronome']);
  expect(await GetConfigJson()).toMatchObject({countDown: '5', firstDayOfWeek: 7});
});

test('what another tab changes while a form is open stays, unless the form changes it, too', async () => {
  const form = await open();
  form.change({countDown: '10'});
  // Saving lays the form's changes over the current values: '10' wins over 5, while speak stays
  // false.
  changeSettings({speak: false, countDown: 5});
  form.leave();
  expect(await GetConfigJson()).toMatchObject({speak: false, countDown: '10'});
});

test('a form that is still loading saves nothing, and one that cannot load shows what is in memory', async () => {
  // In memory only, so a load that went on after leaving would take it back.
  changeSettings({speakRate: 0.6});
  const early = newForm();
  const loading = early.reloadConfig();
  early.leave();
  await loading;
  expect([config.speakRate, heard]).toEqual([0.6, []]);

  // A failed read counts as nothing stored, and the form fills itself from memory.
  const read = vi.spyOn(kv, 'get').mockRejectedValue(new Error('busy'));
  const form = await open();
  read.mockRestore();
  expect(form.snapshot()?.speakRate).toBe(0.6);
  form.leave();
  expect((await GetConfigJson()).speakRate).toBe(0.6);
});

test('loading takes back what was never stored, but no counter, and fills what is missing', async () => {
  const held: Config = config;
  // An unknown choice and a missing value, both of which are replaced when the form saves.
  await saveSettings({iUnique: 4, interpolation: 'steps' as 'linear', autoStop_PLAN: undefined});
  changeSettings({heartRate_running: true, iUnique: 5});
  const form = await open();
  expect(held).toMatchObject({heartRate_running: false, iUnique: 5});
  form.leave();
  expect(held).toMatchObject({autoStop_PLAN: false, gpsMaxSpeed: 30, interpolation: 'catmullRom'});
  expect(heard).toEqual(['set interpolation', 'host']);
});

test("the defaults leave alone what is the runner's own, and tell only whom it concerns", async () => {
  await saveSettings({countDown: 10, firstDayOfWeek: 7, maxHR: '201', isRDP: true, metronomeMax: 200});
  const form = await open();
  form.change({clearClipboard: false});
  form.defaultConfig();
  // heartRate_result is on and raises nothing; a week beginning on 7 instead of 1 is enough for
  // the charts.
  expect(heard).toEqual(['set heartRate_result_calendar']);
  expect(form.snapshot()).toMatchObject({countDown: 10, clearClipboard: false, firstDayOfWeek: 1});
  form.leave();
  expect(config).toMatchObject({
    countDown: 10,
    maxHR: '201',
    metronomeMax: 180,
    isRDP: false,
    AUTO_PAUSE_MS: 10_000,
    checkGpsMaxSpeed: true,
    showRealtimePace: true,
    autoStop_PLAN: true,
  });
  // The button has already saved the defaults, so leaving tells the host alone.
  expect(heard.slice(1)).toEqual(['host']);
});

/**
 * A line mixes plain text with other pieces; only those of kind 'field' can be typed into.
 */
const fields = sectionsFor({}, {isAdmin: true, isIOS: false})
  .flatMap(({rows}) => rows.flatMap(({line}) => line))
  .filter((piece): piece is Field => typeof piece === 'object' && piece.kind === 'field');

// A refused text leaves the old value and shows a message: 4 keeps 10. An empty distance isn't
// refused but gives 400.
test.each<[name: string, typed: string, key: keyof Config, expected: unknown, message?: string]>([
  ['配速差', '12', 'farlet_slow_seccond', '12'],
  ['配速差', '4', 'farlet_slow_seccond', 10, '请输入5以上的数字'],
  ['配速差', '', 'farlet_slow_seccond', 10, '请输入5以上的数字'],
  ['矫正分段距离', '1230', 'handLapCorrectDis', 1230],
  ['矫正分段距离', '', 'handLapCorrectDis', 400],
  ['GPS精度阈值', '2.5', 'RDP_EPSLION', '2.5'],
  ['GPS精度阈值', '-2', 'RDP_EPSLION', ''],
])(
  '%s: "%s" counts when the form closes in the middle of typing',
  async (name, typed, key, expected, message) => {
    const form = await open();
    // The text only waits here; leave takes it before saving.
    form.type(fields.find(field => field.name === name) as Field, typed);
    form.leave();
    expect(config[key]).toBe(expected);
    expect(vi.mocked(showMessage).mock.calls).toEqual(message ? [[message]] : []);
  },
);
