import type {PlanDay} from '@/types/plan';
import type {PlanOpened, PlanToMake} from '@/types/routes';
import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';
import type {RaceTarget} from './race/target';

declare module '@/types/routes' {
  interface Routes {
    RaceAdd:
      | (Partial<Omit<PlanOpened, 'from'> & Pick<PlanDay, 'inputFinish' | 'raceDistance'>> & {
          from?: PlanOpened['from'] | PlanToMake['from'];
        })
      | undefined;
    /** Without a target the race goes on that the app was closed in. */
    StartRace: Partial<RaceTarget> | undefined;
  }
}

const RaceAdd = lazyScreen(async () => (await import('./race/RaceAdd')).RaceAdd);
const StartRace = lazyScreen(async () => (await import('./race/StartRace')).StartRace);

export const raceScreens = (
  <>
    <Stack.Screen name="RaceAdd" component={RaceAdd} />
    <Stack.Screen name="StartRace" component={StartRace} options={{gestureEnabled: false}} />
  </>
);
