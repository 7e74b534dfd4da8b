/*
 * Checks which sections and how many rows the various screens get from `sectionsFor`. The result
 * is squeezed into one line of short titles and counts, so adding or removing a row means changing
 * the numbers here.
 */
import {expect, test} from 'vitest';
import {NO_SECTIONS} from '@/shell/settingSections';
import {sectionsFor, type Wanted} from '.';

const app = {isAdmin: false, isIOS: false};
/** The sections in short, each with the number of its rows. */
const shown = (wanted: Wanted, of = app) =>
  sectionsFor(wanted, of)
    .map(({title, rows}) => `${title.split('-').at(-1)?.trim()} ${rows.length}`)
    .join();

/**
 * `NO_SECTIONS` comes first to switch off what `USUAL` would otherwise show; the spread after it
 * turns single sections back on.
 */
const inRun = {...NO_SECTIONS, runSwitch: true};
const plan = {...inRun, planRunSwitch: true};

// The first case leaves out `NO_SECTIONS` and so covers the defaults, with the statistics added.
test.each<[string, Wanted, string]>([
  [
    'the list of pages',
    {resultStatisticsSwitch: true},
    '地图・GPS・提醒 5,编辑训练计划 3,全体 5,有配速计划 7,无配速计划 8,压缩 3,显示 7,分段统计 6,统计 6,其他 3',
  ],
  [
    'an editor',
    {...plan, gpsSwitdh: true, editSwitch: true},
    '地图・GPS・提醒 5,编辑训练计划 4,全体 5,有配速计划 7,压缩 3',
  ],
  ['the details of a run', {...NO_SECTIONS, resultSwitch: true}, '压缩 3,显示 7,分段统计 6'],
  ['a workout by GPS', {...plan, planRun_gpsMode: true}, '全体 5,有配速计划 6,压缩 3'],
  ['a workout on a track', {...plan, planRun_gpsMode: false}, '全体 5,有配速计划 4,压缩 3'],
  [
    'a treadmill',
    {...plan, planRun_gpsMode: false, planRun_treadMillMode: true},
    '全体 5,有配速计划 7,压缩 3',
  ],
  ['a free run', {...inRun, noPlanRunSwitch: true}, '全体 5,无配速计划 8,压缩 3'],
  ['a race', {...inRun, marathonRaceSwitch: true}, '全体 3'],
  ['a race on a track', {...inRun, trackRaceSwitch: true}, '全体 0,压缩 3'],
])('%s shows the settings that matter there', (_, wanted, expected) => expect(shown(wanted)).toBe(expected));

// The GPS section has 5 rows for others, 6 for an administrator.
test('administrators tune the smoother', () => {
  expect(shown({}, {...app, isAdmin: true})).toMatch('提醒 6');
});
