import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {MainTab} from '@/start/MainTab';
import type {Routes} from '@/types/routes';
import {lazyScreen} from '@/ui/lazyScreen';

export const Stack = createNativeStackNavigator<Routes>();

const OpenUrl = lazyScreen(async () => (await import('@/shell/OpenUrl')).OpenUrl);
const Interval_Edit = lazyScreen(async () => (await import('@/editors/Interval_Edit')).Interval_Edit);
const RunResultList = lazyScreen(async () => (await import('@/results/screens')).ResultsScreen);
const RunCourse = lazyScreen(async () => (await import('@/plans/RunCourse')).RunCourse);
const Time_Add = lazyScreen(async () => (await import('@/runs/Time_Add')).Time_Add);
const Time_Run = lazyScreen(async () => (await import('@/runs/Time_Run')).Time_Run);
const Interval_Run = lazyScreen(async () => (await import('@/runs/Interval_Run')).Interval_Run);
const LoadDetail = lazyScreen(async () => (await import('@/details/LoadDetail')).LoadDetail);
const Interval_Detail = lazyScreen(async () => (await import('@/details/Interval_Detail')).Interval_Detail);
const Time_Detail = lazyScreen(async () => (await import('@/details/Time_Detail')).Time_Detail);

/** Every screen of the stack. What each is opened with stands in `types/routes`. */
export const screens = (
  <>
    <Stack.Screen name="MainTab" component={MainTab} />
    <Stack.Screen name="OpenUrl" component={OpenUrl} />
    <Stack.Screen name="Interval_Edit" component={Interval_Edit} />
    <Stack.Screen name="RunCourse" component={RunCourse} />
    <Stack.Screen name="Time_Add" component={Time_Add} />
    <Stack.Screen name="Time_Run" component={Time_Run} options={{gestureEnabled: false}} />
    <Stack.Screen name="Interval_Run" component={Interval_Run} options={{gestureEnabled: false}} />
    <Stack.Screen name="RunResultList" component={RunResultList} />
    <Stack.Screen name="LoadDetail" component={LoadDetail} options={{gestureEnabled: false}} />
    <Stack.Screen name="Interval_Detail" component={Interval_Detail} />
    <Stack.Screen name="Interval_Detail_2" component={Interval_Detail} />
    <Stack.Screen name="Time_Detail" component={Time_Detail} />
    <Stack.Screen name="Time_Detail_2" component={Time_Detail} />
  </>
);
