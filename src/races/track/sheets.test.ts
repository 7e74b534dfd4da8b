/*
 * Checks the sorted lists, the CSV texts and the points of the pace line against results worked
 * out by hand. One race serves most tests: `followAthletes` turns a few presses into the athletes'
 * laps and totals, with a lap left out, a runner without any lap and names that are awkward in a
 * CSV.
 */
import {expect, test} from 'vitest';
import {followAthletes, lapsOf} from './athletes';
import {lapPacePoints} from './lapPacePoints';
import {athleteCsv, inFileName, lapPlan, raceCsv, sortAthletes} from './sheets';

const setup = {
  day: '2026-05-01',
  raceName: '=1+1, "决赛"',
  distance: 2200,
  lapDistance: 400,
  ...lapsOf(2200, 400),
  athletList: [
    {bibNo: '9', name: 'A,B'},
    {bibNo: '10', name: '+86'},
    {bibNo: '2', name: '乙'},
  ],
};
/**
 * Lap 2 of the first runner has no press. Lap 3 therefore takes 290 − 120 = 170 s, and its pace is
 * that of 800 m: 212.5 s/km, or 3:33.
 */
const presses = [
  {athlete: 0, lap: 1, at: 120_000},
  {athlete: 0, lap: 3, at: 290_000},
  {athlete: 0, lap: 4, at: 370_000},
  {athlete: 2, lap: 1, at: 100_000},
];
const race = {
  ...setup,
  fireTime: '9:00:00',
  fireTimeMillisecond: 1,
  stopTime: '9:10:00',
  athletList: [...followAthletes(setup)(presses, 0)],
};

test('sheets come back whole out of a spreadsheet', () => {
  // An apostrophe keeps a spreadsheet from reading a leading = or + as a formula. Commas and
  // quotes put a cell in quotes, with its own quotes doubled.
  expect(raceCsv(race)).toBe(`赛事,"'=1+1, ""决赛"""
发令时间,9:00:00,比赛距离,2200
结束时间,9:10:00,单圈距离,400,(5圈200米)
,
号码,昵称,距离,时间,配速
9,"A,B",1800,6:10,3:26
10,'+86,0,0:00,
2,乙,600,1:40,2:47
`);
  // Five lines of heading are skipped. The first lap is 600 m long, as it takes in the 200 m that
  // are left over from five laps.
  expect(athleteCsv(race, race.athletList[0]).split('\n').slice(5, 13)).toEqual([
    '跑步时间,6:10,完成距离,1800',
    '平均配速,3:26,平均时速,17.5',
    ',',
    '圈,累计距离,累计时间,分段时间,分段配速',
    '1,600,2:00,2:00,3:20',
    '2,1000,,,',
    '3,1400,4:50,2:50,3:33',
    '4,1800,6:10,1:20,3:20',
  ]);
  expect([lapPlan(race), lapPlan({lapCount: 12, remainder: 0}), inFileName('a/b\\c')]).toEqual([
    '(5圈 200米 )',
    '(12圈)',
    'a_b_c',
  ]);
});

test('bibs are sorted as texts, times as numbers', () => {
  const bibs = (...by: ['bibNo' | 'totalSecond', 'asc' | 'desc']) =>
    sortAthletes(race.athletList, ...by).map(({bibNo}) => bibNo);
  // As texts '10' comes before '2', and '2' before '9'.
  expect([bibs('bibNo', 'desc'), bibs('bibNo', 'asc')]).toEqual([
    ['9', '2', '10'],
    ['10', '2', '9'],
  ]);
  expect(bibs('totalSecond', 'desc')).toEqual(['9', '2', '10']);
});

test('the line of the laps passes only where the pace changes, at exact speeds', () => {
  const lap = (lapNo: number, lapSecond: number, lapPace: string) => ({
    lapNo,
    lapSecond,
    lapPace,
    realRunLap: 400,
    totalSecond: 0,
    lapTime: '',
  });
  const paces = [...Array(3).fill([80, '3:20']), [85, '3:33'], [0, ''], [170, '3:33'], [78, '3:15']];
  const points = lapPacePoints(paces.map(([second, pace], index) => lap(index + 1, second, pace)));
  // Lap 2 is left out, having the same pace on both sides, and so is lap 5, which has no time.
  expect(points.map(({x}) => x)).toEqual([1, 3, 4, 6, 7]);
  // Laps 4 and 6 are equally fast: 400 m in 85 s, and 800 m in 170 s.
  expect(points[3].y).toBeCloseTo(points[2].y);
});
