import type {BottomTabScreenProps} from '@react-navigation/bottom-tabs';
import type {CompositeScreenProps, NavigatorScreenParams} from '@react-navigation/native';
import type {NativeStackScreenProps} from '@react-navigation/native-stack';
import type {ProcessRecord} from './run';

/** The tabs of the main screen; their names are their labels. */
export type Tabs = {
  工具: {processJson: ProcessRecord};
  统计: {from: 'MAIN_TAB'};
  跑步: undefined;
  数据: {processJson: ProcessRecord};
  信息: undefined;
};

/** The screens of the stack by route name, each with what it is opened with. */
export type Routes = {
  MainTab: NavigatorScreenParams<Tabs> | undefined;
  OpenUrl: {url: string; description: string};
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
