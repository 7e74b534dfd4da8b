/*
 * Checks how plan items become rows of text and how the planned laps add up.
 */
import {expect, test} from 'vitest';
import {getPlanTotals, toPlanRow} from './planRows';

test('the plan shows what is run, its blocks, and rests of their own', () => {
  // Rests come both as text and as number. The third item has a pace but no distance, so it counts
  // as a mere rest and its pace is dropped.
  const rows = [
    {count: 5, distance: 0, repeatStart: true},
    {count: 2, distance: 400, pace: '4:00', planTime: '1:36', rest: '60', timeMode: true},
    {count: 1, distance: 0, pace: '4:00', rest: 90},
    {count: 2, distance: 0, repeatEnd: true},
  ];
  expect(rows.map(toPlanRow)).toMatchObject([
    {kind: 'repeatStart', what: '重复 5次'},
    {kind: 'run', what: '2*400', isTimed: true, pace: '4:00', time: '1:36', rest: '1:00'},
    {kind: 'run', what: '', pace: '', rest: '1:30'},
    {kind: 'repeatEnd', what: '重复结束'},
  ]);
});

test('the planned totals count every lap', () => {
  const lap = {distance: 400, planRunSecond: 96, rest: 60};
  // Three laps of 96 s are 288 s, or 4:48, and over 1200 m that is 4:00 per km. The last lap has
  // no rest, so 2 * 60 s remain.
  expect(getPlanTotals([lap, lap, {...lap, rest: 0}])).toEqual({
    distance: 1200,
    pace: '4:00',
    time: '4:48',
    rest: '2:00',
  });
  expect(getPlanTotals([])).toMatchObject({distance: 0, pace: ''});
});
