import {GlobalState} from '@/shell/GlobalState';
import {
  GetMyPlanList,
  GetMyWeekPlanList,
  type SaveCode,
  SetMyPlanList_ALL,
  SetMyWeekPlanList_ALL,
} from '@/shell/LocalStore';
import type {GenericPlan} from '@/types/catalog';
import type {PlanDay} from '@/types/plan';

/*
 * The runner's own plans: dated plan days and undated saved workouts. Both lists live in `GlobalState` and are stored
 * whole. Whoever changes one does it here, so that no change is lost and none is shown that wasn't stored.
 */

let last: Promise<unknown> = Promise.resolve();

function inTurn<Result>(operation: () => Promise<Result>): Promise<Result> {
  const result = last.then(operation);
  last = result.catch(() => {});
  return result;
}

let loaded = false;

async function load() {
  try {
    GlobalState.storageMyWeekPlanJson = await GetMyWeekPlanList();
    const workouts = await GetMyPlanList();
    GlobalState.storageMyPlanJson = workouts.map((workout, place) => ({...workout, key: String(place)}));
    loaded = true;
  } catch {
    // The store has told the user, and it writes nothing over a list that it couldn't read.
  }
  GlobalState.myPlanCount = GlobalState.storageMyPlanJson.length;
}

/** Reads both lists into `GlobalState` and numbers the saved workouts by their places. */
export const loadMyPlans = () => inTurn(load);

function change(apply: () => () => void, store: () => Promise<SaveCode>): Promise<SaveCode> {
  return inTurn(async () => {
    if (!loaded) await load();
    const undo = apply();
    const code = await store();
    if (code !== 0) undo();
    return code;
  });
}

export function changePlanDays(edit: (days: readonly PlanDay[]) => PlanDay[]): Promise<SaveCode> {
  return change(() => {
    const before = GlobalState.storageMyWeekPlanJson;
    GlobalState.storageMyWeekPlanJson = edit(before);
    return () => {
      GlobalState.storageMyWeekPlanJson = before;
    };
  }, SetMyWeekPlanList_ALL);
}

export function changeSavedWorkouts(
  edit: (workouts: readonly GenericPlan[]) => GenericPlan[],
): Promise<SaveCode> {
  return change(() => {
    const {storageMyPlanJson, myPlanCount} = GlobalState;
    GlobalState.storageMyPlanJson = edit(storageMyPlanJson);
    return () => Object.assign(GlobalState, {storageMyPlanJson, myPlanCount});
  }, SetMyPlanList_ALL);
}
