import type {RunOnPicture} from '@/types/routes';
import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';
import type {ResultDetailParams, RunToOpen} from './detailParams';

declare module '@/types/routes' {
  interface Routes {
    LoadDetail: RunToOpen;
    Interval_Detail: ResultDetailParams;
    Interval_Detail_2: ResultDetailParams;
    Time_Detail: ResultDetailParams;
    Time_Detail_2: ResultDetailParams;
    ZizSpeedRun_ResultDetail: ResultDetailParams;
    ZizSpeedRun_ResultDetail_2: ResultDetailParams;
    RaceResult: ResultDetailParams;
    RaceResult_2: ResultDetailParams;
    HandmadeDetail: ResultDetailParams;
    HandmadeDetail_2: ResultDetailParams;
    ShareRunImage: RunOnPicture;
  }
}

const LoadDetail = lazyScreen(async () => (await import('./LoadDetail')).LoadDetail);
const WorkoutDetail = lazyScreen(async () => (await import('./WorkoutDetail')).WorkoutDetail);
const ShareRunImage = lazyScreen(async () => (await import('./ShareRunImage')).ShareRunImage);
const HandmadeDetail = lazyScreen(async () => (await import('./HandmadeDetail')).HandmadeDetail);
const Time_Detail = lazyScreen(async () => (await import('./Time_Detail')).Time_Detail);
const RaceResult = lazyScreen(async () => (await import('./race/RaceResult')).RaceResult);

export const detailScreens = (
  <>
    <Stack.Screen
      name="LoadDetail"
      component={LoadDetail}
      options={{gestureEnabled: false, animation: 'fade_from_bottom'}}
    />
    <Stack.Screen name="Interval_Detail" component={WorkoutDetail} />
    <Stack.Screen name="Interval_Detail_2" component={WorkoutDetail} />
    <Stack.Screen name="ZizSpeedRun_ResultDetail" component={WorkoutDetail} />
    <Stack.Screen name="ZizSpeedRun_ResultDetail_2" component={WorkoutDetail} />
    <Stack.Screen name="HandmadeDetail" component={HandmadeDetail} />
    <Stack.Screen name="HandmadeDetail_2" component={HandmadeDetail} />
    <Stack.Screen name="ShareRunImage" component={ShareRunImage} />
    <Stack.Screen name="Time_Detail" component={Time_Detail} />
    <Stack.Screen name="Time_Detail_2" component={Time_Detail} />
    <Stack.Screen name="RaceResult" component={RaceResult} />
    <Stack.Screen name="RaceResult_2" component={RaceResult} />
  </>
);
