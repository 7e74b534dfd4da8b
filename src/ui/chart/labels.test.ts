/*
 * Checks where `placeLabels` puts texts of size 10 in an area 300 wide and 200 high, and which
 * ones it drops.
 */
import {expect, test} from 'vitest';
import {placeLabels} from './labels';

const line = (...spots: [x: number, y: number, label?: string][]) => ({
  spots: spots.map(([x, y, label]) => ({x, y, label})),
  color: 'blue',
});
const placed = (lines: Parameters<typeof placeLabels>[0]) =>
  placeLabels(lines, 10, {top: 0, right: 300, bottom: 200}).map(({text, x, y}) => [text, x, y]);

test('labels stand above their points, in a valley below', () => {
  const zigzag = line([0, 50, '4:10'], [60, 100, '4:30'], [120, 50, '4:12']);
  // Above means 50 - 10 = 40. In the valley 100 - 10 = 90 would lie on the line, so the label goes
  // to 110. The area has no left edge, so a label may be centred on 0.
  expect(placed([zigzag])).toEqual([
    ['4:10', 0, 40],
    ['4:30', 60, 110],
    ['4:12', 120, 40],
  ]);
});

test('a label at the edge of the chart turns inwards', () => {
  const [atTop, atBottom] = [line([50, 2, '3:30']), {...line([50, 198, '6:40']), labelAt: [0, 10] as const}];
  expect(placed([atTop, atBottom])).toEqual([
    ['3:30', 50, 12],
    ['6:40', 50, 188],
  ]);
});

test('where labels are too many, the highest and the lowest point keep theirs', () => {
  const crowd = line(
    ...Array.from({length: 40}, (_, i): [number, number, string] => [i, 100 - (i % 7), `${i}`]),
  );
  // The other points lie between 94 and 100, so these two are placed first.
  crowd.spots[20].y = 40;
  crowd.spots[33].y = 160;
  const texts = placed([crowd]).map(([text]) => text);
  expect(texts).toEqual(expect.arrayContaining(['20', '33']));
  expect(texts.length).toBeLessThan(10);
});

test('the first line has the first choice, and nothing sticks out on the right', () => {
  // The first text is 27 wide, so its middle stops at 300 - 13.5 = 286.5. The second would overlap
  // it at 40 and moves to 60.
  expect(placed([line([295, 50, '10:00']), line([290, 50, '9:00'])])).toEqual([
    ['10:00', 286.5, 40],
    ['9:00', 289.5, 60],
  ]);
});
