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
  }
}

const Chart = lazyScreen(async () => (await import('./Chart')).ChartScreen);

export const statsScreens = <Stack.Screen name="Chart" component={Chart} />;
