import type {ToolPageParams} from '@/types/tools';
import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';

declare module '@/types/routes' {
  interface Routes {
    DataIO: ToolPageParams;
    ClearData: ToolPageParams;
  }
}

const DataIO = lazyScreen(async () => (await import('./io/DataIO')).DataIO);

const ClearData = lazyScreen(async () => (await import('./upkeep/ClearData')).ClearData);

export const dataScreens = (
  <>
    <Stack.Screen name="DataIO" component={DataIO} />
    <Stack.Screen name="ClearData" component={ClearData} />
  </>
);
