import {type BottomTabNavigationOptions, createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {hideSplash} from '../platform/splash';
import {isIOS} from '../platform/system';
import {GlobalState} from '../shell/GlobalState';
import {PopupPolicy} from '../shell/PopupPolicy';
import type {Tabs} from '../types/routes';
import {AppTitle} from '../ui/AppTitle';
import {Icon, type IconName} from '../ui/Icon';
import {color, useFontSize} from '../ui/theme';
import type {Start} from './loadSettings';
import {startUp} from './startUp';
import {InformationTab, ResultsTab, RunTab, StatisticsTab, ToolsTab} from './tabs';

const Tab = createBottomTabNavigator<Tabs>();

/** Starts the app and stays at the bottom of the stack for as long as it runs. */
export function MainTab() {
  const [start, setStart] = useState<Start>();
  const fontSize = useFontSize();
  const {bottom} = useSafeAreaInsets();

  useEffect(() => {
    startUp().then(setStart);
  }, []);
  useEffect(() => {
    if (start) hideSplash();
  }, [start]);

  if (!start) return null;

  // The home indicator of iPhones may lie over the bar's edge.
  const below = isIOS ? Math.min(bottom, 15) : bottom;
  const {processJson} = start;
  return (
    <View style={styles.screen}>
      <AppTitle back={false} />
      <Tab.Navigator
        initialRouteName={start.firstTab}
        backBehavior="initialRoute"
        screenOptions={{
          headerShown: false,
          tabBarActiveTintColor: color.mainTab.activeFont,
          tabBarInactiveTintColor: color.mainTab.inactiveFont,
          tabBarLabelPosition: 'below-icon',
          tabBarStyle: [styles.bar, {height: 50 + below, paddingBottom: below}],
          tabBarLabelStyle: [styles.label, {fontSize: fontSize(14)}],
        }}
      >
        <Tab.Screen
          name="工具"
          component={ToolsTab}
          initialParams={{processJson}}
          options={icon('Ionicons/calculator')}
        />
        <Tab.Screen
          name="统计"
          component={StatisticsTab}
          initialParams={{from: 'MAIN_TAB'}}
          options={icon('Foundation/graph-bar')}
        />
        <Tab.Screen name="跑步" component={RunTab} options={icon('MaterialCommunityIcons/run')} />
        <Tab.Screen
          name="数据"
          component={ResultsTab}
          initialParams={{processJson}}
          options={icon('FontAwesome/list-ul', 5)}
        />
        <Tab.Screen
          name="信息"
          component={InformationTab}
          options={icon('MaterialCommunityIcons/information-variant')}
        />
      </Tab.Navigator>
      {!isIOS && GlobalState.config.firtTimeOpen && <PopupPolicy />}
    </View>
  );
}

const icon = (name: IconName, smallerBy = 0): BottomTabNavigationOptions => ({
  tabBarIcon: ({size, color: tint}) => <Icon name={name} size={size - smallerBy} color={tint} />,
});

const styles = StyleSheet.create({
  screen: {flex: 1},
  bar: {backgroundColor: color.appTitle.background, borderTopWidth: 0},
  label: {flexShrink: 0, marginBottom: 2},
});
