import {expect, test} from 'vitest';
import {joinLaps, lapCount, toLaps} from '@/records/workout';
import {parseRows, writeRows} from '@/records/workout/notation';
import {type Remainder, splitIntoLaps} from './split';
import {totalsOf} from './totals';

test.each([
  [
    'a block is run pass by pass',
    '(x2 1x400@3:30/60 1x200@5:00 ) /120',
    '1x400@3:30/60 1x200@5:00 1x400@3:30/60 1x200@5:00/120',
  ],
  ['each long rest counts', '2x400@4:00/60 /90 /30', '1x400@4:00/60 1x400@4:00/180'],
  ['a rest before the first lap counts nowhere', '/90 1x400@4:00', '1x400@4:00'],
  ['a block without its end is run once', '1x200@4:00 (x3 1x400@4:00', '1x200@4:00 1x400@4:00'],
  ['an end without its beginning means nothing', '1x200@4:00 ) 1x400@4:00', '1x200@4:00 1x400@4:00'],
  [
    'a second beginning takes the place of the first',
    '(x3 1x200@4:00 (x2 1x400@4:00 )',
    '1x200@4:00 1x400@4:00 1x400@4:00',
  ],
  ['an empty block is no work, however often it is run', '(x1e14 ) 1x400@4:00', '1x400@4:00'],
])('laps: %s', (_, rows, laps) => {
  expect(writeRows(toLaps(parseRows(rows)))).toBe(laps);
  expect(lapCount(parseRows(rows))).toBeGreaterThanOrEqual(toLaps(parseRows(rows)).length);
});

test('laps at one pace without a rest between them are one', () => {
  const [lap, ...others] = joinLaps(toLaps(parseRows('2x200@4:00')));
  expect([lap.distance, lap.planTime, lap.rest, others.length]).toEqual([400, '1:36', 0, 0]);
  const rows = parseRows('(x2 1x400@4:00/60 1x200@4:00 ) /120');
  expect(writeRows(joinLaps(toLaps(rows)))).toBe('1x400@4:00/60 1x600@4:00/60 1x200@4:00/120');
});

const split = (rows: string, remainder: Remainder, lapLength = 400, reached = 0) => {
  const result = splitIntoLaps(parseRows(rows), {lapLength, exceptDistance: 600, remainder}, reached);
  return result && writeRows(result);
};

test.each<[string, string, Remainder, string]>([
  ['one more lap', '3x1000@4:00 1x1000@5:00/90', 'CEIL', '8x400@4:00 3x400@5:00'],
  ['half a lap is one more', '3x1000@4:00 1x1000@5:00/90', 'ROUND', '8x400@4:00 3x400@5:00'],
  ['less than half a lap is none', '1x599@4:00 /5 1x1199@4:00', 'ROUND', '1x400@4:00 /5 3x400@4:00'],
  ['remainders dropped', '3x1000@4:00 1x1000@5:00/90', 'TRUNC', '7x400@4:00 2x400@5:00'],
  ['remainders kept', '3x1000@4:00 1x1000@5:00/90', 'NONE', '7x400@4:00 1x200@4:00 2x400@5:00 1x200@5:00/90'],
  ['a block is written out', '(x2 1x1600@4:00/120 )', 'CEIL', '4x400@4:00 /120 4x400@4:00'],
  ['the excepted distance stays', '2x600@4:00/60 1x1000@4:00', 'ROUND', '2x600@4:00/60 3x400@4:00'],
  ['one metre more than that does not', '1x601@4:00', 'CEIL', '2x400@4:00'],
])('splitting: %s', (_, rows, remainder, expected) => expect(split(rows, remainder)).toBe(expected));

test('without a lap length nothing is split', () => {
  expect(split('2x1000@4:00/60 1x500@5:00', 'CEIL', 0)).toBe('2x1000@4:00/60 1x500@5:00');
});

test.each([
  ['the row being run', '3x1000@4:00/60 1x800@4:00', 1, '3x1000@4:00/60 2x400@4:00'],
  [
    'its whole block and the rest behind',
    '(x3 1x800@4:00/60 1x800@5:00 ) /300 1x800@4:00',
    2,
    '(x3 1x800@4:00/60 1x800@5:00 ) /300 2x400@4:00',
  ],
  ['the last row', '1x800@4:00 1x800@5:00', 2, '1x800@4:00 1x800@5:00'],
])('splitting in the middle of a run leaves alone %s', (_, rows, reached, expected) =>
  expect(split(rows, 'CEIL', 400, reached)).toBe(expected),
);

test('no workout is split into more laps than the app could carry', () => {
  expect(split('1x42195@4:00', 'CEIL', 1)).toBeUndefined();
  expect(split('(x99 99x1000@4:00/60 99x1000@4:00/30 )', 'CEIL')).toBeUndefined();
});

test('totals count a block as often as it is run, a row as one group', () => {
  const totals = totalsOf(parseRows('2x400@4:00/60 (x3 1x1000@5:00/90 /30 ) 1x200@5:00'));
  expect(totals).toMatchObject({groups: 8, distance: 4000, rest: 120 + 3 * 120, firstHalf: 0});
  expect(totals.run).toBeCloseTo(192 + 900 + 60);
});

test('a row that was made a long rest counts once, as it is run', () => {
  const rows = parseRows('5x1000@4:00/90 5x0/300 1x1000@4:00');
  expect(totalsOf(rows).rest).toBe(5 * 90 + 300);
  expect(toLaps(rows).reduce((sum, {rest}) => sum + Number(rest), 0)).toBe(5 * 90 + 300);
});

test('the halves of a marathon begin with its last metre', () => {
  expect(totalsOf(parseRows('42x1000@4:00 1x194@4:00')).secondHalf).toBe(0);
  const {firstHalf, secondHalf} = totalsOf(parseRows('21x1000@4:00 21x1000@5:00 1x195@5:00'));
  expect([firstHalf, secondHalf]).toEqual([5040 + 29, 5040 + 6358 - 5069]);
});

test('rows that differ for some groups stay apart, and what was cut or joined holds for all alike', () => {
  const teamCount = [{name: 300, op: 'LE' as const, count: 6}];
  const rows = parseRows('2x400@4:00/60 2x400@4:00/60 1x800@4:00/60 1x400@4:00');
  rows[1].teamCount = teamCount;
  rows[2].teamCount = teamCount;
  rows[3].plusMinus = -5;
  const result = splitIntoLaps(rows, {lapLength: 400, exceptDistance: 600, remainder: 'CEIL'}) ?? [];
  expect(result.map(row => [row.count, row.teamCount?.length, row.plusMinus])).toEqual([
    [2, undefined, undefined],
    [2, 1, undefined],
    [2, undefined, undefined],
    [1, undefined, undefined],
    [1, undefined, -5],
  ]);
});
