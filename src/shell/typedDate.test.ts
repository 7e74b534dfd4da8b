import {expect, test} from 'vitest';
import {readTypedDate} from './typedDate';

test.each([
  ['2024-02-29', '2024-02-29'],
  ['2024-2-9', '2024-02-09'],
  ['20240209', '2024-02-09'],
  ['2024-02-30', undefined],
  ['2023-02-29', undefined],
  ['2024-13-01', undefined],
  ['2024-02', undefined],
  ['--', undefined],
])('%s', (typed, date) => expect(readTypedDate(typed)).toBe(date));
