import type {BottomTabScreenProps} from '@react-navigation/bottom-tabs';
import type {CompositeScreenProps, NavigatorScreenParams} from '@react-navigation/native';
import type {NativeStackScreenProps} from '@react-navigation/native-stack';
import type {PlanItem, Workout} from './plan';
import type {ProcessRecord} from './run';

/** The tabs of the main screen; their names are their labels. */
export type Tabs = {
  工具: {processJson: ProcessRecord};
  统计: {from: 'MAIN_TAB'};
  跑步: undefined;
  数据: {processJson: ProcessRecord};
  信息: undefined;
};

/** What a workout editor is opened with besides the workout. */
export type EditorParams = Workout & {
  /** "CREATE_MY_PLAN": the workout is written to be saved, not to be run now. */
  from?: 'CREATE_MY_PLAN';
  /** Place of the saved workout that is edited; -1 or absent for none. */
  index?: number;
  /** The plan day that the workout is for, and its kind. */
  planDay?: string;
  planKind?: string;
  /** Set while a running workout is changed; the callback takes the rows back. */
  fromScreen?: 'RUN';
  /** Laps already begun; the callback gets them back unchanged. */
  canEditMinSpeedNo?: number;
  /** Rows up to and including the one being run. */
  canEditMinGroupNo?: number;
  callbackModifyPlanlist?: (planList: PlanItem[], canEditMinSpeedNo: number) => void;
};

/** The screens of the stack by route name, each with what it is opened with. */
export type Routes = {
  MainTab: NavigatorScreenParams<Tabs> | undefined;
  OpenUrl: {url: string; description: string};
  Interval_Edit: EditorParams;
  Interval_Run: Workout;
};

export type ScreenProps<Name extends keyof Routes> = NativeStackScreenProps<Routes, Name>;

export type TabProps<Name extends keyof Tabs> = CompositeScreenProps<
  BottomTabScreenProps<Tabs, Name>,
  ScreenProps<'MainTab'>
>;

declare global {
  namespace ReactNavigation {
    interface RootParamList extends Routes {}
  }
}
