/*
 * Holds the typed times, the tables for an even pace and the tables for a late checkpoint to
 * figures worked out beforehand. Expected values are literal texts, so a change in rounding,
 * padding or line order shows up here. The tests don't depend on each other; the race fixtures
 * serve the second one.
 */
import {expect, test} from 'vitest';
import {arrivalsAt, pdfName as checkpointName, createTxt as checkpointText} from './checkpoint';
import {columnsOf, createTxt, type EvenPace, pdfName, toWorkout} from './evenPace';
import {tidyTime, worthOf} from './typedTimes';

/**
 * The pace stays unrounded, about 298.61 s per km here and 255.95 s below; rounding it first would
 * shift the later times.
 */
const FULL: EvenPace = {paceSecond: 12_600 / 42.195, finishTime: '3:30:00', isFull: true};
const HALF: EvenPace = {paceSecond: 5400 / 21.098, finishTime: '1:30:00', isFull: false};

// Missing digits are filled with zeros from the right, so "45" is read as 4:50. Seconds above 59
// carry over: "370" is 3 × 60 + 70 = 250 s and becomes 4:10.
test.each([
  ['4', 240, '4:00'],
  ['45', 290, '4:50'],
  ['370', 250, '4:10'],
  ['059', 59, '0:59'],
  ['999', 639, '10:39'],
  ['10:39', 639, '10:39'],
  ['3:30', 210, '3:30'],
  ['', 0, '0:00'],
])('"%s" is worth %i and becomes %s', (text, worth, tidy) => {
  expect([worthOf(text), tidyTime(text)]).toEqual([worth, tidy]);
});

test('a race at one pace', () => {
  // Times go to the nearest second: 21 km take 6270.9 s, which gives 1:44:31, and 22 km just under
  // 6569.5 s, which gives 1:49:29.
  const [first, second] = columnsOf(FULL);
  expect([first[0], first[20], first[21], second[0], second[20], second[21]]).toEqual([
    {label: '01km', time: '0:04:59'},
    {label: '21km', time: '1:44:31'},
    {label: 'Half', time: '1:45:00'},
    {label: '22km', time: '1:49:29'},
    {label: '42km', time: '3:29:02'},
    {label: 'Full', time: '3:30:00'},
  ]);
  expect(columnsOf(HALF).map(column => column[21].time)).toEqual(['1:30:00']);
  expect([pdfName(FULL), pdfName({...HALF, finishTime: '59:47'})]).toEqual([
    'PaceBand_3h30m00s',
    'PaceBand_59m47s',
  ]);

  // The 22 lines of the table stand at 3 to 24, below three others; one more piece follows the
  // last of them.
  const lines = createTxt(FULL).split('\n');
  expect([lines[3], lines[24], lines.length]).toEqual([
    '   1 - 0:04:59       22 - 1:49:29',
    'half - 1:45:00      full- 3:30:00',
    26,
  ]);
  // The last 98 m at 255.95 s per km take 25.1 s, hence "0:25" beside an unchanged pace.
  expect(toWorkout(HALF)).toMatchObject({
    planDesc: '半马 1:30:00',
    planList: [
      {count: '21', distance: 1000, pace: '4:16', planTime: '4:16'},
      {count: '1', distance: 98, pace: '4:16', planTime: '0:25'},
    ],
  });
});

test('what a runner may still do after a late checkpoint', () => {
  const rows = (seconds: number, km: number, range: number) =>
    arrivalsAt({seconds, km, range}).map(({time, soFar, after}) => `${time} ${soFar} ${after}`);
  // A range of 5 gives five full minutes on either side of the even time, which stands in the
  // middle with the same pace before and after.
  const even = rows(12_600, 30, 5);
  expect([even.length, even[0], even[5], even[10]]).toEqual([
    11,
    '2:24:00 4:48 5:25',
    '2:29:18 4:59 4:59',
    '2:34:00 5:08 4:36',
  ]);
  expect(rows(14_400, 35, 2)).toMatchObject({0: '3:17:00 5:38 5:59', 4: '3:21:00 5:45 5:25'});
  // No time is left for the last 1.195 km.
  expect(rows(12_600, 41, 8)).toHaveLength(14);
  // The even time is 2:25:45, and eight minutes more would pass the target of 2:30:00. The rows
  // end at 2:29:00, where 60 s for 1.195 km make 0:50 per km.
  expect(rows(9000, 41, 8).at(-1)).toBe('2:29:00 3:38 0:50');
  expect(rows(0, 30, 5)).toEqual(['0:00 0:00 0:00']);
  const checkpoint = {seconds: 12_600, km: 30, range: 5};
  expect(checkpointText(checkpoint)).toMatch(
    /^Marathon 3:30:00\n30km的信念配速表\n.*\n2:24:00 \(4:48\) {4}5:25\n/,
  );
  expect(checkpointName(checkpoint)).toBe('BackupPaceBand2_3h30m00s');
});
