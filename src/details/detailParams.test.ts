/*
 * Sends stored runs, several with old or odd fields, through `toDetailParams` and checks what
 * comes out. Each case names only the fields it is about, as `toMatchObject` ignores the others;
 * the defaults and the absence of nulls are checked for all cases.
 */
import {expect, test} from 'vitest';
import {garmin935Zone as zone} from '@/shell/presets/zones';
import type {RunDetail} from '@/types/run';
import {type Opening, toDetailParams} from './detailParams';

const fromList: Opening = {from: 'RESULT_LIST'};

// A race takes its time from its last sign: '45:10' gives 45 * 60 + 10 = 2710, and without a sign
// the stored 99 is dropped for 0. `JSON.parse` brings in values that the types would refuse.
test.each<[string, Partial<RunDetail>, Opening, object]>([
  ['kilometres become metres', {totalDistance: '4.1'}, fromList, {totalDistance: 4100}],
  ['typed-in runs keep kilometres', {kbn: 'handmade', totalDistance: 10.5}, fromList, {totalDistance: 10.5}],
  ['right after a run no whole is known', {}, {from: 'RUN_STOPED'}, {totalDistance: undefined}],
  [
    'an old run has its time as text alone',
    {totalSecond: 0, totalTime: '1:02:03'},
    fromList,
    {totalSecond: 3723},
  ],
  ['or holds its seconds as text', JSON.parse('{"totalSecond": "3723"}'), fromList, {totalSecond: 3723}],
  [
    'an old race started when the runner crossed the line',
    {kbn: 'race', date: '2023-10-29', startTime: '7:31:05', last1k: {Nk: 10, realTime: '45:10'}},
    fromList,
    {startTimeMilliSecond: new Date(2023, 9, 29, 7, 31, 5).getTime(), totalSecond: 2710},
  ],
  ['a pace group is one of the colours unless told otherwise', {kbn: 'ziz'}, fromList, {paceMode: 'ZIZ'}],
  ['a race without a single sign took no time', {kbn: 'race', totalSecond: 99}, fromList, {totalSecond: 0}],
  [
    'null is nothing',
    JSON.parse('{"zone": null, "polylines": null, "resultList": [{"split": null, "realRunSecond": 60}]}'),
    fromList,
    {resultList: [{realRunSecond: 60}]},
  ],
])('%s', (_, run, opening, expected) => {
  const stored = {kbn: 'time', date: '2024-05-01', totalDistance: '10.0', ...run} as const;
  // The key is put in beforehand because the function leaves it out right after a run, while
  // `toMatchObject` wants an expected property to exist even if it is undefined.
  const params = {totalDistance: undefined, ...toDetailParams(stored, opening, zone)};
  expect(params).toMatchObject({comment: '', zone, ...expected});
  // Searching the text also finds a null deep inside a lap, and a NaN, which JSON writes as null.
  expect(JSON.stringify(params)).not.toContain('null');
});
