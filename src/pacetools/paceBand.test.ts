/*
 * Follows a race plan from the form through `toSettings` and `createPaceJson` to the message,
 * chart, text and workout made of its rows. Three shared plans serve most tests: an even marathon,
 * one with every kind of delay, and a half marathon with extra metres. The remaining cases check
 * how typed kilometres and finish times are tidied, and how the start is limited.
 */
import {describe, expect, test} from 'vitest';
import {type BandForm, START, tidyKilometres, toSettings} from './bandForm';
import {bandPoints} from './bandPoints';
import {createMessage, createPaceJson, type PaceBandSettings} from './paceBand';
import {createTxt, toWorkout} from './paceBandSheet';

/**
 * Goes through `toSettings` like real input, so that limits and tidying apply to the test plans
 * too.
 */
const plan = (form: Partial<BandForm>): PaceBandSettings => toSettings({...START, ...form});

const EVEN = plan({finishTime: '3:30'});
/**
 * Kilometres 10 and 30 are both special places and aid stations, so their delays add up there.
 */
const STRATEGY = plan({
  finishTime: '3:30',
  startDelayKm: '3',
  startDelaySecPerKm: '15',
  latterHalf: '-1',
  latterHalfDelaySecPerKm: '5',
  aidDelayKm: '5',
  aidDelaySecPerUnit: '10',
  specilKm: '10,30',
  specilDelay: '20',
  wall: '1',
  wallKm: '35',
  afterWallPaceFlag: 'down',
  afterWallDelaySecPerKm: '5',
});
/**
 * 300 extra metres make the race 21.3975 km long, so its last row covers 398 m instead of the
 * usual remainder.
 */
const LONG_HALF = plan({
  distance: '21.0975',
  finishTime: '1:40',
  alphaDis: '300',
  latterHalf: '1',
  latterHalfDelaySecPerKm: '10',
  startDelayKm: '2',
  startDelaySecPerKm: '10',
});

describe('the plan of a race', () => {
  test('at an even pace', () => {
    // 3:30 is 12600 seconds, or 298.6 per kilometre: 5 km take 1493 seconds, or 24:53. The last
    // split covers only 2.195 km, hence 10:55.
    const rows = createPaceJson(EVEN);
    expect(rows).toHaveLength(43);
    expect(rows[4]).toMatchObject({km: 5, time: '4:59', fiveKTime: '24:53', totalTime: '0:24:53'});
    expect(rows[42]).toMatchObject({
      km: 'Full',
      time: '0:58',
      dis: 195,
      pace: '4:59',
      fiveKTime: '10:55',
      totalTime: '3:30:00',
    });
    expect(createMessage(EVEN, rows).msg).toBe(
      '全程马拉松 目标完赛成绩3:30   全程匀速\n不会撞墙\n\n前半程用时 1:45:00，后半程用时 1:45:00\n最快配速 4:59，最慢配速 4:59',
    );
  });

  test('with every kind of delay', () => {
    const rows = createPaceJson(STRATEGY);
    const seconds = [1, 4, 10, 22, 30, 36, 40, 42, 43].map(row => rows[row - 1].second);
    // The basic pace is 293.712. Kilometre 10 adds 10 for aid and 20 for the place, and kilometre
    // 22 is 5 faster. Kilometre 40 is 288.712 + 5 * 5 after the wall + 10 for aid = 323.712. The
    // last row is 195 m at 328.712 per kilometre, or 64.099.
    const expected = [308.712, 293.712, 323.712, 288.712, 318.712, 293.712, 323.712, 323.712, 64.099];
    for (const [at, second] of seconds.entries()) expect(second).toBeCloseTo(expected[at], 3);
    const {msg, minPace, maxPace} = createMessage(STRATEGY, rows);
    expect([minPace, maxPace]).toEqual(['4:49', '5:29']);
    expect(msg).toContain('前半程用时 1:45:01，后半程用时 1:44:59');
    // The `s` flag lets the dot match line breaks, since the sentence about the pacers may stand
    // lines below.
    expect(msg).toMatch(/35km撞墙后，越来越慢，每公里掉速5秒\n\n.*第22k追上匀速跑的官方兔子$/s);
  });

  test('over more than half a marathon', () => {
    const rows = createPaceJson(LONG_HALF);
    // Two slow kilometres at the start, eight at the basic pace, then twelve rows that are 10
    // seconds slower.
    expect(rows.map(({pace}) => pace).join(' ')).toBe(
      `4:44 4:44 ${'4:34 '.repeat(8)}${'4:44 '.repeat(12)}`.trim(),
    );
    expect(rows[21]).toMatchObject({
      km: 21.3975,
      dis: 398,
      time: '1:53',
      fiveKTime: '6:37',
      totalTime: '1:40:00',
    });
    expect(createMessage(LONG_HALF, rows).msg).not.toMatch(/前半程用时|追上/);
  });
});

test('the form hands on each kilometre once, and no longer a start than the race', () => {
  const settings = plan({specilKm: '10,10,', specilDelay: '60', startDelayKm: '99', startDelaySecPerKm: '5'});
  expect(settings).toMatchObject({specilKm: '10', startDelayKm: 42});
  const rows = createPaceJson(settings);
  // The start is cut to 42 km, so only the last 195 m are without its 5 seconds. Dividing by 0.195
  // makes that row comparable with a whole kilometre.
  expect(rows[42].second / 0.195).toBeCloseTo(rows[41].second - 5, 0);
});

test.each([
  ['10,15,20', '10,15,20'],
  ['10，15', '10,15'],
  ['10,,', '10,'],
  [',10', '10'],
  ['50', ''],
  ['10,50,20', '10,20'],
  ['05', '5'],
  ['0,5', '5'],
  ['10,abc', '10,'],
])('typed kilometres %s stand as %s', (typed, shown) => expect(tidyKilometres(typed, 42.195)).toBe(shown));

test.each([
  ['', '0:00'],
  ['000', '0:00'],
  ['4', '4:00'],
  ['399', '4:39'],
  ['960', '10:00'],
  ['10:39', '10:39'],
])('a typed finish of "%s" is %s', (finishTime, expected) =>
  expect(plan({finishTime}).finishTime).toBe(expected),
);

test('the chart draws equal paces as one line, on speeds that read as paces', () => {
  const rows = createPaceJson(STRATEGY);
  const {kilometres, splits, even, axis} = bandPoints(rows, STRATEGY);
  // Kilometres 2, 7 and 8 are missing because both neighbours have the same label. The ends of
  // each level stretch stay, so the line keeps its shape.
  expect(kilometres.slice(0, 7).map(({x, label}) => `${x} ${label}`)).toEqual([
    '1 5:09',
    '3 5:09',
    '4 4:54',
    '5 5:04',
    '6 4:54',
    '9 4:54',
    '10 5:24',
  ]);
  // The chart cuts 328.7 seconds to 5:28, while the message gives the slowest pace as 5:29.
  expect(kilometres.at(-1)).toMatchObject({x: 42.195, label: '5:28'});
  expect(splits.map(({label}) => label).join(' ')).toBe('5:04 4:59 4:55 4:55 4:51 4:54 4:50 5:05 5:21');
  expect([even[0].label, axis.min, axis.max]).toEqual(['4:58', 10.89, 12.51]);

  const gentle = plan({startDelayKm: '3', startDelaySecPerKm: '5'});
  const narrow = bandPoints(createPaceJson(gentle), gentle).axis;
  // The speeds span only about 0.2 km/h, less than `NARROW`, so the axis gets another 0.2 on both
  // sides.
  expect([narrow.min, narrow.max].map(speed => speed?.toFixed(2))).toEqual(['11.69', '12.31']);
});

test('as a text and as a workout', () => {
  // One heading and 43 rows fill indexes 0 to 43, and the line break after the last row leaves an
  // empty text at 44.
  const lines = createTxt(EVEN, createPaceJson(EVEN)).split('\n');
  expect([lines[0], lines[1], lines[5], lines[43], lines[44]]).toEqual([
    'Marathon PACE 3:30',
    '  1k   4:59   0:04:59',
    '  5k   4:59   0:24:53(24:53)',
    'Full   4:59   3:30:00(10:55)',
    '',
  ]);
  const {planDesc, planList} = toWorkout(LONG_HALF, createPaceJson(LONG_HALF));
  expect([planDesc, planList.length]).toEqual(['半程马拉松 1:40', 22]);
  // Here each kilometre is an item of its own, so the 398 m come after 21 others.
  expect(planList[21]).toMatchObject({count: '1', distance: 398, pace: '4:44', planTime: '1:53', rest: ''});
});
