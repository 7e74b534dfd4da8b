/*
 * Checks which percentages may end each zone below the highest, and that moving an end moves the
 * start of the zone above.
 */
import {expect, test} from 'vitest';
import {garmin935Zone} from '@/shell/presets/zones';
import {endsOf, withEnd} from './zoneSettings';

test('a zone ends where the one above still has room, and no percentage is left between them', () => {
  const offered = (row: number) => [endsOf(garmin935Zone, row)[0], endsOf(garmin935Zone, row).at(-1)];
  // Row 4 starts blank, which `Number` reads as 0, so its choices begin at 1.
  expect([1, 2, 3, 4].map(offered)).toEqual([
    [90, 98],
    [86, 93],
    [76, 86],
    [1, 82],
  ]);
  const zones = withEnd(withEnd(garmin935Zone, 1, 98), 4, 1);
  expect(zones.map(({from_percent, to_percent}) => `${from_percent}-${to_percent}`)).toEqual([
    '99-100',
    '89-98',
    '85-88',
    '2-84',
    '  -1',
  ]);
});
