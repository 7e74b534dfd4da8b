import {parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import type {GenericPlan} from '@/types/catalog';
import type {PlanDay, Workout} from '@/types/plan';
import type {Target} from './courses';
import {isStrength, kindOfTitle, strengthHint, toTitle, workoutOf} from './shownDay';

/** What follows when a plan is touched: a screen opens, a route is looked for, something is said, or nothing. */
export type Step = {open: Target} | {route: PlanDay} | {say: string} | undefined;

type Day = {
  today: string;
  /** The pace group with which a workout of that mode opens. */
  groupOf: (paceMode: Workout['paceMode']) => string;
};

const FREE_DAY = '没有计划  自己躺平';

/** What the runner called the day stays whole, since it is saved with the day again. */
export function titleOf({memo, name = ''}: PlanDay): string {
  const title = memo ? toTitle(memo) : name;
  return title === FREE_DAY ? '' : title;
}

/** A slot of a week that holds no plan of the runner. */
export const isFreeDay = (day: PlanDay) => day.kind === '躺平日' && titleOf(day) === '';

export function openDay(day: PlanDay, {today, groupOf}: Day): Step {
  const {kbn, kind, name} = day;
  const planDay = day.day;
  const planDesc = titleOf(day);
  const toBePlanned: Step =
    planDay >= today
      ? {open: {name: 'RunCourse', params: {from: 'CREATE_MY_PLAN', planDesc, planDay, planKind: kind}}}
      : undefined;

  switch (kbn) {
    case 'ziz':
    case 'free': {
      if (isStrength(day)) return {say: strengthHint(day)};
      const workout = workoutOf(day);
      const metres = workout.planList.reduce(
        (sum, row) => sum + parseWholeNumber(row.count) * parseWholeNumber(row.distance),
        0,
      );
      if (metres === 0) return toBePlanned;
      return {open: toEditor(kbn, workout, {index: -1, planDesc, planDay, planKind: kind}, groupOf)};
    }
    case 'track':
      return {route: day};
    case 'time': {
      const {targetMode, targetDistance, targetSecond} = day;
      const target = {targetMode, targetDistance, targetSecond};
      return {
        open: {name: 'Time_Add', params: {from: 'CLICK_MY_PLAN', planDay, planKind: kind, name, ...target}},
      };
    }
    case 'race': {
      const {inputFinish, raceDistance} = day;
      const race = {inputFinish, raceDistance};
      return {
        open: {name: 'RaceAdd', params: {from: 'CLICK_MY_PLAN', planDay, planKind: kind, name, ...race}},
      };
    }
    default:
      return toBePlanned;
  }
}

/** A saved workout in its editor; `index` is its place in the list. */
export const openWorkout = (workout: GenericPlan, index: number, groupOf: Day['groupOf']): Target =>
  toEditor(workout.kbn, workoutOf(workout), {index, planDesc: workout.name}, groupOf);

type Plan = {index: number; planDesc: string; planDay?: string; planKind?: string};

function toEditor(
  kbn: GenericPlan['kbn'],
  {paceMode, timeMode, planList}: ReturnType<typeof workoutOf>,
  plan: Plan,
  groupOf: Day['groupOf'],
): Target {
  const params = {...plan, planKind: plan.planKind || kindOfTitle(plan.planDesc), timeMode, planList};
  return kbn === 'free'
    ? {name: 'Interval_Edit', params}
    : {name: 'ZizSpeedRun_EditPlan', params: {...params, paceMode, colorNameE: groupOf(paceMode)}};
}
