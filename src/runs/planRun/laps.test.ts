/*
 * Checks how rows of a workout unfold into laps and how a lap is divided into planned splits.
 */
import {expect, test} from 'vitest';
import {parseRows} from '@/records/workout/notation';
import {getSpeedList, type PlannedSplit, splitAfter, splitBehind} from './laps';

test('blocks, rests in rows of their own, and groups', () => {
  // The leading /99 has no lap before it and is dropped. Within the block 30 + 90 make 120, /300
  // lengthens only the last pass to 420, and the final rest becomes 0.
  const laps = getSpeedList(
    parseRows('/99 2x400@4:00/60 (x3 2x200@3:20/30 /90 1x1000@4:00/120 ) /300 1x2000@5:00/60'),
  );
  expect(
    laps.map(lap => `${lap.group + 1}-${lap.no} ${lap.loopNo_1group} ${lap.distance}/${lap.rest}`),
  ).toEqual([
    '1-1/2 1 400/60',
    '1-2/2 1 400/60',
    '2-1/3 1 200/30',
    '2-2/3 1 200/120',
    '2-3/3 1 1000/120',
    '3-1/3 2 200/30',
    '3-2/3 2 200/120',
    '3-3/3 2 1000/120',
    '4-1/3 3 200/30',
    '4-2/3 3 200/120',
    '4-3/3 3 1000/420',
    '5-1/1 1 2000/0',
  ]);
});

test.each([
  ['1x400@3:45', '50/11 100/22 150/33 200/45 250/56 300/67 350/78 400/90'],
  ['1x130@5:00', '50/15 100/30 130/39'],
  ['1x50@3:20', '50/10'],
])('planned splits of %s', (row, expected) => {
  const [lap] = getSpeedList(parseRows(row));
  const splits: PlannedSplit[] = [];
  // Behind the last split `splitBehind` gives null, so `split` stays the same object and the loop
  // ends.
  for (let split = splitAfter(lap, 0); split !== splits.at(-1); split = splitBehind(lap, split) ?? split) {
    splits.push(split);
    expect(splitAfter(lap, split.time - 1)).toEqual(split);
  }
  expect(splits.map(({planDis, time}) => `${planDis}/${time}`).join(' ')).toBe(expected);
});
