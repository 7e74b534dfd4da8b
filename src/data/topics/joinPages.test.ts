/*
 * Pins down how pages of articles are merged, using pages made from bare number ranges. It covers
 * newest pages that touch, overlap or miss those held, following pages that overlap, and stored
 * articles with null fields.
 */
import {expect, test} from 'vitest';
import {pageOf} from '@/cloud/clients/articles';
import {joinNewest, joinNext, readCache} from './joinPages';

/** Articles by their numbers, from the first to the last. */
function page(from: number, to: number) {
  // Counts down or up as needed: page(30, 11) gives the 20 numbers 30, 29 and so on to 11.
  const step = from > to ? -1 : 1;
  const numbers = Array.from({length: Math.abs(to - from) + 1}, (_, index) => from + index * step);
  return pageOf(numbers.map(sortNo => ({title: `第${sortNo}篇`, sortNo})));
}
const numbers = ({topics}: ReturnType<typeof page>) => topics.map(({sortNo}) => sortNo);
const [desc, asc] = [{sort: 'desc'}, {sort: 'asc'}];

// With 30 held, a page down to 31 joins since 30 >= 31 - 1, while one down to 36 stands alone
// since 30 < 35.
test.each([
  ['meet those held', desc, page(30, 11), page(35, 31), page(35, 11)],
  ['leave a gap that would never be read', desc, page(30, 11), page(55, 36), page(55, 36)],
  ['change one that is held', desc, page(30, 11), page(31, 30), page(31, 11)],
  ['come after a number that was left out, oldest first', asc, page(1, 20), page(22, 25), undefined],
  ['are the whole tab', {sort: 'desc', all: 1}, page(30, 11), page(29, 1), page(29, 1)],
])('new articles that %s', (_, tab, held, added, joined) => {
  // Undefined in the table means that all of both pages remain, the held ones first.
  const all = joined ?? pageOf([...held.topics, ...added.topics]);
  expect(joinNewest(held, added, tab)).toEqual(all);
});

test('older articles follow those held, none twice', () => {
  expect(numbers(joinNext(page(30, 11), page(12, 5), desc))).toEqual(numbers(page(30, 5)));
  expect(numbers(joinNext(page(1, 20), page(19, 25), asc))).toEqual(numbers(page(1, 25)));
  // With nothing held, no number may be filtered out, so the empty page's min has to lie above 9.
  expect(joinNext(pageOf([]), page(9, 5), desc)).toMatchObject({max: 9, min: 5});
});

test('articles that an older version kept may lack something', () => {
  const {topics} = readCache('{"topics":[{"title":"热身","subTitle":null,"url":null,"sortNo":1}]}');
  expect(topics).toEqual([{title: '热身', sortNo: 1}]);
});
