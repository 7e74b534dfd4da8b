/*
 * Checks what a touched plan leads to and how a workout is shortened to a few lines. `open` lays a
 * few fields over a default interval day and passes it to `openDay` with a fixed today, so that
 * the results don't depend on the clock. Saved workouts go through `openWorkout`, and the
 * summaries are taken from the shared samples.
 */
import {expect, test} from 'vitest';
import type {PlanDay, PlanItem} from '@/types/plan';
import {openDay, openWorkout} from './openPlan';
import {SAMPLES} from './samples';
import {summaryOf} from './workoutSummary';

/**
 * Twice 400 m is 800 m, so `openDay` sees a workout to open rather than a day that is still to be
 * planned.
 */
const rows: PlanItem[] = [{count: '2', distance: 400, pace: '5k'}];
/**
 * A made-up group name shows that `colorNameE` comes from this callback.
 */
const groupOf = (mode?: string) => `${mode} group`;
const open = (day: Partial<PlanDay>) =>
  openDay(
    {day: '2024-05-10', kind: '间歇跑', point: true, kbn: 'ziz', name: '计划', ...day},
    {today: '2024-05-10', groupOf},
  );

// The expected objects are partial: fields that they don't name aren't compared. A row of distance
// 0 sums to 0 metres, so such a day is treated like a free one, and in the past it opens nothing.
test.each<[string, Partial<PlanDay>, object | undefined]>([
  [
    'a workout',
    {paceMode: 'MARATHON', plan: rows},
    {
      open: {
        name: 'ZizSpeedRun_EditPlan',
        params: {
          index: -1,
          paceMode: 'MARATHON',
          colorNameE: 'MARATHON group',
          planDesc: '计划',
          planDay: '2024-05-10',
          planKind: '间歇跑',
        },
      },
    },
  ],
  [
    'one copied from the colour groups',
    {plan: {paceMode: 'ZIZ', planList: rows}},
    {open: {params: {paceMode: 'ZIZ', planList: rows}}},
  ],
  ['explicit paces', {kbn: 'free', plan: rows}, {open: {name: 'Interval_Edit'}}],
  [
    'a free day of today',
    {kbn: 'none', kind: '躺平日', memo: '没有计划\r\n自己躺平'},
    {open: {name: 'RunCourse', params: {planDesc: '', planDay: '2024-05-10', planKind: '躺平日'}}},
  ],
  ['a free day of the past', {kbn: 'none', day: '2024-05-09'}, undefined],
  ['rest of the past', {plan: [{distance: 0, rest: 60}], day: '2024-05-09'}, undefined],
  ['strength', {kind: '力量', memo: '核心'}, {say: '\r\n请打开微信NTC小程序\n做《核心训练》\n'}],
  [
    'strength that says so',
    {kind: '力量', memo: '核心练习'},
    {say: '\r\n请打开微信NTC小程序\n做《核心练习》\n'},
  ],
  ['a route', {kbn: 'track', trackKey: '7'}, {route: {trackKey: '7'}}],
  ['a race', {kbn: 'race', raceDistance: 21097}, {open: {name: 'RaceAdd', params: {raceDistance: 21097}}}],
])('a day opens: %s', (_, day, expected) => {
  const step = open(day);
  // `toMatchObject` needs an object, so the days that lead nowhere are checked apart.
  if (expected) expect(step).toMatchObject(expected);
  else expect(step).toBeUndefined();
});

test('a day opens under the whole name that its runner gave it, and under the beginning of a long note', () => {
  const text = '一二三四五六七八九十'.repeat(3);
  // The text has 30 characters. As a name it is kept whole; as a memo it is cut to 20.
  const titles = [{name: text}, {memo: text}].map(day => open({plan: rows, ...day}));
  expect(titles).toMatchObject([
    {open: {params: {planDesc: text}}},
    {open: {params: {planDesc: text.slice(0, 20)}}},
  ]);
});

test.each([
  ['法特莱克\n6*(2k@半马+\n400@恢复)', '放松跑'],
  ['4k,3k,2k,1k\n渐进配速', '节奏跑'],
  ['20*400@5k', ''],
])('the title "%s" tells the kind of day', (name, planKind) => {
  // A saved workout passes no `planKind`, so the kind has to come from its title, and stays empty
  // if the title tells none.
  const target = openWorkout({key: '3', kbn: 'ziz', name, plan: rows}, 3, groupOf);
  expect(target.params).toMatchObject({index: 3, planKind});
});

test('a workout in short: blocks, times, paces a little faster, and nine lines at most', () => {
  const summary = (name: string) =>
    summaryOf(SAMPLES.find(sample => sample.name.startsWith(name))!).map(({what, pace}) => `${what}|${pace}`);
  expect(summary('5*(1200')).toEqual(['┏ 重复5次 ┓|', ' 1*1200|10k', ' 1*400|5k', '┗━━━━┛|']);
  expect(summary('20分钟')).toEqual([' 1*20:00|半马', ' 6*400|10k']);
  expect(summary('1600,')[1]).toBe(' 1*1200|10k -5s');
  // Twelve rows become nine lines and a tenth that stands for the rest.
  const long = summaryOf({plan: Array.from({length: 12}, () => rows[0])});
  expect([long.length, long[9].what]).toEqual([10, ' ...']);
});
