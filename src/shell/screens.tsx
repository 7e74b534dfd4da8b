import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';

declare module '@/types/routes' {
  interface Routes {
    OpenUrl: {url: string; description: string};
  }
}

const OpenUrl = lazyScreen(async () => (await import('./OpenUrl')).OpenUrl);

export const shellScreens = <Stack.Screen name="OpenUrl" component={OpenUrl} />;
