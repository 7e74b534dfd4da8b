/*
 * Checks where pace zones may end and that moving an end also moves the start of the next zone.
 */
import {expect, test} from 'vitest';
import {defaultZones, endsOf, withEnd} from './paceZones';

test('zones lie side by side, and each keeps at least two paces', () => {
  const zones = defaultZones();
  const ends = (of: typeof zones) => of.map((_, zone) => [endsOf(of, zone)[0], endsOf(of, zone).at(-1)]);
  expect(ends(zones)).toEqual([
    ['2:01', '4:18'],
    ['4:02', '4:43'],
    ['4:22', '5:18'],
    ['4:47', '5:48'],
    ['5:22', '9:58'],
    [undefined, undefined],
  ]);
  // Ending zone 4 at 9:58 leaves the last zone with 9:59 alone.
  const changed = withEnd(withEnd(zones, 0, '4:10'), 4, '9:58');
  expect(changed.map(({from, to}) => `${from}-${to}`)).toEqual([
    '2:00-4:10',
    '4:11-4:20',
    '4:21-4:45',
    '4:46-5:20',
    '5:21-9:58',
    '9:59-9:59',
  ]);
  // Zone 1 now starts at 4:11, so 4:12 is its earliest end.
  expect(endsOf(changed, 1)[0]).toBe('4:12');
});
