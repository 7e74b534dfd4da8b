import {expect, test} from 'vitest';
import {getVOT} from '@/plans/vdot';
import {fastestStretches} from './stretches';

const laps = (count: number, seconds: (index: number) => number) =>
  Array.from({length: count}, (_, index) => ({realDistanceGPS: 1000, realRunSecond: seconds(index)}));

test('only distances that the run covers, and the best VDOT of them', () => {
  const {stretches, best} = fastestStretches(
    {kbn: 'time', rows: laps(12, index => (index < 5 ? 240 : 300))},
    {},
  );
  expect(stretches.map(({name, time, from, to}) => [name, time, from, to])).toEqual([
    ['1km', '4:00', 5, ''],
    ['5km', '20:00', 1, 5],
    ['10km', '45:00', 1, 10],
  ]);
  expect(best).toEqual(getVOT(5000, 1200));
});

test('too slow or too short for a VDOT', () => {
  expect(fastestStretches({kbn: 'time', rows: laps(6, () => 600)}, {}).best).toBeUndefined();
  expect(fastestStretches({kbn: 'time', rows: laps(2, () => 300)}, {}).best).toBeUndefined();
});
