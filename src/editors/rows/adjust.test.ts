import {expect, test} from 'vitest';
import {adjustRow, openAdjustment, withEntry} from './adjust';

const row = {count: 5, distance: 400, pace: '5k', rest: 60, plusMinus: 5};

test('what was adjusted comes back as it was entered; the slowest groups share the last value', () => {
  const entries = [
    {name: 300, value: 6},
    {name: 330, value: 4},
  ];
  const adjusted = adjustRow(row, {...openAdjustment(row), plusMinus: -10, teamCount: entries});
  expect(adjusted).toEqual({
    ...row,
    plusMinus: -10,
    teamCount: [
      {name: 300, op: 'LE', count: 6},
      {name: 330, op: 'GE', count: 4},
    ],
  });
  if (typeof adjusted === 'string') return;
  const again = openAdjustment(adjusted);
  expect(again.teamCount).toEqual(entries);
  expect(adjustRow(adjusted, {...again, plusMinus: 0, teamCount: []})).toEqual({
    count: 5,
    distance: 400,
    pace: '5k',
    rest: 60,
  });
});

test('a refused adjustment leaves the row alone', () => {
  const before = structuredClone(row);
  const half = {...openAdjustment(row), plusMinus: 99};
  expect(adjustRow(row, {...half, teamRest: [{name: 300, value: ''}]})).toBe('\n休息还有未输入的项目');
  expect(adjustRow(row, {...half, teamPace: [{name: 300, value: '5k'}]})).toMatch('按组调整');
  expect(row).toEqual(before);
});

test('entries go on by a quarter of an hour, up to six', () => {
  const names = (count: number) => {
    let entries = withEntry([], 5);
    for (let more = 0; more < count; more++) entries = withEntry(entries, 5);
    return entries.map(({name}) => name);
  };
  expect(names(9)).toEqual([300, 315, 330, 345, 400, 415]);
});
