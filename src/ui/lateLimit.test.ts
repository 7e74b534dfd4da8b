/*
 * Checks what an owner gets of a long text and what its field shows meanwhile.
 */
import {expect, test} from 'vitest';
import {cutText, shownText} from './lateLimit';

test.each([
  ['小王子', '小王子'],
  ['xiaowangzi', 'xiaowang'],
  ['1234567😀', '1234567'],
  ['123456😀9', '123456😀'],
])('of %s the owner gets %s', (typed, owned) => {
  // An emoji takes two units: after seven digits only its first half fits into 8, so it goes
  // altogether.
  expect(cutText(typed, 8)).toBe(owned);
});

test('a field shows a word that is too long by its sound, but follows an owner who changes or empties it', () => {
  expect(shownText('xiaowang', 'xiaowangzi', 8)).toBe('xiaowangzi');
  expect(shownText('a,b', 'a，b', 8)).toBe('a,b');
  expect(shownText('', 'xiaowangzi', 8)).toBe('');
});
