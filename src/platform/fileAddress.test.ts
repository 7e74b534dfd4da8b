import {expect, test} from 'vitest';
import {addressOf, pathOf} from './fileAddress';

test.each([
  ['/data/import//五 公里#1 100%.gpx', '/data/import/五 公里#1 100%.gpx'],
  ['/data/import/', '/data/import'],
])('%s survives the way through an address', (path, back) => {
  expect(addressOf(path)).not.toMatch(/[ #]|%(?![0-9A-F]{2})/);
  expect(pathOf(addressOf(path))).toBe(back);
});

test('one file has one path on iOS', () => {
  expect(pathOf('file:///private/var/mobile/Inbox/a.gpx')).toBe('/var/mobile/Inbox/a.gpx');
  expect(pathOf('content://files/1')).toBe('content://files/1');
});
