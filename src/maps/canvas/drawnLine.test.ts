/*
 * Checks which parts of a line `drawLine` makes anew as its list is changed in place. `toBe`
 * matters here, since the engine skips a part only when it is the same object.
 */
import {expect, test} from 'vitest';
import {asHeld} from './datum';
import {drawLine} from './drawnLine';

const points = (count: number, from = 0) =>
  Array.from({length: count}, (_, place) => ({latitude: 50, longitude: from + place}));
const longitudes = (part: ReturnType<typeof drawLine>['end']) =>
  part.geometry.coordinates.map(segment => segment.map(([longitude]) => longitude));

test('a line that grows in place sends only its end, joined to what is there; its gaps stay open', () => {
  const track = [points(3)];
  const first = drawLine(track, asHeld);
  expect(longitudes(first.settled)).toEqual([[0, 1, 2]]);
  expect(drawLine(track, asHeld, first)).toBe(first);

  track[0].push(...points(2, 3));
  track.push(points(2, 10), points(1, 20));
  // Three points are settled, so the end begins again at longitude 2 to join them. The run with
  // the single point 20 is left out until it has a second.
  const grown = drawLine(track, asHeld, first);
  expect(grown.settled).toBe(first.settled);
  expect(longitudes(grown.end)).toEqual([
    [2, 3, 4],
    [10, 11],
  ]);

  track[2].push(...points(600, 21));
  const long = drawLine(track, asHeld, grown);
  // 608 points less 3 settled are more than the end may hold, so everything is settled and the end
  // is empty.
  expect(long.settled.geometry.coordinates.map(({length}) => length)).toEqual([5, 2, 601]);
  expect(longitudes(long.end)).toEqual([]);
});

test('a dot stands where each run begins, so that a map of the whole country shows it', () => {
  const {starts} = drawLine([points(3), points(1, 50), points(2, 100)], asHeld);
  expect(starts.features.map(({geometry}) => geometry.coordinates)).toEqual([
    [0, 50],
    [100, 50],
  ]);
});

test('a line that was shortened or exchanged is drawn anew', () => {
  const track = [points(5)];
  const first = drawLine(track, asHeld);
  track[0].pop();
  expect(longitudes(drawLine(track, asHeld, first).settled)).toEqual([[0, 1, 2, 3]]);
  expect(longitudes(drawLine([points(5, 7)], asHeld, first).settled)).toEqual([[7, 8, 9, 10, 11]]);
});
