import {expect, test} from 'vitest';
import {beatPeriod, beatsUntil} from './beatTimes';

test('181 beats a minute are 331 ms apart', () => expect(beatPeriod(181)).toBe(0.331));

test.each([
  ['fills up to the limit', 10, 10, 11.2, [10, 10.5, 11], 11.5],
  ['adds nothing that is there already', 12, 10, 11.2, [], 12],
  ['keeps step after a sleep', 10, 17.1, 18.1, [17.5, 18], 18.5],
])('%s', (_, next, now, until, beats, after) => {
  expect(beatsUntil(next, 0.5, now, until)).toEqual({beats, next: after});
});
