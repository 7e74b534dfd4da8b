/*
 * Checks that keys go on from those given or read, and that ticks are set, counted and cleared.
 * The counters live in the module under test and aren't reset, so the first test has to run first:
 * it expects keys from 1.
 */
import {expect, test} from 'vitest';
import type {RaceCheckCategory} from '@/types/races';
import {
  addCategory,
  addItem,
  changeItem,
  clearTicks,
  countKeys,
  countTicked,
  recommendedList,
} from './checklist';

const itemKeys = (list: readonly RaceCheckCategory[]) =>
  list.flatMap(({itemList}) => itemList.map(({itemKey}) => itemKey));

test('keys go on from all that were given, and never come twice', () => {
  const first = recommendedList();
  expect(first.map(({categoryKey}) => categoryKey)).toEqual([1, 2, 3, 4, 5, 6]);
  expect(itemKeys(first)).toEqual(Array.from({length: 63}, (_, index) => index + 1));
  expect(itemKeys(recommendedList())[0]).toBe(64);

  // Keys 40 and 200 lift the counters, so the new category gets 41, its first item 201, and the
  // item added to it 202.
  countKeys([{categoryName: '雨具', categoryKey: 40, itemList: [{itemName: '伞', itemKey: 200}]}]);
  const [added] = addItem(addCategory([]), 41);
  expect([added.categoryKey, ...itemKeys([added])]).toEqual([41, 201, 202]);
});

test('ticks are counted and cleared', () => {
  const list = recommendedList();
  const ticked = changeItem(list, list[0].itemList[0].itemKey, {checked: true});
  expect(ticked.map(countTicked)).toEqual([1, 0, 0, 0, 0, 0]);
  expect(clearTicks(ticked).map(countTicked)).toEqual([0, 0, 0, 0, 0, 0]);
});
