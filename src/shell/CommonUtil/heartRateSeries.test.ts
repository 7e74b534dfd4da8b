/*
 * Generated readings are packed, widened and packed again, with the same elapsed time and limit
 * given to both functions, since a series without marks is judged by them. The marks are then
 * falsified or dropped to see how a series is told apart without them. The hexadecimal form is
 * checked on its own.
 */
import {expect, test} from 'vitest';
import {compressHeart2, decompressHeart2, recoveryZipHR, zipHeartGraphData} from './heartRateSeries';

const LONGEST = 600;
/** Climbs and falls, so that no three neighbours look like a packed group for long. */
const readings = (count: number) => Array.from({length: count}, (_, second) => 120 + ((second * 7) % 40));

// 800 values make groups of floor(800 / 600 * 3) = 4, so 3 * (200 + 1) = 603 values; 799 make
// groups of 3 and would need 801.
test.each([
  ['600 values', 600, 600],
  ['799 values: packed it would be longer', 799, 799],
  ['800 values', 800, 603],
  ['an hour', 3600, 603],
  ['four hours', 14_400, 603],
])('%s', (_, count, stored) => {
  const plain = readings(count);
  const series = zipHeartGraphData({heartRateData: plain}, count, LONGEST);
  expect(series.heartRateData).toHaveLength(stored);
  const wide = recoveryZipHR(count, series, LONGEST);
  // 201 groups of 4 widen to 804; the stored length cuts them to 800.
  expect(wide).toHaveLength(count);
  expect(Math.max(...wide)).toBe(Math.max(...plain));
  expect(zipHeartGraphData(series, count, LONGEST)).toEqual(series);
});

test('a group is the lowest, the mean and the highest reading; seconds without one do not count', () => {
  const values = [...readings(800)];
  // Neighbouring groups share a reading: 104 ends the first and starts the second. The first mean
  // is floor(305 / 3) = 101.
  values.splice(0, 10, 0, 100, 101, 0, 104, 0, 0, 0, 0, 0);
  const packed = zipHeartGraphData({heartRateData: values}, 800, LONGEST).heartRateData;
  expect(packed?.slice(0, 6)).toEqual([100, 101, 104, 104, 104, 104]);
  // 800 divides by 4, so a last, empty group starts at 800.
  expect(packed?.slice(-3)).toEqual([0, 0, 0]);
});

test('marks that no longer fit the series are ignored and cleared', () => {
  const edited = {heartRateData: readings(900), heartRateGroup: 18, heartRateLength: 3600};
  expect(recoveryZipHR(3600, edited, LONGEST)).toEqual(edited.heartRateData);
  expect(zipHeartGraphData({...edited, heartRateData: readings(500)}, 500, LONGEST)).toEqual({
    heartRateData: readings(500),
  });
});

test('tells old packed series, which have no mark, from plain ones', () => {
  const {heartRateData} = zipHeartGraphData({heartRateData: readings(3600)}, 3600, LONGEST);
  // 201 groups of 18, with no stored length to cut them.
  expect(recoveryZipHR(3600, {heartRateData}, LONGEST)).toHaveLength(3618);
  expect(zipHeartGraphData({heartRateData}, 3600, LONGEST)).toEqual({heartRateData});

  // Too long to be packed: the bound is 3600 * 0.75 + 3 = 2703.
  const strapFoundLate = {heartRateData: readings(3000)};
  expect(recoveryZipHR(3600, strapFoundLate, LONGEST)).toEqual(strapFoundLate.heartRateData);
  // Short enough, but second 23 falls from 154 to 121 inside a triple.
  const halfARun = {heartRateData: readings(1800)};
  expect(recoveryZipHR(3600, halfARun, LONGEST)).toEqual(halfARun.heartRateData);
  expect(recoveryZipHR(3600, {}, LONGEST)).toEqual([]);
});

test('the cloud form is two digits a value', () => {
  expect(compressHeart2([72, 10, 255])).toBe('480aff');
  expect(decompressHeart2('480AFf')).toEqual([72, 10, 255]);
  expect(decompressHeart2('480af')).toEqual([72, 10]);
  expect(decompressHeart2('48-1')).toEqual([72, 0]);
});
