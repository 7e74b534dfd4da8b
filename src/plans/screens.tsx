import type {PlanToMake} from '@/types/routes';
import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';

declare module '@/types/routes' {
  interface Routes {
    RunCourse: PlanToMake | undefined;
    MyPlan: undefined;
  }
}

const MyPlan = lazyScreen(async () => (await import('./MyPlan')).MyPlan);
const RunCourse = lazyScreen(async () => (await import('./RunCourse')).RunCourse);

export const planScreens = (
  <>
    <Stack.Screen name="RunCourse" component={RunCourse} />
    <Stack.Screen name="MyPlan" component={MyPlan} />
  </>
);
