import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';

declare module '@/types/routes' {
  interface Routes {
    RunResultList: {from?: 'SHOE'; shoeId?: string} | undefined;
  }
}

const RunResultList = lazyScreen(async () => (await import('./ResultsTab')).ResultsScreen);

export const resultScreens = <Stack.Screen name="RunResultList" component={RunResultList} />;
