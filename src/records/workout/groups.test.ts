import {expect, test} from 'vitest';
import {paceData} from '@/shell/presets/colorGroups';
import {DEFAULT_paceDataMarathon} from '@/shell/presets/marathonGroups';
import type {PlanItem} from '@/types/plan';
import {forGroup, type Pacing} from './groups';
import {lacking} from './overrides';
import {withRights} from './rights';

const marathon = (code: string): Pacing => ({
  paceMode: 'MARATHON',
  group: DEFAULT_paceDataMarathon.find(({name}) => name === code)!,
});
const red: Pacing = {paceMode: 'ZIZ', group: paceData[6]};
const row = (fields: PlanItem): PlanItem => ({count: 3, distance: 400, pace: '节奏', rest: 60, ...fields});

test.each<[string, Pacing, PlanItem, PlanItem]>([
  [
    'a pace a little faster than its name',
    marathon('330'),
    {plusMinus: -5},
    {second1k: 275, time1k: '4:35', planTime: '1:50'},
  ],
  [
    'a row by time',
    marathon('330'),
    {timeMode: true, planTime: '20:00', plusMinus: -5},
    {distance: 4363, planTime: '20:00'},
  ],
  ['a pace that is written out', marathon('330'), {pace: '5:00'}, {second1k: 300, planTime: '2:00'}],
  ['a pace of a colour group', red, {pace: 'Long'}, {second1k: 392}],
  ['a name that the group lacks, though it has digits', red, {pace: '3k'}, {second1k: 0, planTime: '0:00'}],
])('%s', (_, pacing, fields, expected) => expect(forGroup([row(fields)], pacing)[0]).toMatchObject(expected));

const forSome = row({
  teamCount: [
    {name: 315, op: 'LE', count: 6},
    {name: '345', op: 'LE', count: 5},
    {name: 400, op: 'GE', count: 4},
  ],
});

test('groups have values of their own; where a row names none, those of the group before stay', () => {
  const counts = ['300', '330', '415', '350'].map(code => forGroup([forSome], marathon(code))[0].count);
  expect(counts).toEqual([6, 5, 4, 3]);
  expect(forGroup(forGroup([forSome], marathon('300')), marathon('350'))[0].count).toBe(6);
  expect(forGroup([forSome], red)[0].count).toBe(3);
  expect(lacking(forGroup([row({teamRest: [{name: 300, op: 'LE', rest: ''}]})], marathon('300')))).toEqual([
    '\r\n计划有误，teamRest缺少rest',
  ]);
});

test('in a run what was begun keeps its values, and what is over its pace as well', () => {
  const before = forGroup([forSome, forSome, forSome], marathon('330'));
  const marked = withRights(before, {current: 1, repetition: 2, pass: 1});
  const rows = forGroup(marked, marathon('415'), 2);
  expect(rows.map(({count, second1k}) => [count, second1k])).toEqual([
    [5, 280],
    [5, 340],
    [4, 340],
  ]);
});

test('a block that is run again takes the new paces, but no other counts', () => {
  const block = [
    {repeatStart: true, count: 3, distance: 0},
    forSome,
    forSome,
    {repeatEnd: true, distance: 0},
  ];
  const marked = withRights(forGroup(block, marathon('330')), {current: 2, repetition: 1, pass: 2});
  const rows = forGroup(marked, marathon('415'), 3);
  expect(rows.slice(1, 3).map(({count, second1k}) => [count, second1k])).toEqual([
    [5, 340],
    [5, 340],
  ]);
});
