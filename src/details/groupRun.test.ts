import {expect, test} from 'vitest';
import {groupLook, newTarget, withAdvice, withPlusMinus} from './groupRun';

test('who met the paces of a faster target is told so, once', () => {
  const laps = Array.from({length: 4}, () => ({
    pace: '5k',
    distance: 1000,
    planRunSecond: 225,
    realDistance: 1000,
    realRunSecond: 215,
  }));
  const run = {
    kbn: 'ziz' as const,
    date: '2024-05-10',
    from: 'RESULT_LIST' as const,
    paceMode: 'MARATHON' as const,
    colorNameE: '300',
  };
  expect(newTarget(run, laps)).toBe('252');
  expect(newTarget({...run, paceMode: 'ZIZ', colorNameE: 'Red'}, laps)).toBe('');
  expect(withAdvice('累', '252')).toBe('累\n建议升组 252');
  expect(withAdvice('累\n建议升组 252', '252')).toBe('累\n建议升组 252');
  expect(withAdvice('', '')).toBe('');
});

test('laps know how much slower or faster their row was, also the first', () => {
  const laps = [{oldGroup: 0}, {oldGroup: 1}, {}];
  expect(withPlusMinus(laps, [{plusMinus: 5}, {plusMinus: 0}])).toEqual([
    {oldGroup: 0, plusMinus: 5},
    {oldGroup: 1},
    {},
  ]);
});

test('an old run may not know the name of its group', () => {
  const run = {kbn: 'ziz' as const, date: '2018-05-10', from: 'RESULT_LIST' as const};
  expect([groupLook(run)?.titleEnd, groupLook({...run, colorNameE: 'Volt'})?.titleEnd]).toEqual([
    'Pace',
    'PaceVolt',
  ]);
});
