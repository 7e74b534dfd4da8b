import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';

declare module '@/types/routes' {
  interface Routes {
    /** `description` is the title. */
    BlueTooth: {description: string};
    SetBpmZone: {
      description: string;
      /** "TOOL_LIST" leaves out what only matters in runs. */
      from?: string;
      callbackOnSetting?: () => void;
    };
    HeartRateHelp: undefined;
  }
}

const BlueTooth = lazyScreen(async () => (await import('./BlueTooth')).BlueTooth);
const SetBpmZone = lazyScreen(async () => (await import('./SetBpmZone')).SetBpmZone);
const HeartRateHelp = lazyScreen(async () => (await import('./HeartRateHelp')).HeartRateHelpPage);

export const heartRateScreens = (
  <>
    <Stack.Screen name="BlueTooth" component={BlueTooth} />
    <Stack.Screen name="SetBpmZone" component={SetBpmZone} />
    <Stack.Screen name="HeartRateHelp" component={HeartRateHelp} />
  </>
);
