import type {PBResult, ToolPageParams} from '@/types/tools';
import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';
import type {Mode} from './period';

declare module '@/types/routes' {
  interface Routes {
    /** The statistics of the runs that a search has found. */
    Chart: {
      from: 'RESULT_LIST';
      keys: string[];
      ymd?: Mode;
      /** When all that was searched for is a shoe. */
      shoeName?: string;
    };
    /** `keys`: of these runs, otherwise of all. */
    YearCalendar: {curYear: number; keys?: string[]};
    MyPB: Pick<ToolPageParams, 'description' | 'subTitle'> & {keys?: string[]; shoeName?: string};
    MyPB_History: {
      /** The oldest first; at least one. */
      his: PBResult[];
      best10: PBResult[];
      worst10?: PBResult[];
      subTitle: string;
      shoeName?: string;
    };
  }
}

const Chart = lazyScreen(async () => (await import('./Chart')).ChartScreen);
const YearCalendar = lazyScreen(async () => (await import('./calendar/YearCalendar')).YearCalendar);
const MyPB = lazyScreen(async () => (await import('./bests/MyPB')).MyPB);
const MyPB_History = lazyScreen(async () => (await import('./bests/MyPB_History')).MyPB_History);

export const statsScreens = (
  <>
    <Stack.Screen name="Chart" component={Chart} />
    <Stack.Screen name="YearCalendar" component={YearCalendar} />
    <Stack.Screen name="MyPB" component={MyPB} />
    <Stack.Screen name="MyPB_History" component={MyPB_History} />
  </>
);
