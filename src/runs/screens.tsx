/*
 * Registers the four run screens with the navigation stack and merges their launch parameters into
 * the shared Routes type. The keys there and the screen names below are the same strings. Each
 * component is passed as a function that imports its module.
 */
import type {Workout} from '@/types/plan';
import type {PlanToMake, RunTarget} from '@/types/routes';
import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';
import {inRun} from './screen/inRun';
import type {TimeRunLaunch} from './timeRun';

declare module '@/types/routes' {
  interface Routes {
    /** "CLICK_MY_PLAN": an existing plan day is changed. */
    Time_Add: Omit<PlanToMake, 'from'> &
      RunTarget & {from?: 'CREATE_MY_PLAN' | 'CLICK_MY_PLAN'; name?: string};
    Time_Run: TimeRunLaunch;
    Interval_Run: Workout;
    ZizSpeedRun_DoPlan: Workout;
  }
}

const Time_Add = lazyScreen(async () => (await import('./Time_Add')).Time_Add);
const Time_Run = lazyScreen(async () => (await import('./Time_Run')).Time_Run);
const Interval_Run = lazyScreen(async () => (await import('./planRuns')).Interval_Run);
const ZizSpeedRun_DoPlan = lazyScreen(async () => (await import('./planRuns')).ZizSpeedRun_DoPlan);

/**
 * Time_Add gets no inRun options, unlike the three screens in which a run takes place.
 */
export const runScreens = (
  <>
    <Stack.Screen name="Time_Add" component={Time_Add} />
    <Stack.Screen name="Time_Run" component={Time_Run} options={inRun} />
    <Stack.Screen name="Interval_Run" component={Interval_Run} options={inRun} />
    <Stack.Screen name="ZizSpeedRun_DoPlan" component={ZizSpeedRun_DoPlan} options={inRun} />
  </>
);
