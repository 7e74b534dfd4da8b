/*
 * Checks the runner's list of saved workouts: adding, overwriting, importing from a file and
 * appending samples. In memory a workout is found by its key and not by its place, so an open
 * workout is still found after others have gone in front. The stored list is numbered by place
 * instead, which is why some tests read the store and others GlobalState.
 */
import {beforeEach, expect, test, vi} from 'vitest';
import * as kv from '@/platform/kv';
import {LIST_FILES} from '@/records/formats/listFiles';
import {savedWorkouts} from '@/records/lists';
import {GlobalState} from '@/shell/GlobalState';
import type {GenericPlan} from '@/types/catalog';
import {addSavedWorkout, loadSample, overwriteSavedWorkout} from './savedWorkouts';

vi.mock('../platform/message', () => ({showMessage: vi.fn()}));

const KEY = 'STORAGE_KEY_MY_PLAN_LIST_1';
const workout = (name: string) => ({kbn: 'free' as const, name, plan: [{count: 1, distance: 1000}]});
const listed = (workouts: GenericPlan[]) => workouts.map(({key, name}) => `${key}${name}`).join(' ');
const stored = async () => listed(JSON.parse((await kv.get(KEY)) ?? ''));

beforeEach(async () => {
  vi.restoreAllMocks();
  await kv.set([
    [
      KEY,
      JSON.stringify([
        {key: '7', ...workout('a')},
        {key: '3', ...workout('b')},
      ]),
    ],
  ]);
  GlobalState.myPlanCount = 0;
  // Loading gives new keys: the stored 7 and 3 become 0 and 1, on which the tests below build.
  await savedWorkouts.load();
});

test('new workouts go in front, and the opened one is overwritten wherever it stands', async () => {
  await addSavedWorkout(workout('c'));
  // Key 1 still means b, although c in front has pushed it to the third place.
  expect(await overwriteSavedWorkout('1', workout('B'))).toBe(0);
  expect(await stored()).toBe('0c 1a 2B');
});

test('a workout that was deleted meanwhile is not lost', async () => {
  await overwriteSavedWorkout('9', workout('d'));
  // No workout has key 9, so d is added in front instead of replacing one.
  expect(await stored()).toBe('0d 1a 2b');
});

test('who has a workout open while a file brings others overwrites none of them', async () => {
  // Both imported workouts carry the key that the open one has; taken over as it is, it would let
  // d replace one of them.
  const planList = [workout('x'), workout('y')].map(given => ({...given, key: '0'}));
  await LIST_FILES.plan.take({planList, weekList: []});
  await overwriteSavedWorkout('0', workout('d'));
  expect(listed(GlobalState.storageMyPlanJson)).toMatch(/^\dd \dx \dy$/);
});

test('what the store refuses is taken back', async () => {
  vi.spyOn(kv, 'set').mockRejectedValueOnce(new Error('quota'));
  expect(await addSavedWorkout(workout('c'))).toBe(-3);
  expect(listed(GlobalState.storageMyPlanJson)).toBe('0a 1b');
  // A second save shows that the refused c has left no trace in what is written next.
  await addSavedWorkout(workout('d'));
  expect(await stored()).toBe('0d 1a 2b');
});

test('after an import that found no room each workout still has a key of its own', async () => {
  vi.spyOn(kv, 'set').mockRejectedValueOnce(new Error('quota'));
  expect(await LIST_FILES.plan.take({planList: [], weekList: []})).toBe(-3);
  await addSavedWorkout(workout('c'));
  // Read from memory, because the stored keys follow the places and would hide a key given twice.
  expect(listed(GlobalState.storageMyPlanJson)).toBe('2c 0a 1b');
});

test('the samples stand behind the own workouts', async () => {
  await loadSample();
  const keys = GlobalState.storageMyPlanJson.map(({key}) => Number(key));
  // Two own workouts and eighteen samples make the keys 0 to 19, so the first sample stands at
  // place 2.
  expect(keys).toEqual(Array.from({length: 20}, (_, place) => place));
  expect(GlobalState.storageMyPlanJson[2]).toMatchObject({
    kbn: 'free',
    name: '半马130',
    paceMode: 'MARATHON',
  });
});
