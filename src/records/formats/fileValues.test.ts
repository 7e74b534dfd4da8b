import {expect, test} from 'vitest';
import {readTime} from './fileValues';

test.each([
  '2024-05-01T00:00:00Z',
  '2024-05-01t00:00:00z',
  '2024-05-01 08:00:00',
  '2024-05-01T08:00:00.000+08:00',
  '2024-05-01 08:00:00 +0800',
  '2024-05-01T08:00:00 +08:00',
  '1714521600000',
])('%s is read as a time, on phones too', text => {
  expect(readTime(text)).toBe(Date.UTC(2024, 4, 1));
});
