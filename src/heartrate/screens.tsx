import type {HeartRateSeries} from '@/shell/CommonUtil';
import type {HeartRateZone} from '@/types/heartRate';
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
    /** The heart rate of a stored run, with the seconds from its start to its end. */
    ConfirmHeartRate: HeartRateSeries & {
      date: string;
      startTimeMilliSecond?: number | null;
      totalSecond: number;
      zone?: HeartRateZone[];
      /** Gets one value a second; an empty series clears the heart rate. The start only tells where the series was placed. */
      callbackSetHeartRate: (startTimeMilliSecond: number, heartRateData: number[]) => void;
    };
  }
}

const BlueTooth = lazyScreen(async () => (await import('./BlueTooth')).BlueTooth);
const SetBpmZone = lazyScreen(async () => (await import('./SetBpmZone')).SetBpmZone);
const HeartRateHelp = lazyScreen(async () => (await import('./HeartRateHelp')).HeartRateHelpPage);
const ConfirmHeartRate = lazyScreen(async () => (await import('./ConfirmHeartRate')).ConfirmHeartRate);

export const heartRateScreens = (
  <>
    <Stack.Screen name="BlueTooth" component={BlueTooth} />
    <Stack.Screen name="SetBpmZone" component={SetBpmZone} />
    <Stack.Screen name="HeartRateHelp" component={HeartRateHelp} />
    <Stack.Screen name="ConfirmHeartRate" component={ConfirmHeartRate} />
  </>
);
