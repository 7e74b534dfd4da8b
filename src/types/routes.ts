import type {BottomTabScreenProps} from '@react-navigation/bottom-tabs';
import type {CompositeScreenProps, NavigatorScreenParams} from '@react-navigation/native';
import type {NativeStackScreenProps} from '@react-navigation/native-stack';
import type {PlanDay} from './plan';
import type {ProcessRecord} from './run';

/** The tabs of the main screen; their names are their labels. */
export type Tabs = {
  工具: {processJson: ProcessRecord};
  统计: undefined;
  跑步: undefined;
  数据: {processJson: ProcessRecord} | undefined;
  信息: undefined;
};

/** "CREATE_MY_PLAN": a plan is made for a day, and every screen on the way saves it instead of starting a run. */
export type PlanToMake = {from?: 'CREATE_MY_PLAN'; planDesc?: string; planDay?: string; planKind?: string};

/** An existing plan day is looked at or changed, and saved back. */
export type PlanOpened = {from: 'CLICK_MY_PLAN'; planDay?: string; planKind?: string; name?: string};

/** Where a free run pauses by itself: nowhere, after some metres or after some seconds. */
export type RunTarget = Pick<PlanDay, 'targetMode' | 'targetDistance' | 'targetSecond'>;

/** What can be written over a photo: metres, "m:ss" per km, seconds, beats a minute. */
export type RunOnPicture = {
  name: string;
  startTime: string;
  totalDistance: number;
  averagePace: string;
  totalRunSecond: number;
  /** "---" without a reading; empty when the user doesn't want to see it. */
  heartRate: number | '---' | '';
};

/**
 * The screens of the stack by route name, each with what it is opened with. Every subsystem adds its own, in its
 * `screens.tsx`.
 */
export interface Routes {
  MainTab: NavigatorScreenParams<Tabs> | undefined;
}

/** `Routes` as navigators take them. */
export type ScreenParams = Pick<Routes, keyof Routes>;

export type ScreenProps<Name extends keyof Routes> = NativeStackScreenProps<ScreenParams, Name>;

export type TabProps<Name extends keyof Tabs> = CompositeScreenProps<
  BottomTabScreenProps<Tabs, Name>,
  ScreenProps<'MainTab'>
>;

declare global {
  namespace ReactNavigation {
    interface RootParamList extends Routes {}
  }
}
