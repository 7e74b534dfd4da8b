/*
 * Adds two routes to the typed route map and pairs their names with screens whose modules are
 * reached through a dynamic import instead of a static one.
 */
import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';

declare module '@/types/routes' {
  interface Routes {
    HandmadeAdd: undefined;
    RunResultList: {from?: 'SHOE'; shoeId?: string} | undefined;
  }
}

const HandmadeAdd = lazyScreen(async () => (await import('./handmade/HandmadeAdd')).HandmadeAdd);
const RunResultList = lazyScreen(async () => (await import('./ResultsTab')).ResultsScreen);

export const resultScreens = (
  <>
    <Stack.Screen name="HandmadeAdd" component={HandmadeAdd} />
    <Stack.Screen name="RunResultList" component={RunResultList} />
  </>
);
