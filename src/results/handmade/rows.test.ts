/*
 * Checks the arithmetic behind hand-typed rows: how two values give the third, how rows become
 * laps and totals, which fault is reported, and how the minutes of a day turn into rows. The
 * functions are pure apart from the key counter, so plain texts go in and are compared.
 */
import {expect, test} from 'vitest';
import {faultIn, lapsOf, newRow, rowsOfMinutes, totalsOf, typeDistance, typePace, typeTime} from './rows';

const row = (distance: string, pace: string, realTime: string) => newRow({distance, pace, realTime});
/**
 * Leaves out the key, which differs for each new row and would make every comparison fail.
 */
const texts = ({distance, pace, realTime}: ReturnType<typeof newRow>) => [distance, pace, realTime];

// 400 metres in 85 seconds are 212.5 seconds a kilometre, shown as 3:33. 2400 seconds at 240 a
// kilometre are 10000 metres.
test.each([
  ['a pace gives the time', typePace(row('1000', '', ''), '43'), ['1000', '4:30', '4:30']],
  ['a time gives the pace', typeTime(row('400', '', ''), '125'), ['400', '3:33', '1:25']],
  ['"930" is 9:30', typeTime(row('', '', ''), '930'), ['', '', '9:30']],
  ['pace and time give the distance', typeTime(row('', '4:00', ''), '4000'), ['10000', '4:00', '40:00']],
  ['a distance keeps the pace', typeDistance(row('1000', '4:00', '4:00'), '2000'), ['2000', '4:00', '8:00']],
  ['without a distance it is a rest', typeDistance(row('1000', '4:00', '4:00'), '0'), ['', '4:00', '4:00']],
  ['a time of 0 is none', typeTime(row('1000', '', ''), '00'), ['1000', '', '']],
])('%s', (_, changed, expected) => expect(texts(changed)).toEqual(expected));

// The rests of 60 and 30 seconds differ on purpose: the lap keeps only the later one, while the
// totals add both up to 90.
test('rests belong to the lap before them', () => {
  const rows = [
    row('1000', '4:00', '4:00'),
    row('', '', '1:00'),
    row('', '', '0:30'),
    row('1000', '4:10', '4:10'),
  ];
  expect(lapsOf(rows)).toEqual([
    {realDistanceGPS: 1000, realRunSecond: 240, realRestSecond: 30},
    {realDistanceGPS: 1000, realRunSecond: 250},
  ]);
  expect(totalsOf(rows)).toEqual({metres: 2000, runSecond: 490, restSecond: 90, pace: '4:05'});
});

// Times are checked before the distance, so a lone rest passes the first check and fails the
// second.
test.each([
  ['no time', [row('1000', '4:00', '4:00'), row('', '', '')], '\r\n请修改第2组的数据\n'],
  ['only rests', [row('', '', '1:00')], '\r\n请输入距离\n'],
  ['nothing wrong', [row('1000', '4:00', '4:00')], undefined],
])('%s', (_, rows, fault) => expect(faultIn(rows)).toBe(fault));

// Ten minutes at 250 metres give two full kilometres and 500 metres. Minutes 370 and 371 become
// the rest, and minute 372 a stretch of its own. The slow minutes before the first stretch and
// after the last give no row.
test('a day of the health store becomes stretches with their rests', () => {
  const day = Array.from({length: 1440}, (_, minute) =>
    (minute >= 360 && minute < 370) || minute === 372 ? 250 : 20,
  );
  const split = rowsOfMinutes(day, true);
  expect(split.start).toBe(360);
  expect(split.rows.map(texts)).toEqual([
    ['1000', '4:00', '4:00'],
    ['1000', '4:00', '4:00'],
    ['500', '4:00', '2:00'],
    ['', '', '2:00'],
    ['250', '4:00', '1:00'],
  ]);
  expect(rowsOfMinutes(day, false).rows.map(texts)[0]).toEqual(['2500', '4:00', '10:00']);
});
