/*
 * Holds the edits of the checklist as functions that return a new list and leave the old one as it
 * was. Keys for new entries come from two counters shared by the module, so countKeys has to see a
 * stored list before anything is added to it.
 */
import type {RaceCheckCategory, RaceCheckItem} from '@/types/races';
import {RECOMMENDED} from './recommended';

export const NEW_CATEGORY = '新分类';
export const NEW_ITEM = '新物品';

/** The highest keys that were given out since the app started: a key never comes twice. */
const given = {category: 0, item: 0};

/** Takes note of the keys of a list that was read. */
export function countKeys(list: readonly RaceCheckCategory[]) {
  for (const {categoryKey, itemList} of list) {
    // A missing key counts as 0. Without that, Math.max would give NaN, and so would every key
    // after it.
    given.category = Math.max(given.category, categoryKey || 0);
    for (const {itemKey} of itemList) given.item = Math.max(given.item, itemKey || 0);
  }
}

const newItem = (itemName: string): RaceCheckItem => ({itemName, itemKey: ++given.item, checked: false});
const newCategory = (categoryName: string, items: readonly string[]): RaceCheckCategory => ({
  categoryName,
  categoryKey: ++given.category,
  edit: false,
  open: true,
  itemList: items.map(newItem),
});

export const recommendedList = () =>
  RECOMMENDED.map(({categoryName, items}) => newCategory(categoryName, items));

type List = readonly RaceCheckCategory[];

/**
 * A new category comes with one unnamed item, ready to be renamed.
 */
export const addCategory = (list: List) => [...list, newCategory(NEW_CATEGORY, [NEW_ITEM])];

/**
 * A key that isn't in the list changes nothing; categories that don't match are passed on as the
 * same objects.
 */
export const changeCategory = (list: List, key: number, changes: Partial<RaceCheckCategory>) =>
  list.map(category => (category.categoryKey === key ? {...category, ...changes} : category));

export const removeCategory = (list: List, key: number) =>
  list.filter(({categoryKey}) => categoryKey !== key);

export const addItem = (list: List, key: number) =>
  list.map(category =>
    category.categoryKey === key
      ? {...category, itemList: [...category.itemList, newItem(NEW_ITEM)]}
      : category,
  );

const changeItems = (list: List, edit: (items: RaceCheckItem[]) => RaceCheckItem[]) =>
  list.map(category => ({...category, itemList: edit(category.itemList)}));

/**
 * Searches all categories, so it relies on an item key occurring once in the list.
 */
export const changeItem = (list: List, key: number, changes: Partial<RaceCheckItem>) =>
  changeItems(list, items => items.map(item => (item.itemKey === key ? {...item, ...changes} : item)));

export const removeItem = (list: List, key: number) =>
  changeItems(list, items => items.filter(({itemKey}) => itemKey !== key));

export const clearTicks = (list: List) =>
  changeItems(list, items => items.map(item => ({...item, checked: false})));

export const countTicked = ({itemList}: RaceCheckCategory) => itemList.filter(({checked}) => checked).length;
