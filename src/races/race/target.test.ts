/*
 * Pins how a race target is read, named, converted and spoken, including the odd inputs that are
 * easy to break.
 */
import {expect, test} from 'vitest';
import {kilometresOf, nameOfDistance, spokenTarget, toRaceDistance, typedFinish} from './target';

// Minutes above 59 are kept as typed: "370" stays "3:70" and isn't carried over to "4:10".
test.each([
  ['300', '3:00'],
  ['125', '1:25'],
  ['39', '0:39'],
  ['5', '0:05'],
  ['370', '3:70'],
  ['', null],
  ['000', null],
])('a finish typed as "%s" is %s', (digits, expected) => {
  expect(typedFinish(digits)).toBe(expected);
});

// 21.0975 km are 21097.5 metres and are stored as 21097, so the way back must recognise that
// number to give the exact half again.
test.each([
  [undefined, 42.195, '全马', 42_195],
  [21_097, 21.0975, '半马', 21_097],
  [10_000, 10, '10km', 10_000],
  [15_000, 15, '', 15_000],
])('a plan day over %s m', (metres, km, name, stored) => {
  expect([kilometresOf(metres), nameOfDistance(km), toRaceDistance(km)]).toEqual([km, name, stored]);
});

// The double space in the first sentence is the place of the hour 0, which is left out.
test('a target is said digit by digit', () => {
  const target = {name: '', distance: 10, distanceName: '10km'};
  expect(spokenTarget({...target, finishTime: '0:39', isGunTime: false})).toBe(
    '10公里  3 9 Stridon  跑净成绩',
  );
  expect(spokenTarget({...target, finishTime: '1:05', isGunTime: true})).toBe(
    '10公里 1 0 5 Stridon  跑枪声成绩',
  );
});
