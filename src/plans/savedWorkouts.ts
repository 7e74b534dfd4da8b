import {numbered, savedWorkouts} from '@/records/lists';
import {copyJson} from '@/shell/CommonUtil';
import type {SaveCode} from '@/shell/LocalStore';
import type {GenericPlan} from '@/types/catalog';
import {hasName, planSaved} from './planDays';
import {SAMPLES} from './samples';

type NewWorkout = Omit<GenericPlan, 'key'>;

const withKey = (workout: NewWorkout) => numbered(copyJson(workout));

/** Puts a new workout in front of the saved ones. */
export const addSavedWorkout = (workout: NewWorkout): Promise<SaveCode> =>
  savedWorkouts.change(workouts => [withKey(workout), ...workouts]);

/** Gives the saved workout with that key another name and other rows. One that is gone meanwhile is saved anew. */
export const overwriteSavedWorkout = (key: string, workout: NewWorkout): Promise<SaveCode> =>
  savedWorkouts.change(workouts => {
    if (!workouts.some(saved => saved.key === key)) return [withKey(workout), ...workouts];
    const {name, plan} = copyJson(workout);
    return workouts.map(saved => (saved.key === key ? {...saved, name, plan} : saved));
  });

export const deleteSavedWorkout = (key: string): Promise<SaveCode> =>
  savedWorkouts.change(workouts => workouts.filter(workout => workout.key !== key));

/** Takes the workout from one place of the list and puts it at another. */
export const moveSavedWorkout = (from: number, to: number): Promise<SaveCode> =>
  savedWorkouts.change(workouts => {
    const others = workouts.filter((_, place) => place !== from);
    return [...others.slice(0, to), workouts[from], ...others.slice(to)];
  });

/** What a save dialog does: asks for a missing name, stores the workout and says so. Answers whether it is stored. */
export async function saveWorkout(workout: NewWorkout, overwrittenKey?: string): Promise<boolean> {
  if (!hasName(workout)) return false;
  const isNew = overwrittenKey === undefined;
  const code = await (isNew ? addSavedWorkout(workout) : overwriteSavedWorkout(overwrittenKey, workout));
  if (code === 0) planSaved('ZIZ_Plan');
  return code === 0;
}

/** Adds the sample workouts behind the runner's own. */
export const loadSample = (): Promise<SaveCode> =>
  savedWorkouts.change(workouts => [...workouts, ...SAMPLES.map(withKey)]);
