import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';
import type {BigMapParams} from './result/BigMapPage';

declare module '@/types/routes' {
  interface Routes {
    MapBox_BigMapPage: BigMapParams;
    MapGaode_BigMapPage: BigMapParams;
  }
}

const BigMapPage = lazyScreen(async () => (await import('./result/BigMapPage')).BigMapPage);

/** A swipe from the edge would leave a map that is being moved. */
const options = {gestureEnabled: false};

export const mapScreens = (
  <>
    <Stack.Screen name="MapBox_BigMapPage" component={BigMapPage} options={options} />
    <Stack.Screen name="MapGaode_BigMapPage" component={BigMapPage} options={options} />
  </>
);
