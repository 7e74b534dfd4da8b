import {expect, test} from 'vitest';
import {getStepFigures} from './stepFigures';

test.each([
  [{distance: 10000, runSecond: 2700}, [8000, '1.25', 177]],
  [{distance: 0, runSecond: 0}, [8000, '', '']],
])('steps, stride and cadence of %j', (totals, expected) =>
  expect(getStepFigures(8000, totals).map(({value}) => value)).toEqual(expected),
);
