/*
 * Ties the race screens to the navigator in three steps that depend on one another. The routes
 * declare which parameters each screen takes, the constants wrap the import of each screen in a
 * loader, and the fragment registers them under those same names. A new screen needs all three,
 * with the same spelling. The imports at the top bring in types and helpers but no screen.
 */
import {inRun} from '@/runs/screen/inRun';
import type {PlanDay} from '@/types/plan';
import type {TrackAthlete, TrackRaceRecord} from '@/types/races';
import type {PlanOpened, PlanToMake} from '@/types/routes';
import type {ToolPageParams} from '@/types/tools';
import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';
import type {RaceTarget} from './race/target';
import type {TrackRaceSetup} from './track/athletes';

/** Opened out of the list, right after the race, or for a look while it is under way. */
type SheetOpener = 'RESULT_LIST' | 'RUN_STOPED' | 'RUN_STARTED';

/**
 * Merged into the app's own list of routes, so a call that navigates to one of these names has its
 * parameters checked against the entry here.
 */
declare module '@/types/routes' {
  interface Routes {
    /**
     * `from` is taken out of the plan's parameters and declared anew, because an intersection with
     * the old one would narrow it to the plan's own values and shut out those of `PlanToMake`.
     */
    RaceAdd:
      | (Partial<Omit<PlanOpened, 'from'> & Pick<PlanDay, 'inputFinish' | 'raceDistance'>> & {
          from?: PlanOpened['from'] | PlanToMake['from'];
        })
      | undefined;
    /** Without a target the race goes on that the app was closed in. */
    StartRace: Partial<RaceTarget> | undefined;

    TrackRaceRecoder_List: ToolPageParams | undefined;
    TrackRaceRecoder_Add: undefined;
    /** The same without athletes. */
    TrackRaceRecoder_Run: Partial<TrackRaceSetup> | undefined;
    TrackRaceRecoder_Detail: {from: SheetOpener; data: TrackRaceRecord};
    TrackRaceRecoder_Athlet: {
      /** Absent when the recorder itself opens it. */
      from?: SheetOpener;
      /**
       * The sheet shows one athlete, who travels beside the race; the full list of athletes stays
       * behind.
       */
      race: Omit<TrackRaceRecord, 'athletList'>;
      athlet: TrackAthlete;
    };
  }
}

/**
 * The import sits inside a function, so the module is loaded when that function is called and not
 * along with this list.
 */
const RaceAdd = lazyScreen(async () => (await import('./race/RaceAdd')).RaceAdd);
const StartRace = lazyScreen(async () => (await import('./race/StartRace')).StartRace);
const TrackRaceRecoder_List = lazyScreen(
  async () => (await import('./track/TrackRaceRecoder_List')).TrackRaceRecoder_List,
);
const TrackRaceRecoder_Add = lazyScreen(
  async () => (await import('./track/TrackRaceRecoder_Add')).TrackRaceRecoder_Add,
);
const TrackRaceRecoder_Run = lazyScreen(
  async () => (await import('./track/TrackRaceRecoder_Run')).TrackRaceRecoder_Run,
);
const TrackRaceRecoder_Detail = lazyScreen(
  async () => (await import('./track/TrackRaceRecoder_Detail')).TrackRaceRecoder_Detail,
);
const TrackRaceRecoder_Athlet = lazyScreen(
  async () => (await import('./track/TrackRaceRecoder_Athlet')).TrackRaceRecoder_Athlet,
);

/**
 * The two screens that time a race get the `inRun` options; the forms, lists and sheets do
 * without.
 */
export const raceScreens = (
  <>
    <Stack.Screen name="RaceAdd" component={RaceAdd} />
    <Stack.Screen name="StartRace" component={StartRace} options={inRun} />
    <Stack.Screen name="TrackRaceRecoder_List" component={TrackRaceRecoder_List} />
    <Stack.Screen name="TrackRaceRecoder_Add" component={TrackRaceRecoder_Add} />
    <Stack.Screen name="TrackRaceRecoder_Run" component={TrackRaceRecoder_Run} options={inRun} />
    <Stack.Screen name="TrackRaceRecoder_Detail" component={TrackRaceRecoder_Detail} />
    <Stack.Screen name="TrackRaceRecoder_Athlet" component={TrackRaceRecoder_Athlet} />
  </>
);
