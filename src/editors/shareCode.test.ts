/*
 * Takes workouts the whole way from rows to payload to code text and back, and checks that they
 * survive it. Payloads are also handed straight to readSharedWorkout, without a code around them,
 * to show that one bad field or row refuses the whole workout. Codes with named paces additionally
 * pass through writeNames and readNames.
 */
import {expect, test} from 'vitest';
import {parseRows, writeBlocks, writeRows} from '@/records/workout/notation';
import {BrokenCodeError, readShareCode, writeShareCode} from '@/shell/shareCode';
import {openSheet} from './rows';
import {isMeantFor, readNames, readSharedWorkout, shareWorkout, writeNames} from './sharedWorkout';

const WORKOUT = '[Stridon APP]复制计划';
const send = (rows: string) => writeShareCode('workout', shareWorkout(parseRows(rows)));
const paste = (code: string) => readSharedWorkout(readShareCode('workout', code));

// Counts in the long list stop at 99, so no row is cut into portions and 300 rows come back as
// 300.
test.each([
  ['a repeat block', '2x400@3:30/60 (x12 1x1000@4:10/90 1x200@5:00 ) /300 1x5000@5:30'],
  ['a lonely row', '1x1000@4:00'],
  [
    'many rows',
    Array.from(
      {length: 300},
      (_, index) => `${(index % 99) + 1}x${index * 37 + 100}@4:${10 + (index % 50)}/${index}`,
    ).join(' '),
  ],
])('%s comes out of a code as it went in', (_, rows) => {
  // Rows read from a code carry no isRepeat, so openSheet arranges them before their blocks are
  // compared.
  const pasted = openSheet(paste(send(rows)) ?? []).rows;
  expect(writeRows(pasted)).toBe(writeRows(parseRows(rows)));
  expect(writeBlocks(pasted)).toBe(writeBlocks(parseRows(rows)));
  expect(pasted.map(row => row.planTime)).toEqual(parseRows(rows).map(row => row.planTime));
});

test('a row with more repetitions than a code may say becomes several', () => {
  expect(writeRows(paste(send('250x400@4:00')) ?? [])).toBe('99x400@4:00 99x400@4:00 52x400@4:00');
});

test('payloads of every length survive', () => {
  for (let length = 0; length < 40; length++) {
    const payload = {text: 'x7"\\'.repeat(length).slice(0, length)};
    expect(readShareCode('route', writeShareCode('route', payload))).toEqual(payload);
  }
});

// There are two answers: undefined for a text that doesn't begin as a workout code, and
// BrokenCodeError for one that does but can't be read. A line break at the end does no harm.
test('other texts are no code, and half a code is a broken one', () => {
  const code = send('5x1000@4:10/90 3x800@4:00/60');
  expect(readShareCode('workout', writeShareCode('route', {key: 'a1'}))).toBeUndefined();
  expect(readShareCode('workout', `看：${code}`)).toBeUndefined();
  expect(readShareCode('workout', `${code}\n`)).toEqual(readShareCode('workout', code));
  for (const broken of [code.slice(0, -9), WORKOUT, `${WORKOUT}%%%`, `${WORKOUT}AAAA`]) {
    expect(() => readShareCode('workout', broken)).toThrow(BrokenCodeError);
  }
});

/**
 * This row passes as it is, so each refusal below comes from the one thing its case changes.
 */
const row = {count: 1, distance: 1000, planTime: '4:00', time1k: '4:00', rest: 0};
test.each<[string, unknown]>([
  ['no rows', {kbn: 'free', key: '', planList: ''}],
  ['no list', [row]],
  ['a thousand and one rows', {planList: Array(1001).fill(row)}],
  ['too many repetitions', {planList: [{...row, count: 100}]}],
  ['none', {planList: [{...row, count: 0}]}],
  ['a block without a number', {planList: [{repeatStart: true}, row]}],
  ['too long a distance', {planList: [{...row, distance: 100_000}]}],
  ['half metres', {planList: [{...row, distance: 0.5}]}],
  ['too long a rest', {planList: [{...row, rest: 10_000}]}],
  ['a pace that is none', {planList: [{...row, time1k: ':::'}]}],
  ['a row that is none', {planList: [row, null]}],
])('a code is refused for %s', (_, payload) => expect(readSharedWorkout(payload)).toBeUndefined());

test('a shared row brings nothing that an editor does not write', () => {
  const [pasted] =
    readSharedWorkout({planList: [{...row, key: 7, editStatus: {update: false}, __proto__: 1}]}) ?? [];
  // Neither pace nor second1k was sent: readRow builds a new row field by field and takes both
  // from time1k, here 240 seconds.
  expect(Object.keys(pasted).sort()).toEqual([
    'count',
    'distance',
    'pace',
    'planTime',
    'rest',
    'second1k',
    'time1k',
  ]);
});

const named = {count: 3, distance: 400, pace: '恢复', planTime: '2:00', rest: 0};

test('names of paces travel with what some groups have besides', () => {
  const teamPace = [{name: 300, op: 'LE' as const, pace: '节奏'}];
  const rows = [{...named, plusMinus: -5, teamPace}];
  const code = writeShareCode('workout', shareWorkout(rows, 'MARATHON'), writeNames);
  const payload = readShareCode('workout', code, readNames);
  expect(readSharedWorkout(payload, 'MARATHON')).toEqual(rows);
  // The names in these rows fit only the marathon groups, so kbn refuses ZIZ; without a paceMode
  // isMeantFor accepts any payload.
  expect([isMeantFor(payload, 'MARATHON'), isMeantFor(payload, 'ZIZ'), isMeantFor(payload)]).toEqual([
    true,
    false,
    true,
  ]);
  expect(isMeantFor(shareWorkout(rows), 'MARATHON')).toBe(false);
});

// Every plain object inherits a "constructor", so a careless lookup of names would find it. The
// object with a length of 1 fails because it is no array.
test.each<[string, object]>([
  ['a name that no group knows', {pace: 'constructor'}],
  ['too much of a difference', {plusMinus: 121}],
  ['a value for some groups that is none', {teamCount: [{name: 300, op: 'LE', count: 1e9}]}],
  ['groups that are none', {teamRest: {length: 1}}],
])('a code by name is refused for %s', (_, fields) =>
  expect(readSharedWorkout({planList: [{...named, ...fields}]}, 'MARATHON')).toBeUndefined(),
);
