/*
 * Drives the editor's row operations from workouts in a short text notation and checks what comes
 * back, often written in that notation again. An operation may answer with words of refusal
 * instead of a sheet, so results that must succeed pass through done, while refusals are compared
 * as texts. Later tests cover the rights in a running workout, fields that follow from one
 * another, typed digits and the rows an editor opens with.
 */
import {expect, test} from 'vitest';
import {lacking, NEW_ROW, withRights} from '@/records/workout';
import {parseRows, writeBlocks, writeRows} from '@/records/workout/notation';
import {typedCount, typedPace, typedTime} from '@/shell/typing';
import type {PlanItem} from '@/types/plan';
import {setCount, setDistance, setPace, setPlanTime} from './fields';
import {openedRows} from './open';
import {
  append,
  copyRow,
  deleteRow,
  editRow,
  insertBefore,
  type Outcome,
  openSheet,
  removeLast,
  type Sheet,
  toggleRepeat,
} from './sheet';
import {finish, rowsToRun} from './start';

const open = (rows: string) => openSheet(parseRows(rows));
const done = (outcome: Outcome): Sheet => {
  if (typeof outcome === 'string') throw new Error(outcome);
  return outcome;
};
const NEW = '1x1000@5:00';

test('inserted rows line up above the marked one, and keys stay unique', () => {
  const twice = done(
    insertBefore(done(insertBefore(open('1x400@4:00'), NEW_ROW)), {...NEW_ROW, distance: 200}),
  );
  expect(writeRows(twice.rows)).toBe(`${NEW} 1x200@5:00 1x400@4:00`);
  // The mark starts on 1x400 at 0 and moves down with it to 1 and then 2, so the second new row
  // lands below the first.
  expect(twice.insertAt).toBe(2);
  // editRow looks a row up by its key, so with two equal keys an edit would reach the first of
  // them.
  expect(new Set(twice.rows.map(row => row.key)).size).toBe(3);
  expect(twice.rows.map(row => row.index)).toEqual([0, 1, 2]);
});

test('a row belongs to a repeat block when it stands in one', () => {
  let sheet = append(toggleRepeat(open('1x400@4:00')), NEW_ROW);
  // A dot is a row outside a block, a star one inside, a bar a marker.
  expect(writeBlocks(sheet.rows)).toBe('.|*');
  sheet = append(toggleRepeat(sheet), NEW_ROW);
  expect(writeBlocks(sheet.rows)).toBe('.|*|.');
  // Index 3 is the closing marker, so a row put before it still belongs to the block.
  expect(writeBlocks(done(insertBefore({...sheet, insertAt: 3}, NEW_ROW)).rows)).toBe('.|**|.');
  expect(writeBlocks(copyRow(sheet, 2).rows)).toBe('.|*|..');
  // Takes away the last row and then the closing marker, which leaves the block open for what is
  // appended.
  const reopened = done(removeLast(done(removeLast(sheet))));
  expect(writeBlocks(append(reopened, NEW_ROW).rows)).toBe('.|**');
});

test('deleting keeps the insertion mark on its row, and never empties the list', () => {
  const sheet = {...open('1x100@4:00 1x200@4:00 1x300@4:00'), insertAt: 2};
  expect(done(deleteRow(sheet, 0))).toMatchObject({insertAt: 1, rows: {length: 2}});
  // The mark stood on the deleted last row; with two rows left it is clamped to 1.
  expect(done(deleteRow(sheet, 2)).insertAt).toBe(1);
  expect(done(deleteRow(open('1x100@4:00'), 0)).rows).toHaveLength(1);
  expect(done(removeLast(open('1x100@4:00'))).rows).toHaveLength(1);
});

// The last row loses its rest only with a count of 1, because the rest of 3x400 also stands
// between its laps. An open block is closed before that step is reached, so its row keeps the 60.
test.each([
  ['an open block is closed', '1x400@4:00 (x3 1x200@4:00/60', '1x400@4:00 (x3 1x200@4:00/60 )'],
  ['there is no rest behind the last lap', '3x400@4:00/90 1x1000@4:00/90', '3x400@4:00/90 1x1000@4:00'],
  ['repetitions keep the rests between them', '3x400@4:00/90', '3x400@4:00/90'],
  [
    'rows without distance and rest are left out',
    '1x400@4:00/60 /0 /120 2x400@4:00',
    '1x400@4:00/60 /120 2x400@4:00',
  ],
])('ready to run: %s', (_, rows, expected) =>
  expect(writeRows(rowsToRun(done(finish(open(rows))).rows))).toBe(expected),
);

test('nobody can run nothing, or for ever', () => {
  expect(finish(open('/60 /90'))).toBe('\r\n请修改跑步的距离！');
  expect(finish(open('(x99 99x100@4:00 99x200@4:00 )'))).toMatch('圈数太多');
});

test('a field that is left after its row was deleted changes nothing', () => {
  const sheet = open('1x100@4:00 1x200@4:00');
  const shorter = done(deleteRow(sheet, 0));
  // The key is no longer found, so editRow answers the very sheet it was given.
  expect(editRow(shorter, sheet.rows[0].key ?? -1, row => setDistance(row, 999))).toBe(shorter);
});

/**
 * A free row may be deleted, a "from" row only changed, down to that count, and a dash allows
 * neither.
 */
const rightsOf = (rows: PlanItem[]) =>
  rows
    .map(({editStatus: may}) => (may?.delete ? 'free' : may?.update ? `from ${may.minCount}` : '-'))
    .join(', ');

// Here current counts rows from 0, markers included. On a later pass the rows inside the block are
// locked, while the count of the block may still go down to the pass being run.
test.each([
  ['a row', '1x100@4:00 5x200@4:00 1x300@4:00', {current: 1, repetition: 3, pass: 1}, '-, from 3, free'],
  [
    'the first pass of a block',
    '1x100@4:00 (x4 2x200@4:00 1x300@4:00 ) /60',
    {current: 2, repetition: 2, pass: 1},
    '-, from 1, from 2, free, free, free',
  ],
  [
    'a later pass',
    '1x100@4:00 (x4 2x200@4:00 1x300@4:00 ) /60',
    {current: 2, repetition: 1, pass: 2},
    '-, from 2, -, -, -, free',
  ],
  [
    'a row behind a block',
    '(x4 2x200@4:00 ) 1x300@4:00',
    {current: 3, repetition: 1, pass: 1},
    '-, -, -, from 1',
  ],
])('while %s is being run, only what is to come is free', (_, rows, place, expected) =>
  expect(rightsOf(withRights(parseRows(rows), place))).toBe(expected),
);

test('what was run stays', () => {
  const rows = withRights(parseRows('1x100@4:00 5x200@4:00 1x300@4:00'), {
    current: 1,
    repetition: 3,
    pass: 1,
  });
  const sheet = openSheet(rows);
  expect(insertBefore({...sheet, insertAt: 1}, NEW_ROW)).toBe('\n跑步中，不可编辑已跑计划');
  expect(deleteRow(sheet, 1)).toBe('\n该计划已开跑, 不能删除');
  // Cut to two rows, so that the one being run is the last.
  expect(removeLast({rows: rows.slice(0, 2), insertAt: 0})).toBe('\n该计划已开跑, 不能删除');
  expect(setCount(rows[1], 2)).toBe('\n该计划已开跑, 个数不能小于3 ');
  expect(setCount(rows[1], 3)).toMatchObject({count: 3});
  expect(setDistance(rows[1], 0)).toBe('\n已开跑的组别, 距离不可修改为0');
  expect(setPlanTime({...rows[1], timeMode: true}, '0:00')).toBe('\n已开跑的组别, 时间不可修改为0');
  expect(setDistance(rows[2], 0)).toMatchObject({distance: 0, planTime: '0:00'});
  expect(copyRow(sheet, 0).rows[3].editStatus).toBeUndefined();
});

test('of time and distance the one follows from the other', () => {
  const [row] = parseRows('1x400@4:00');
  expect(setDistance(row, 1500)).toMatchObject({distance: 1500, planTime: '6:00'});
  expect(setPace(row, '5:00')).toMatchObject({pace: '5:00', time1k: '5:00', second1k: 300, planTime: '2:00'});
  const timed = {...setPace(row, '5:00'), timeMode: true};
  // In timeMode the time leads: 750 s at 300 s per kilometre are 2500 m, and so are 600 s at 240.
  expect(setPlanTime(timed, '12:30')).toMatchObject({planTime: '12:30', distance: 2500});
  expect(setPace({...timed, planTime: '10:00'}, '4:00')).toMatchObject({planTime: '10:00', distance: 2500});
});

// The first digit is minutes and the rest seconds, which carry over: 375 is 3:75 and so 4:15. A
// single digit behind the minutes means tens.
test.each([
  ['4', '4:00'],
  ['33', '3:30'],
  ['375', '4:15'],
  ['999', '10:39'],
  ['', undefined],
  ['000', undefined],
])('the pace typed as "%s"', (typed, pace) => expect(typedPace(typed)).toBe(pace));

test.each([
  ['', '0:00'],
  ['45', '0:45'],
  ['90', '1:30'],
  ['1930', '19:30'],
  ['7000', '1:10:00'],
  ['13000', '1:30:00'],
  ['200000', '9:00:00'],
])('the time typed as "%s"', (typed, time) => expect(typedTime(typed)).toBe(time));

test('a row is run at least once', () =>
  expect(['', '0', '00', '12'].map(typedCount)).toEqual([1, 1, 1, 12]));

test.each([
  ['only seconds', {second1k: 250}],
  ['only a time', {time1k: '4:10'}],
  ['only a pace', {pace: '4:10'}],
])('rows that come with %s get the rest of it', (_, pace) => {
  expect(openedRows([{count: 1, distance: 1000, rest: 60, ...pace}])).toEqual([
    {count: 1, distance: 1000, rest: 60, pace: '4:10', time1k: '4:10', second1k: 250, planTime: '4:10'},
  ]);
});

test('the rest behind the last lap is hidden, but not in the middle of a run', () => {
  const rows = parseRows('3x400@4:00/90 1x1000@4:00/120');
  expect(openedRows(rows).map(row => row.rest)).toEqual([90, '']);
  expect(openedRows(rows, {midRun: true}).map(row => row.rest)).toEqual([90, 120]);
  // A row on its own stands at index 0, and openedRows hides a rest only from index 1 on.
  expect(openedRows(rows.slice(1)).map(row => row.rest)).toEqual([120]);
});

test('a last row with a rest for some groups lacks none for the others', () => {
  const [first, last] = parseRows('3x400@4:00/90 1x1000@4:00/120');
  const teamRest = [{name: 300, op: 'LE' as const, rest: 60}];
  expect(lacking(openedRows([first, {...last, teamRest}], {hasNames: true}))).toEqual([]);
});
