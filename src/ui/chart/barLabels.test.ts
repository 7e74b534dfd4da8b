/*
 * Checks how `labelBars` shrinks, drops and keeps labels when bars stand close together.
 */
import {expect, test} from 'vitest';
import {labelBars} from './barLabels';

const bar = (x: number, y: number, label: string) => ({x, y, label, color: 'blue'});

test('where labels are too many, the highest bars keep theirs', () => {
  const bars = [bar(20, 60, '12.5'), bar(30, 58, '13.5'), bar(40, 120, '2'), bar(60, 100, '7 km\r\n@5:10')];
  const labels = labelBars(bars, 10, {left: 15, right: 70, slot: 10});
  expect(labels.map(({text}) => text)).toEqual(['13.5', '7 km', '@5:10', '2']);
  const [, above, below] = labels;
  // The slot of 10 less the gap of 2 gives at most 8, so the size ends at its floor of 8, which is
  // also the distance between lines.
  expect(below.y - above.y).toBe(8);
  for (const {x, width} of labels) expect([x - width / 2 >= 15, x + width / 2 <= 70]).toEqual([true, true]);
});
