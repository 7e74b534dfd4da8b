/*
 * Checks the lap table through getLapTable, from stored laps to finished texts. Small builders
 * make the laps, toTable adds a run whose totals match them unless a test overrides these, and
 * between reduces the rows to short strings for those that aren't laps. The cases cover subtotals,
 * marathon marks, plan marks, single cells and totals.
 */
import {expect, test} from 'vitest';
import {withPlannedDistances} from '@/records/laps/plannedDistances';
import type {HeartRateStats} from '@/types/heartRate';
import type {Lap} from '@/types/run';
import {getLapTable, type LapTableInput, type TableRow, type TableRun, type TableView} from './index';

const settings = {
  heartRate_result: true,
  cadence_result: true,
  result_group: true,
  result_rest: true,
  result_half: true,
  result_full: true,
};
const free = (realDistanceGPS: number, realRunSecond: number, realRestSecond = 0): Lap => ({
  realDistanceGPS,
  realRunSecond,
  realRestSecond,
});
/**
 * The list holds the same object again and again, which works as long as nothing changes a lap.
 */
const laps = (count: number, lap: Lap) => Array.from({length: count}, () => lap);
const heart = (total: number, count: number, min: number, max: number): HeartRateStats => ({
  total,
  count,
  min,
  max,
});

/** The whole run as stored, unless told otherwise. */
const toTable = (
  kind: LapTableInput['kind'],
  list: Lap[],
  {run = {}, view, ...others}: {run?: TableRun; view?: TableView; settings?: LapTableInput['settings']} = {},
) => {
  const sum = (of: (lap: Lap) => number | undefined) =>
    list.reduce((total, lap) => total + (of(lap) ?? 0), 0);
  // The given run is spread over the sums, so a test can set a total that differs from its laps,
  // or even set it to undefined. Settings passed in replace the default ones as a whole.
  return getLapTable({
    kind,
    laps: list,
    run: {
      gpsMode: true,
      ver: 4,
      totalDistance: sum(lap => lap.realDistanceGPS ?? lap.realDistance),
      totalSecond: sum(lap => lap.realRunSecond),
      ...run,
    },
    settings,
    view,
    ...others,
  });
};

/** The rows that are no laps, each with the lap before it. */
const between = (rows: TableRow[]) =>
  rows.flatMap((row, place) => {
    if (row.kind === 'lap') return [];
    // The nearest lap above the row; its number counts from 1, and 0 would mean that no lap stands
    // before it.
    const lap = rows.slice(0, place).findLast(before => before.kind === 'lap');
    const texts = row.kind === 'line' ? [] : [row.distance, row.pace, row.time, row.note].filter(Boolean);
    return [[lap?.kind === 'lap' ? lap.index + 1 : 0, row.kind, ...texts].join(' ')];
  });

test('old runs hold their figures as texts', () => {
  // Parsed from JSON because the Lap type wouldn't let these texts through.
  const old = JSON.parse('{"realDistanceGPS":"1000","realRunSecond":"300","realRestSecond":"60"}');
  expect(toTable('free', [old]).rows[0]).toMatchObject({pace: '5:00', time: '5:00', rest: '1:00'});
});

test('subtotals by 5 km tell the time and the pace so far', () => {
  // The first block takes 5 * 270 = 1350 s, or 22:30, the second 1360 s, or 22:40. Together they
  // are 2710 s, hence 45:10 and 4:31 in the second note.
  const run = [...laps(5, free(1000, 270)), ...laps(5, free(1000, 272))];
  const {rows, fiveK} = toTable('free', run, {run: {totalDistance: 10000}, view: {canFiveK: true}});
  expect(between(rows)).toEqual([
    '5 fiveK 5000 4:30 22:30 计5k 22:30@4:30',
    '10 fiveK 5000 4:32 22:40 计10k 45:10@4:31',
  ]);
  expect(fiveK.map(({no, distance, realPace}) => [no, distance, realPace])).toEqual([
    [1, 5000, '4:30'],
    [2, 5000, '4:32'],
  ]);
});

// Both runs have rests and the setting for rest rows is on, yet none appear: canFiveK settles the
// sort before the total is looked at.
test.each([
  ['right after the run, when nothing is known of the whole', {totalDistance: undefined}, []],
  ['5 km or less has neither 5 km nor rest rows', {totalDistance: 4800}, []],
])('%s', (_, run, expected) => {
  const list = laps(4, free(1200, 300, 60));
  expect(between(toTable('free', list, {run, view: {canFiveK: true}}).rows)).toEqual(expected);
});

// The numbers are the rests behind four laps of 1000 m. In the second case laps 3 and 4 each
// follow a rest and so stand alone; lap 3 gets a line, and lap 4 nothing because it is the last.
test.each([
  [
    'a rest closes a group of several laps',
    [0, 60, 0, 0],
    ['2 rest 2000 5:00 10:00', '4 rest 2000 5:00 10:00'],
  ],
  [
    'a lap between two rests gets a line, the last one nothing',
    [0, 60, 60, 0],
    ['2 rest 2000 5:00 10:00', '3 line'],
  ],
])('%s', (_, rests, expected) => {
  const list = rests.map(rest => free(1000, 300, rest));
  expect(between(toTable('free', list).rows)).toEqual(expected);
});

test('the group view numbers the groups and shows their rests', () => {
  // Laps 1 and 2 form the first block, as no rest parts them; laps 3 and 4 are blocks of their own
  // and get full rows, not lines, in this view.
  const list = [free(1000, 300), free(1000, 300, 60), free(1000, 300, 90), free(1000, 300)];
  const {rows} = toTable('free', list, {view: {isOnlyShowGroup: true}});
  expect(rows.map(row => row.kind === 'rest' && [row.label, row.distance, row.rest])).toEqual([
    ['1', '2000', '1:00'],
    ['2', '1000', '1:30'],
    ['3', '1000', ''],
  ]);
});

test('where there are no subtotals, the laps stay', () => {
  const list = [free(1000, 300), free(1000, 300)];
  // 2000 m are too few for 5 km subtotals, so the group view would be empty and the table is built
  // again with its laps.
  const view = {isOnlyShowGroup: true, canFiveK: true};
  expect(toTable('free', list, {view})).toMatchObject({
    isOnlyShowGroup: false,
    rows: [{kind: 'lap'}, {kind: 'lap'}],
  });
});

test('run seconds without metres end a stretch of a free run, but not of a workout', () => {
  // The third lap has 60 s but no metres. It splits the free run into 2000 m and 2000 m, while the
  // workout stays one stretch of 4000 m.
  const list = [free(1000, 300), free(1000, 300), free(0, 60), free(1000, 300), free(1000, 300)];
  expect(toTable('free', list).rests.map(rest => rest.distance)).toEqual([2000, 2000]);
  // The same laps as a workout stores them, with the metres in realDistance.
  const workout = list.map(({realDistanceGPS, ...lap}) => ({
    ...lap,
    group: 0,
    realDistance: realDistanceGPS,
  }));
  expect(toTable('workout', workout).rests.map(rest => rest.distance)).toEqual([4000]);
});

/**
 * Half of a marathon at 270 s per km: about 5696 s for each part.
 */
const HALVES = '前半程 1:34:56\n后半程 1:34:56';

// A mark inside a lap stands behind the lap before it, so the half in lap 22 is listed after lap
// 21. With 21500 m in the first lap, the time is reckoned back from its end at the second lap's
// pace: 6000 - 0.3 * 402 = 5879 s, or 1:37:59. If a rest follows, the first lap's own pace counts:
// 6450 * 21098 / 21500 = 6329 s, or 1:45:29.
test.each<[string, Lap[], TableRun, string[]]>([
  [
    'half and full marathon lie within their laps',
    laps(43, free(1000, 270)),
    {},
    ['21 half 21.0975 4:30 1:34:56', `42 full 42.195 4:30 3:09:53 ${HALVES}`],
  ],
  ['a total of 21.1 km is no half marathon', laps(22, free(1000, 270)), {totalDistance: 21100}, []],
  [
    'a mark at the end of a lap stands behind it',
    [...laps(21, free(1000, 270)), free(98, 26), free(500, 135)],
    {},
    ['22 half 21.0975 4:30 1:34:56'],
  ],
  [
    'a mark within the first lap goes by the pace of the second',
    [free(21500, 6000), free(1000, 300)],
    {},
    ['1 half 21.0975 4:39 1:37:59'],
  ],
  [
    'or by its own, with a rest behind it',
    [free(21500, 6450), free(0, 60), free(1000, 300)],
    {},
    ['1 half 21.0975 5:00 1:45:29'],
  ],
])('%s', (_, list, run, expected) => {
  // Rest rows are off so that only the marathon rows are left to compare.
  expect(between(toTable('free', list, {run, settings: {...settings, result_rest: false}}).rows)).toEqual(
    expected,
  );
});

test('what differs on purpose at the marathon marks of a workout', () => {
  // Starts with 100 s without metres and ends exactly on 42195 m.
  const list: Lap[] = [
    {realDistance: 0, realRunSecond: 100},
    ...laps(42, {realDistance: 1000, realRunSecond: 270}),
    {realDistance: 195, realRunSecond: 53},
  ];
  const rows = (totalDistance: number, run = list) =>
    between(
      toTable('workout', run, {run: {totalDistance}, settings: {...settings, result_rest: false}}).rows,
    );
  // The 100 s at the start count here: 100 + 21 * 270 + 26 = 5796 s, or 1:36:36. The empty lap
  // also shifts the row, so it stands behind lap 22.
  expect(rows(21098)).toEqual(['22 half 21.0975 4:35 1:36:36']);
  // Only the half: a workout that ends right on the full distance gets no row for it.
  expect(rows(42195)).toHaveLength(1);
  // Another 100 m carry the run past the mark, and the row appears behind lap 44, where the
  // distance was reached.
  expect(rows(42295, [...list, {realDistance: 100, realRunSecond: 27}])[1]).toMatch(/^44 full 42.195/);
});

/**
 * A group of one lap and a group of two. The two laps miss their 400 m by 20 m in opposite
 * directions, so the group as a whole ran exactly its planned 800 m.
 */
const workout: Lap[] = [
  {
    no: '1/1',
    group: 0,
    distance: 2000,
    planRunSecond: 600,
    realDistance: 2000,
    realRunSecond: 590,
    realRestSecond: 60,
  },
  {
    no: '1/2',
    group: 1,
    distance: 400,
    planRunSecond: 90,
    realDistance: 380,
    realRunSecond: 95,
    realRestSecond: 60,
  },
  {
    no: '2/2',
    group: 1,
    distance: 400,
    planRunSecond: 90,
    realDistance: 420,
    realRunSecond: 93,
    realRestSecond: 0,
  },
];

test('a workout has a subtotal for each group of several laps', () => {
  const {rows, groups, totals} = toTable('workout', workout, {view: {planRows: 2}});
  // The group took 95 + 93 = 188 s for 800 m, which is 3:08 at a pace of 3:55. The first group has
  // one lap and gets a line.
  expect(between(rows)).toEqual(['1 line', '3 group 800 3:55 3:08']);
  expect(rows.map(row => row.kind !== 'line' && row.label)).toEqual([
    '1-1/1',
    false,
    '2-1/2',
    '2-2/2',
    '第2组',
  ]);
  // The single-lap group has a line in the table but still a subtotal for the charts, so the
  // second group is at place 1. Its plan is 180 s for 800 m, or 3:45.
  expect(groups[1]).toMatchObject({
    no: 2,
    distance: 800,
    realDistance: 800,
    planPace: '3:45',
    realPace: '3:55',
  });
  // The slowest lap is the first, 590 s for 2000 m; the fastest is the last, 93 s for 420 m, or
  // 221 s per km.
  expect(totals).toMatchObject({
    distance: 2800,
    runSecond: 778,
    restSecond: 120,
    slowestPace: '4:55',
    fastestPace: '3:41',
  });
});

// Each case gives the metre mark, the time mark and whether the lap is below plan. At 420 m the
// planned pace allows 100.8 s, so 98 s meet the plan and 110 s don't. A timed lap stopped at 90 s
// shows only the time, although it went 20 m too far. At 96.4 s the mark would read 0:00 and is
// left out, but the lap still counts as below plan.
test.each<[string, Lap, [string, string, boolean]]>([
  ['as planned', {realDistance: 400, realRunSecond: 96}, ['', '', false]],
  ['too short: only metres', {realDistance: 380, realRunSecond: 99}, ['- 20', '', true]],
  ['longer at a better pace', {realDistance: 420, realRunSecond: 98}, ['+ 20', '+ 0:02', false]],
  ['longer at a worse pace', {realDistance: 420, realRunSecond: 110}, ['+ 20', '+ 0:14', true]],
  ['by time, stopped early', {timeMode: true, realDistance: 420, realRunSecond: 90}, ['', '- 0:06', true]],
  ['by time, too short', {timeMode: true, realDistance: 390, realRunSecond: 96}, ['- 10', '', true]],
  ['0.4 s are nothing', {realDistance: 400, realRunSecond: 96.4}, ['', '', true]],
  ['without distance', {realDistance: 0, realRunSecond: 50}, ['', '', true]],
])('marks of a lap of 400 m in 1:36: %s', (_, ran, expected) => {
  const [row] = toTable('workout', [{no: '1/1', distance: 400, planRunSecond: 96, ...ran}]).rows;
  expect(row.kind === 'lap' && [row.distanceMark, row.timeMark, row.isBelowPlan]).toEqual(expected);
});

test('without GPS a lap of a workout went as far as planned', () => {
  // The lap has no realDistance. Only without GPS is the plan put in its place; with GPS it stays
  // undefined.
  const list = [{distance: 400, realRunSecond: 95}];
  const distances = (gpsMode: boolean) => withPlannedDistances(list, {gpsMode, ver: 4})[0].realDistance;
  expect([distances(false), distances(true)]).toEqual([400, undefined]);
});

test('a lap under way on a track has its time and its planned distance, but no pace and no part in the totals', () => {
  // There is no realRestSecond, not even 0, which is what marks the lap as still being run.
  const list = [{no: '1/1', distance: 400, planRunSecond: 96, realRunSecond: 45}];
  const {rows, totals} = toTable('workout', list, {run: {totalSecond: 0}, view: {isRunning: true}});
  expect(rows[0]).toMatchObject({distance: '400', pace: '', time: '0:45', rest: ''});
  expect(totals).toMatchObject({distance: 0, restSecond: 0});
});

// A cadence of 90 is shown doubled, as 180 steps a minute; 1000 m in 5 minutes are then 900 steps
// of 1.11 m. In the third case the 60 s without metres join the 30 s of rest to make 1:30. Heart
// rates are stored as total and count, so 270 over 2 readings shows as 135.
test.each<[string, Lap, object]>([
  ['cadence and stride', {...free(1000, 300), cadence: 90}, {cadence: '180 / 1.11', pace: '5:00'}],
  ['an imported rest', free(0, 0, 90), {distance: '', pace: '', time: '0:00', rest: '1:30'}],
  ['run seconds without metres are a rest', free(0, 60, 30), {distance: '', time: '', rest: '1:30'}],
  [
    'the heart rate of such a lap counts as resting',
    {...free(0, 60), heartRate_run: heart(270, 2, 120, 150)},
    {
      runHeart: {average: '', min: '', max: '', isHighest: false},
      restHeart: {average: '135', min: '120', max: '150'},
    },
  ],
  [
    "the run's highest heart rate stands out",
    {...free(1000, 300), heartRate_run: heart(320, 2, 150, 170)},
    {runHeart: {average: '160', min: '150', max: '170', isHighest: true}, restHeart: null},
  ],
])('cells of a lap: %s', (_, lap, expected) => {
  // A plain lap follows the one under test, so that it isn't the last of the run.
  expect(toTable('free', [lap, free(1000, 300)], {view: {maxRunHR: 170}}).rows[0]).toMatchObject(expected);
});

test('the totals keep running and resting apart', () => {
  // The middle lap has seconds but no metres, so its 40 s and its heart rate go to the resting
  // side.
  const list: Lap[] = [
    {...free(1000, 300, 60), heartRate_run: heart(450, 3, 140, 160), heartRate_rest: heart(240, 2, 110, 130)},
    {...free(0, 40), heartRate_run: heart(100, 1, 100, 100)},
    {...free(1000, 290, 50), heartRate_run: heart(170, 1, 170, 170), heartRate_rest: heart(99, 1, 99, 99)},
  ];
  const {totals} = toTable('free', list, {run: {totalSecond: 590}});
  // Rest is 60 + 40 + 50 = 150 s. The running heart rate is (450 + 170) / 4 = 155, the resting one
  // (240 + 100) / 3 = 113. The reading of 99 is missing there because it belongs to the rest
  // behind the last lap.
  expect(totals).toMatchObject({
    distance: 2000,
    runSecond: 590,
    restSecond: 150,
    averagePace: '4:55',
    heartRate_run: {average: 155, min: 140, max: 170},
    heartRate_rest: {average: 113, min: 100, max: 130},
  });
  // Without GPS the 40 s of the empty lap are no rest, which leaves 60 + 50.
  expect(toTable('free', list, {run: {gpsMode: false}}).totals.restSecond).toBe(110);
  expect(toTable('free', [free(1000, 300)]).totals.heartRate_run).toMatchObject({average: '---', min: '---'});
});
