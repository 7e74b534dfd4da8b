import type {ToolPageParams} from '@/types/tools';
import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';

declare module '@/types/routes' {
  interface Routes {
    DataIO: ToolPageParams;
  }
}

const DataIO = lazyScreen(async () => (await import('./io/DataIO')).DataIO);

export const dataScreens = (
  <>
    <Stack.Screen name="DataIO" component={DataIO} />
  </>
);
