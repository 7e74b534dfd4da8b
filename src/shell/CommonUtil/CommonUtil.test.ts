/*
 * Pins down what the helpers of `CommonUtil` answer, above all at their edges: empty, negative,
 * malformed and rounded input. A table of calls covers the functions with fixed answers, looked up
 * by name among the exports. File names contain random digits, so a separate test matches them
 * against patterns.
 */
import {expect, test} from 'vitest';
import * as CommonUtil from '.';

/**
 * Ties the names in the table to real exports, so a renamed function shows up as a type error in
 * its rows.
 */
type Name = keyof typeof CommonUtil;
const functions = new Map<string, unknown>(Object.entries(CommonUtil));
/**
 * Arguments are unknown on purpose: many rows pass what a signature wouldn't accept, such as a
 * number to `parseInt`.
 */
type Case = [name: Name, args: unknown[], expected: unknown];

// One table, since all of these turn a value into another: the call as a reader would write it, and its answer.
const cases: Case[] = [
  ['isEmpty', [0], false],
  ['isEmpty', [[]], false],
  ['isEmpty', [null], true],
  ['parseUndefined', [0], ''],
  ['parseUndefined2', [0, 5], 0],
  ['parseUndefined2', ['', 5], 5],
  ['copyJson', [undefined], undefined],

  ['parseInt', [' 12abc'], 12],
  ['parseInt', ['abc'], 0],
  ['parseInt', [0.0000005], 0],
  ['ceil', ['3.2km'], 4],
  ['ceil', ['-0.5'], 0],
  ['rpadDecimalByZero', ['2.5', 0], '3'],
  ['rpadDecimalByZero', [-2.5, 0], '-3'],
  ['rpadDecimalByZero', ['x', 1], 0],
  ['toShortEle', [12.349], 12.34],
  ['toShortEle', [''], null],
  ['isNumber', ['12a5'], true],
  ['isNumber', ['12ab'], false],

  ['replaceAll', ['E-E', 'E', '$&'], '$&-$&'],
  ['sanitizing', ['<a & "b">'], '&lt;a &amp; &quot;b&quot;&gt;'],
  ['lpad', ['12345', '0', 3], '12345'],
  ['subKanjiStr', ['慢跑步', 2], '慢跑'],
  ['subKanjiStr', ['a慢跑步', 2], 'a慢跑'],
  ['subKanjiStr', ['abcdef', 2], 'abcd'],
  ['Substr', ['北京5k', 0, 6], '北京5k'],
  ['Substr', ['北京马拉松', 2, 5], '马拉'],

  ['ToPaceFormat', [0], '0:00'],
  ['ToPaceFormat', [59.5], '1:00'],
  ['ToPaceFormat', [3599.5], '1:00:00'],
  ['ToPaceFormat', [-75], '1:15'],
  ['ToPaceFormat', [undefined], ''],
  ['ToPaceFormat', [Number.POSITIVE_INFINITY], ''],
  ['ToPaceFormat2', [75], '0:01:15'],
  ['ToPaceFormat2', [-1], '光速'],
  ['ToPaceFormat_HMS', [0], '0h0m0s'],
  ['ToPaceFormat_HMS', [0.3], '0m00s'],
  ['ToPaceFormat_HMS', [3725], '1h02m05s'],
  ['ToPaceFormat_ms', [75.3], '1:15.3'],
  ['ToPaceFormat_ms', [3725.99], '1:02:05.9'],
  ['ToTimeFormat_hm', [1800], '30'],
  ['ToTimeFormat_hm', [5400], '1:30'],
  ['ToPace_PlusMinus', [-75], '- 1:15'],
  ['ToPace_PlusMinus', [0.2], '0:00'],
  ['formateMMSS', ['330'], '03:30'],
  ['formateMMSS', ['12345'], '17:45'],
  ['formateMMSS', ['abc'], '00:00'],

  ['GetSecond', ['45'], 45],
  ['GetSecond', ['330'], 210],
  ['GetSecond', ['3:30'], 210],
  ['GetSecondByPace', ['3'], Number.NaN],
  ['GetSecondByFinish', ['1:30'], 5400],
  ['GetSecondByFinish2', ['1:02:05'], 3725],
  ['GetSecondByFinish2', ['4:10'], 250],
  ['GetSecondByTime', ['10:00'], 600],
  ['GetSecondByTime', ['1:00:00'], 3600],
  ['GetSecondByTime', ['300'], 300],
  ['IsPaceLTE', ['10:00', '9:59'], true],

  ['GetPaceByFinishHHMMSS', ['3:30:00', 42], '5:00'],
  ['GetPace', [1250, 5000], '4:10'],
  ['GetPace', [1001, 2000], '8:21'],
  ['GetPace', [1250, 0], ''],
  ['GetPace', [0, 0, '-:--'], '-:--'],
  ['GetPaceBySpeed', [''], '0:00'],
  ['GetPaceBySpeed', [12], '5:00'],
  ['GetSpeedBySecond', [300], '12.00'],
  ['GetSpeedByPace', ['5:33'], '10.80'],
  ['GetSpeedByPace', ['0:00'], ''],
  ['GetDistanceFormat', [999.9], '999 米'],
  ['GetDistanceFormat', [1235], '1.24 km'],
  ['GetDistanceFormat', ['1500'], '1.5 km'],
  ['toKM', [999], '0.99'],
  ['toKM', [12_345], '12.34'],
  ['toKM_int', [100_000], '100.00'],
  ['toKM_int', [123_456], 123],
  ['GetPercent', [0.695], '70%'],
  ['GetPercent2', [1, 3], '33.3%'],
  ['GetPercent2', [1, 0], '0%'],
  ['GetPercent2', [Number.NaN, 1], '-'],

  ['isDate', ['2020-02-01'], false],
  ['isDate', ['2024-02-29'], true],
  ['isDate', ['2024-02-30'], false],
  ['isTime', ['7:05'], true],
  ['isTime', ['24:00'], false],
  ['getWeekDayCN', ['2024-02-25'], '(日)'],
  ['getWeekDayCN', [new Date(2024, 1, 26, 23, 59)], '(一)'],
  ['getWeekDayCN', ['Invalid date'], ''],
  ['week2Str', [0], '星期日'],
  ['week2Str_Eng', [3], 'Wed'],
  ['str2Week', ['星期三'], 3],

  [
    'getZoom',
    [
      {latitude: 31, longitude: 121},
      {latitude: 31, longitude: 121},
    ],
    19.8,
  ],
  [
    'getZoom',
    [
      {latitude: 31, longitude: 121},
      {latitude: 31.00045, longitude: 121},
    ],
    18.8,
  ],
  [
    'getZoom',
    [
      {latitude: 31, longitude: 121},
      {latitude: 51, longitude: 0},
    ],
    undefined,
  ],
  ['GetFileExt', ['README'], 'readme'],
  ['GetFileExt2', ['a/Run.GPX.txt'], 'gpx'],
  ['GetFileExt2', ['a/b.fit'], 'fit'],
  ['GetFileExt2', ['a/.gpx.txt'], 'txt'],
];

// Some rows rest on one detail of the code. "2020-02-01" is a real day but sorts before the first
// one `isDate` accepts. `week2Str(0)` looks at index -1, finds nothing and falls back to Sunday.
// "a/Run.GPX.txt" is a "gpx" because ".gpx." stands after the first character of the name; in
// "a/.gpx.txt" it stands at the very start, so "txt" remains.
test.each(cases)('%s(%j) is %j', (name, args, expected) => {
  const call = functions.get(name);
  // The `typeof` check narrows the unknown export to something callable. `toEqual` compares plain
  // values like `Object.is`: NaN equals NaN, which the row for `GetSecondByPace` needs, and `ceil`
  // must turn "-0.5" into 0, not -0.
  expect(typeof call === 'function' && call(...args)).toEqual(expected);
});

test('file names tell the local time', () => {
  // Built from local parts, with months counted from 0, so this is 3 February, 04:05:06 in
  // whatever time zone the test runs. A text in UTC would give other names elsewhere.
  const start = new Date(2024, 1, 3, 4, 5, 6);
  // The six digits run from 100000 to 999999, hence no leading zero. `GetGpxFileName` leaves them
  // out on iOS, so the pattern fits the other branch.
  expect(CommonUtil.GetGpxFileName(start.getTime())).toMatch(/^StridonApp_20240203_040506_[1-9]\d{5}\.gpx$/);
  // Carries the kind and the day but no time of day. It gets a `Date` where the call above got
  // milliseconds; `dayjs` takes both.
  expect(CommonUtil.GetCsvFileName('entry', start)).toMatch(/^StridonApp_entry_20240203_[1-9]\d{5}\.csv$/);
});
