import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {MainTab} from './start/MainTab';
import type {Routes} from './types/routes';
import {lazyScreen} from './ui/lazyScreen';

export const Stack = createNativeStackNavigator<Routes>();

const OpenUrl = lazyScreen(async () => (await import('./shell/OpenUrl')).OpenUrl);
const Interval_Edit = lazyScreen(async () => (await import('./editors/Interval_Edit')).Interval_Edit);

/** Every screen of the stack. What each is opened with stands in `types/routes`. */
export const screens = (
  <>
    <Stack.Screen name="MainTab" component={MainTab} />
    <Stack.Screen name="OpenUrl" component={OpenUrl} />
    <Stack.Screen name="Interval_Edit" component={Interval_Edit} />
  </>
);
