import type {ToolPageParams} from '@/types/tools';
import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';
import {hasWatchPlatform} from './addresses';

declare module '@/types/routes' {
  interface Routes {
    ConnectYJX: ToolPageParams | undefined;
    About: ToolPageParams | undefined;
  }
}

const ConnectYJX = lazyScreen(async () => (await import('./watch/ConnectYJX')).ConnectYJX);
const About = lazyScreen(async () => (await import('./About')).About);

export const cloudScreens = (
  <>
    {hasWatchPlatform && <Stack.Screen name="ConnectYJX" component={ConnectYJX} />}
    <Stack.Screen name="About" component={About} />
  </>
);
