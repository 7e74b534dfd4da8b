import {expect, test} from 'vitest';
import {DEFAULT_paceDataMarathon} from '@/shell/presets/marathonGroups';
import type {PlanItem} from '@/types/plan';
import {fitsMode, getDayPlanDistance, isMarahonPlan, isZizPlan} from './plan';

const group = DEFAULT_paceDataMarathon.find(({name}) => name === '315')!;

const block: PlanItem[] = [
  {repeatStart: true, count: '5'},
  {count: 1, distance: 400},
  {repeatEnd: true},
  {count: 1, distance: 2000},
];
const forGroups: PlanItem[] = [
  {
    count: 4,
    distance: 1000,
    teamCount: [
      {op: 'LE', name: 300, count: 6},
      {op: 'LE', name: '330', count: 5},
    ],
    teamDistance: [{op: 'GE', name: '400', distance: 800}],
  },
];
/** Recovery pace of the group is 5:59, with one second more 6:00. */
const timed: PlanItem[] = [{count: 2, timeMode: true, planTime: '30:00', pace: '恢复', plusMinus: 1}];

test.each<[string, Parameters<typeof getDayPlanDistance>[0], number]>([
  ['no day', undefined, 0],
  ['a route', {kbn: 'track', trackDistance: '5400.7'}, 5400],
  ['a race in a slot of a week', {plan: {kbn: 'race', raceDistance: 21097}}, 21097],
  ['a free run without a target', {kbn: 'time', targetDistance: ''}, 0],
  ['a repeated block', {kbn: 'free', plan: block}, 4000],
  ['the same in a slot of a week', {plan: {kbn: 'free', plan: {planList: block}}}, 4000],
  ['counts and distances for some groups', {kbn: 'ziz', plan: {planList: forGroups}}, 5000],
  [
    'timed rows at the paces of the group',
    {kbn: 'ziz', plan: {paceMode: 'MARATHON', planList: timed}},
    10000,
  ],
  [
    'timed rows at a pace of a colour group',
    {kbn: 'ziz', plan: [{...timed[0], pace: '10k', distance: 7000}]},
    14000,
  ],
  ['timed rows at a plain pace', {kbn: 'free', plan: [{...timed[0], pace: '5:00'}]}, 12000],
])('planned metres: %s', (_, day, metres) => expect(getDayPlanDistance(day, group)).toBe(metres));

test('the labels of its rows tell which groups a plan is for', () => {
  const fits = (pace: string) => [isZizPlan([{pace}]), isMarahonPlan([{pace}])];
  expect(['5k', '恢复', 'Long', '3:55'].map(fits)).toEqual([
    [true, true],
    [false, true],
    [true, false],
    [true, true],
  ]);
});

test('groups take a plan only if they have all its paces', () => {
  const fits = (pace: string) => [fitsMode([{pace}], 'ZIZ'), fitsMode([{pace}], 'MARATHON')];
  expect(['5k', '有氧', '高氧', '3k', 'Long', '3:55'].map(fits)).toEqual([
    [true, true],
    [false, true],
    [false, true],
    [false, true],
    [true, false],
    [true, true],
  ]);
  expect(fitsMode([{pace: '5k', teamPace: [{name: 300, op: 'LE', pace: '恢复'}]}], 'ZIZ')).toBe(false);
});
