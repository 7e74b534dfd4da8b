import {describe, expect, test} from 'vitest';
import {installedConfig} from '@/shell/presets/settings';
import {chooseFirstTab, completeSettings, hasOldPlans} from './completeSettings';

const installed = installedConfig(false, 390);
const complete = (changes: object, isIOS = false) =>
  completeSettings({...installed, ...changes}, isIOS, installed);

describe('settings', () => {
  test.each([
    ['a first start keeps what was installed', {}, {gpsMaxSpeed: 30, heartRate_speak: true, countDown: 3}],
    [
      'what an older version lacked is filled in',
      {gpsMaxSpeed: undefined, countDown: null},
      {gpsMaxSpeed: 25, countDown: 3},
    ],
    ['0 and false are choices', {gpsMaxSpeed: 0, autoLap: false}, {gpsMaxSpeed: 0, autoLap: false}],
    ['an empty text outside the defaults stays', {daysMatter: ''}, {daysMatter: ''}],
    [
      'some have no choice',
      {waitingGPS: true, showRealtimePace: false, heartRate_source: 'HEALTH'},
      {waitingGPS: false, showRealtimePace: true, heartRate_source: 'BLE'},
    ],
    ['the backup identity starts as the own one', {deviceId_init: 'a1'}, {deviceId_upload: 'a1'}],
    [
      'three cells become four',
      {LoopRuningData: undefined, LoopRuningData_MID: 2, LoopRuningData_LEFT: 0, LoopRuningData_RIGHT: 5},
      {LoopRuningData: {MID: 2, LEFT: 0, CENTER: 5, RIGHT: 7}},
    ],
    [
      'the four cells win',
      {LoopRuningData: {MID: 1, LEFT: 1, CENTER: 1, RIGHT: 1}, LoopRuningData_MID: 0},
      {LoopRuningData: {MID: 1, LEFT: 1, CENTER: 1, RIGHT: 1}},
    ],
    ['zones that are missing come back', {zone: undefined}, {zone: installed.zone}],
    ['every version ends as the current one', {versionNo: 5.8}, {versionNo: 6.08}],
  ])('%s', (_, stored, expected) => expect(complete(stored)).toMatchObject(expected));

  const {zone, warnHR, myPaceData, paceDataMarathon} = installed;
  test.each<[string, object, object]>([
    ['a text or a number', {zone: 'x', warnHR: 5}, {zone, warnHR}],
    ['rows that are none', {zone: [null], paceDataMarathon: [7]}, {zone, paceDataMarathon}],
    ['half a record', {warnHR: {}, myPaceData: {name: '我'}}, {warnHR, myPaceData}],
    ['nothing', {nickName: null, speak: null, zone: null}, {nickName: '', speak: true, zone}],
    ['a list', {iUnique: [], nickName: {}, speakRate: 'fast'}, {iUnique: 0, nickName: '', speakRate: 0.525}],
  ])('%s in the wrong place gives way to what was installed', (_, stored, expected) => {
    expect(complete(stored)).toMatchObject(expected);
    expect(complete({...stored, heartRate_running: null})).toMatchObject(expected);
  });

  test('numbers may be texts, and fields of rows may be missing', () => {
    const stored = {
      countDown: '5',
      lapDistance: '400',
      maxHR: 185,
      daysMatter: 2,
      isAdmin: 1,
      zone: zone.map(({memo: _, ...row}) => ({...row, to_bpm: null})),
    };
    expect(complete(stored)).toMatchObject(stored);
  });

  test('iPhones have defaults of their own', () => {
    const bare = {isRDP: undefined, AUTO_PAUSE_MS: undefined, heartRate_source: 'HEALTH'};
    expect(complete(bare, true)).toMatchObject({
      isRDP: true,
      AUTO_PAUSE_MS: 1000,
      heartRate_source: 'HEALTH',
    });
    expect(complete(bare)).toMatchObject({isRDP: false, AUTO_PAUSE_MS: 10_000});
  });

  test('versions below 5.88 get the shorter list of marathon groups and lose their own pace', () => {
    const own = {setMyPace: true, interpolation: 'linear', upgrade_2020_07: true, isLastRoundTime2Dis: true};
    const old = complete({...own, versionNo: 5.87});
    expect(old.paceDataMarathon.map(group => group.name.trim()).join()).toBe(
      ',245,300,315,330,345,400,415,430,500',
    );
    expect(old).toMatchObject({setMyPace: false, interpolation: 'catmullRom'});
    expect(old).not.toHaveProperty('upgrade_2020_07');
    expect(old).not.toHaveProperty('isLastRoundTime2Dis');
    for (const versionNo of [5.88, undefined]) {
      expect(complete({...own, versionNo})).toMatchObject({setMyPace: true, interpolation: 'linear'});
    }
  });

  test('settings from before heart rates get the zones of the runner', () => {
    const before = {heartRate_running: undefined, heartRate_result: false, zone: undefined};
    const config = complete({...before, maxHR: '180', restHR: '60'});
    expect(config).toMatchObject({heartRate_running: false, heartRate_result: true});
    expect(config.zone.map(zone => zone.to_bpm)).toEqual(['180', '174', '166', '161', '149']);
    expect(complete(before).zone).toEqual(installed.zone);
  });
});

test.each([
  [6.05, false],
  [6.06, true],
  [6.08, false],
  [undefined, false],
])('plans of version %s are old: %s', (versionNo, old) => {
  expect(hasOldPlans({...installed, versionNo})).toBe(old);
});

test.each([
  ['time', 3, '数据'],
  ['zizSpeed', '', '数据'],
  ['trackRace', '', '工具'],
  ['null', 0, '工具'],
  ['null', '', '跑步'],
  ['null', null, '跑步'],
] as const)('with the run "%s" and countdown day "%s" the app opens %s', (running, day, tab) => {
  expect(chooseFirstTab(running, day)).toBe(tab);
});
