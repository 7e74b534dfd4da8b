/*
 * Checks how paces are worked out for a marathon target typed as hours and minutes, such as 252
 * for 2:52. Expected values are written out as literals, so a change in the pace table or in the
 * race formula shows up here. One sweep over the whole range of targets guards against paces that
 * are missing or not above zero.
 */
import {expect, test} from 'vitest';
import {forGroup, NAMED_PACES} from '@/records/workout';
import {paceData} from '@/shell/presets/colorGroups';
import {carried, getPaceDataByFinishTime, getTimeByLine, toFocusGroups} from './targetGroup';

test('a target between the rows of the table has times and paces of its own', () => {
  const group = getPaceDataByFinishTime('252');
  // 3:22 a kilometre is 202 seconds, and three times that is 606, the 10:06 expected here. The
  // colours come from the zone that encloses 252; without one they would be red and white.
  expect(group).toMatchObject({color: '#FFD700', fontColor: 'black', threeK: '10:06', fiveK: '17:56'});
  expect(group).toMatchObject({tenK: '37:23', half: '1:22:30', marathon: '2:52:00'});
  const {mile, threeK, fiveK, tenK, half, marathon} = group.pace;
  expect([mile, threeK, fiveK, tenK, half, marathon]).toEqual([
    '3:08',
    '3:22',
    '3:35',
    '3:44',
    '3:55',
    '4:05',
  ]);
  const {threshold, threshold2, recovery, aerobic, aerobic2, hyperoxia} = group.pace;
  expect([threshold, threshold2, recovery, aerobic, aerobic2, hyperoxia]).toEqual([
    '3:49',
    '3:46',
    '5:18',
    '4:55',
    '4:35',
    '4:14',
  ]);
});

// Outside the table the line through the two rows at that end is extended.
test.each([
  ['200', '2:38'],
  ['275', '4:21'],
  ['330', '4:40'],
  ['615', '8:22'],
])('the threshold pace for %s, also beyond the table', (target, pace) =>
  expect(getTimeByLine(target, 'threshold')).toBe(pace),
);

test('every pace that can be chosen is one, for every group and every target', () => {
  const targets = Array.from({length: 416}, (_, minutes) => 200 + minutes).map(target =>
    getPaceDataByFinishTime(String(target)),
  );
  const slowest = (paceMode: 'MARATHON' | 'ZIZ', groups: typeof paceData) =>
    groups.flatMap(group =>
      forGroup(
        NAMED_PACES[paceMode].map(pace => ({count: 1, distance: 1000, pace, plusMinus: -120})),
        {paceMode, group},
      ).map(row => Number(row.second1k)),
    );
  // A row without a usable pace fails as well: Number gives NaN, Math.min passes it on, and NaN is
  // not greater than 0.
  expect(Math.min(...slowest('MARATHON', targets))).toBeGreaterThan(0);
  expect(Math.min(...slowest('ZIZ', paceData.slice(1)))).toBeGreaterThan(0);
});

test('focus groups stand in order under their captions, and minutes carry over', () => {
  expect(toFocusGroups([400, 300, 300]).map(({colorNameE}) => colorNameE.trim())).toEqual([
    '',
    '300',
    '300',
    '400',
  ]);
  // 360 has 60 minutes, so it becomes 400. 650 stays although it is beyond SLOWEST, because the
  // range is not checked here.
  expect([275, 360, 345, 650].map(carried)).toEqual([315, 400, 345, 650]);
});
