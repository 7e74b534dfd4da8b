/*
 * Runs the calculators on typed texts and compares their written-back fields, results and table
 * rows with worked figures. `time` makes the input fields from a short text, and `shown` joins
 * output fields into one line to compare. Cases cover which input wins, rounding, empty input and
 * values that carry over from one calculation to the next. At the end, each calculator is loaded
 * by its route name and searched for nonsense.
 */
import {describe, expect, test} from 'vitest';
import type {Texts} from '@/tools/page/calculator';
import {answer, findNonsense, tableOf} from '@/tools/page/testing';
import {converters} from '.';
import {Time2Pace, Time2SwimPace} from './converter';
import {Machine} from './Machine';
import {Track} from './Track';
import {TrackPace} from './TrackPace';

/** "0:50:00" as it is typed. */
function time(text: string, name = 'input'): Texts {
  // Reversed, so that a short text fills the small units first: "5:7" is 5 minutes and 7 seconds
  // with empty hours, and "30:" is 30 minutes with empty seconds.
  const [seconds, minutes = '', hours = ''] = text.split(':').reverse();
  return {[`${name}_hours`]: hours, [`${name}_minutes`]: minutes, [`${name}_seconds`]: seconds};
}
/**
 * `join` writes an undefined field as nothing, so an answer without texts leaves only the spaces
 * between the names.
 */
const shown = (texts: Texts = {}, names: string) =>
  names
    .split(' ')
    .map(name => texts[name])
    .join(' ');

describe('distance, time and pace', () => {
  const FIELDS = 'distance input_hours input_minutes input_seconds pace_minutes pace_seconds';
  test.each([
    ['10000', '0:50:0', '', '10000 0 50 0 5 0', '1:45:29 3:30:59'],
    ['10000', '0:49:59', '9:00', '10000 0 49 59 5 0', '1:45:29 3:30:59'],
    ['', '1:0:0', '5:0', '12000 1 0 0 5 0', '1:45:29 3:30:59'],
    ['5000', '', '4:30', '5000 0 22 30 4 30', '1:34:56 3:09:53'],
    ['', '', '5:75', '0 0 0 0 5 75', '2:11:52 4:23:43'],
    ['1000', '1:05:30', '', '1000 1 5 30 65 30', '23:01:53 46:03:46'],
    ['10000', '', '', '', undefined],
    ['', '0:50:00', '0:0', '', undefined],
  ])('%s m, %s, pace %s', (distance, total, pace, fields, races) => {
    const typed = {distance, ...time(total), ...time(pace, 'pace')};
    // Six missing fields would still leave five spaces, and `trim` makes them the empty text that
    // the cases without an answer expect.
    expect(shown(answer(Time2Pace, typed)?.texts, FIELDS).trim()).toBe(fields);
    const times = tableOf(Time2Pace, typed).map(row => row.split(' ')[1]);
    // Rows 11 and 16 are the half and the full marathon. Without a time in the first, `&&` passes
    // on the missing value instead of building a text.
    expect(times[11] && `${times[11]} ${times[16]}`).toBe(races);
  });

  test('the free row goes by the pace, and so does swimming over 100 m', () => {
    const free = {free: '1234', ...time('0:30:00', 'free')};
    // At 307 seconds per kilometre, 1234 m take 378.8 seconds, or 6:19, and 1800 seconds reach
    // 5863 m.
    expect(answer(Time2Pace, {...time('5:7', 'pace'), ...free})?.found).toMatchObject({
      freeTime: '6:19',
      freeDistance: 5863,
    });
    expect(answer(Time2SwimPace, {...time('2:0', 'pace'), ...free, free: '750'})?.found).toMatchObject({
      freeTime: '15:00',
      freeDistance: 1500,
    });
    expect(tableOf(Time2SwimPace, {distance: '1500', ...time('0:24:59')}).slice(-3)).toEqual([
      '1500m 1:40 25:00',
      '1900m 1:40 31:40',
      '3800m 1:40 1:03:20',
    ]);
  });

  test('a run brings its distance and its pace, and the time follows', () => {
    const run = Time2Pace.opened?.({from: 'RUN_RESULT', distance: 10_012.6, pace: '5:07'}) ?? {};
    // The distance is cut to 10012 m, and 307 * 10.012 = 3073.7 seconds round to 51:14.
    expect(shown(answer(Time2Pace, run)?.texts, FIELDS)).toBe('10012 0 51 14 5 7');
    // Without a pace nothing is filled in, so `opened` replaces no field.
    expect(Time2Pace.opened?.({from: 'RUN_RESULT', distance: 0, pace: ''})).toEqual({});
  });

  test('swimmers and runners keep their inputs apart', () => {
    const [run, swim] = [Time2Pace, Time2SwimPace].map(sport => Object.values(sport.keys({})));
    expect(swim.filter(key => run.includes(key))).toEqual([]);
    expect(swim).not.toContain('pace_minutes2');
  });
});

// 10.5 km/h is 3600 / 10.5 = 342.9 seconds, or 5:43, and 6:15 is 3600 / 375 = 9.60 km/h. Speed and
// pace are converted separately, so one may be missing.
test.each([
  ['10.5', '6:15', '5:43 9.60'],
  ['', '99:99', '0:00 0.60'],
  ['0', '', ' '],
  ['.', '4:0', ' 15.00'],
])('a treadmill at %s km/h, and a pace of %s', (speed, pace, expected) => {
  const found = answer(Machine, {speed, ...time(pace, 'pace')})?.found;
  expect(`${found?.pace} ${found?.speed}`).toBe(expected);
});
test('the treadmill table goes by rounded paces', () => {
  // 7 km/h is 514.3 seconds per kilometre, taken as 514, so 10 km are 5140 seconds, or 1:25:40.
  // The unrounded pace would add nearly 3 seconds. Rows go up by 1 km/h, which puts 25 at index
  // 19.
  const rows = tableOf(Machine, {});
  expect([rows[0], rows[1], rows[19]]).toEqual([
    '6 10:00 50:00 1:40:00 3:30:59 7:01:57',
    '7 8:34 42:50 1:25:40 3:00:44 6:01:28',
    '25 2:24 12:00 24:00 50:38 1:41:16',
  ]);
});

// For a straight of 84.39 m, (200 - 84.39) / 3.1416 is cut to 36.799, and a millimetre is added.
// The lap is then 2 * (84.39 + 3.1416 * 36.8) = 400.002 m.
test.each([
  [{}, '1道 35.969 400.000', '2道 37.089 407.038', '8道 44.409 453.031'],
  [{straight_m: '84', straight_mm: '390'}, '1道 36.800 400.002', '2道 37.920 407.039', '8道 45.240 453.032'],
  [{trackWidth: '1.25'}, '1道 35.969 400.000', '2道 37.119 407.226', '8道 44.619 454.350'],
  [{trackCurb: '0'}, '1道 36.068 400.622', '2道 37.189 407.666', expect.any(String)],
  [{trackLength: '200'}, '1道 4.139 200.006', expect.any(String), '8道 12.578 253.030'],
  [{straight_mm: '5'}, '1道 35.968 400.004', expect.any(String), expect.any(String)],
])('lanes of a track with %o', (typed, first, second, last) => {
  const rows = tableOf(Track, typed as Texts);
  expect([rows[0], rows[1], rows[7]]).toEqual([first, second, last]);
});

describe('paces in the lanes', () => {
  const FIELDS = 'lap_minutes lap_seconds pace_minutes pace_seconds';
  // A lap of 0:45 gives 112.5 seconds, rounded to 1:53. A lap of 25:00 gives 3750 seconds, which
  // the fields show as 62 minutes and 30 seconds but the table as 1:02:30.
  test.each([
    ['1:36', '', '1 36 4 ', '4:00 3:56 3:51 3:47 3:43 3:39 3:36 3:32'],
    ['', '3:59', '1 36 3 59', '3:59 3:56 3:51 3:47 3:43 3:39 3:36 3:32'],
    [':45', '', ' 45 1 53', expect.stringMatching(/^1:53 /)],
    ['1:36', '9:00', '1 36 4 ', expect.stringMatching(/^4:00 /)],
    ['', '30:', '12  30 ', expect.stringMatching(/^30:00 /)],
    ['25:00', '', '25  62 30', expect.stringMatching(/^1:02:30 /)],
    ['', '', '   ', '0:00 0:00 0:00 0:00 0:00 0:00 0:00 0:00'],
  ])('lap %s, pace %s', (lap, pace, fields, paces) => {
    const outcome = answer(TrackPace, {...time(lap, 'lap'), ...time(pace, 'pace')});
    expect(shown(outcome?.texts, FIELDS)).toBe(fields);
    expect(outcome?.found?.lanes.map(lane => lane.pace).join(' ')).toEqual(paces);
  });

  test('a lap that followed from the pace never changes it, nor stands in the way of a new one', () => {
    const opened = answer(TrackPace, time('3:59', 'pace'));
    // The earlier result has to be passed along. Without it the derived lap of 96 seconds would
    // count as typed, and on 200 m would turn the pace into 8:00. With it, 239 * 0.2 = 47.8 gives
    // a lap of 48.
    const again = answer(TrackPace, {...opened?.texts, trackLength: '200'}, opened?.found);
    expect(shown(again?.texts, FIELDS)).toBe(' 48 3 59');
    const retyped = answer(TrackPace, {...opened?.texts, ...time('5:00', 'pace')}, opened?.found);
    expect(shown(retyped?.texts, FIELDS)).toBe('2  5 ');
  });
});

// Each case gets a loader and awaits it, so the dynamic import and the route names are exercised
// too.
test.each(Object.entries(converters))('%s shows no nonsense, whatever is typed', async (_, load) => {
  expect(findNonsense(await load())).toEqual([]);
});
