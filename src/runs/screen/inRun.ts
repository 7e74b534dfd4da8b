import type {NativeStackNavigationOptions} from '@react-navigation/native-stack';
import {color} from '@/ui/theme';

/** Options of the screens on which a run is under way: no swipe leaves them, and under the system's bar they are dark, too. */
export const inRun: NativeStackNavigationOptions = {
  gestureEnabled: false,
  contentStyle: {backgroundColor: color.zizRun.bg},
};
