/*
 * Checks the way of a target between its text fields and the form in which it is run and stored,
 * and the limits below which a run can't start.
 */
import {expect, test} from 'vitest';
import {runTarget, type TypedTarget, typedTarget, validateInput} from './runTarget';

/**
 * No mode and empty fields; the cases below overwrite just what they are about.
 */
const nothing = typedTarget({});

test.each<[string, Partial<TypedTarget>, boolean]>([
  ['no target needs nothing', {}, true],
  ['100 m are too few', {targetMode: 'DIS', distance: '100'}, false],
  ['101 m are enough', {targetMode: 'DIS', distance: '101'}, true],
  ['an empty distance is none', {targetMode: 'DIS'}, false],
  ['a minute is too short', {targetMode: 'TIME', minutes: '1'}, false],
  ['61 s are enough', {targetMode: 'TIME', minutes: '1', seconds: '1'}, true],
])('%s', (_, typed, isValid) => {
  expect(validateInput({...nothing, ...typed}) === undefined).toBe(isValid);
});

test('only the chosen target counts, and minutes may exceed an hour', () => {
  // The distance is there to be dropped: 75 minutes become 4500 s, and without a mode neither
  // value is kept.
  const typed = {...nothing, distance: '5000', minutes: '75'};
  expect(runTarget({...typed, targetMode: 'TIME'})).toEqual({
    targetMode: 'TIME',
    targetDistance: '',
    targetSecond: 4500,
  });
  expect(runTarget(typed)).toEqual({targetMode: 'NONE', targetDistance: '', targetSecond: ''});
});

test('a stored target fills the fields', () => {
  // 3725 s are 3600 + 2 * 60 + 5.
  expect(typedTarget({targetMode: 'TIME', targetDistance: '', targetSecond: 3725})).toEqual({
    targetMode: 'TIME',
    distance: '',
    hours: '1',
    minutes: '2',
    seconds: '5',
  });
});
