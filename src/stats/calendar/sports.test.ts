/*
 * Checks how typed hours and minutes become a duration text, including empty fields and minutes
 * beyond 59, and that unknown sports still get an icon.
 */
import {expect, test} from 'vitest';
import {durationFields, durationText, iconOf} from './sports';

test.each([
  ['1', '5', '1°05’'],
  ['', '45', '0°45’'],
  ['2', '', '2°00’'],
  ['0', '', null],
  ['', '75', '0°59’'],
])('%s hours and %s minutes are %s', (hours, minutes, text) => {
  expect(durationText(hours, minutes)).toBe(text);
  // Reading a text back and writing it again must change nothing.
  if (text) expect(durationText(...durationFields(text))).toBe(text);
});

test('a sport that this app does not know has a mark all the same', () => {
  expect(iconOf('swim')).toBe('MaterialCommunityIcons/swim');
  expect(iconOf('quidditch')).toMatch(/^MaterialCommunityIcons\//);
});
