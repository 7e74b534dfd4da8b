import {createBottomTabNavigator} from '@react-navigation/bottom-tabs';
import {createContext, useContext, useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {hideSplash} from '@/platform/splash';
import {isIOS} from '@/platform/system';
import {listen} from '@/shell/events';
import {GlobalState} from '@/shell/GlobalState';
import {PopupPolicy} from '@/shell/PopupPolicy';
import {useSettings} from '@/shell/settings';
import type {ScreenProps, Tabs} from '@/types/routes';
import {DrawingGuard} from '@/ui/DrawingGuard';
import {TabTitle} from '@/ui/TabTitle';
import type {Start} from './loadSettings';
import {ReceivedFiles} from './ReceivedFiles';
import {getReady} from './startUp';
import {TabBar} from './TabBar';
import {InformationTab, ResultsTab, RunTab, StatisticsTab, ToolsTab} from './tabs';

const Tab = createBottomTabNavigator<Tabs>();

const UPKEEP = {from: 'INFO_LIST', description: '压缩・合并・重构・清除数据'} as const;

/** Loads behind the first tab. */
const askCloud = async () => (await import('./cloudSteps')).askCloud();

/** The start, which begins before there is any screen. */
export const Starting = createContext<Promise<Start> | undefined>(undefined);

/** Stays at the bottom of the stack for as long as the app runs. */
export function MainTab({navigation}: ScreenProps<'MainTab'>) {
  const starting = useContext(Starting);
  const [start, setStart] = useState<Start>();

  useEffect(() => {
    starting?.then(setStart);
  }, []);
  // Over a run, too, which can't be stored until there is room.
  useEffect(() => listen('MAKE_ROOM', () => navigation.navigate('ClearData', UPKEEP)), []);
  useEffect(() => {
    if (!start) return;
    hideSplash();
    getReady();
  }, [start]);

  // iPhones ask for consent in their store.
  const hasConsent = useSettings().firtTimeOpen === false || isIOS;
  // A run that goes on has the phone to itself.
  const mayAsk = hasConsent && start?.processJson.kbn === 'null';
  useEffect(() => {
    if (mayAsk) askCloud().catch(error => console.error(error));
  }, [mayAsk]);

  if (!start) return null;

  const {processJson} = start;
  return (
    <View style={styles.screen}>
      <Tab.Navigator
        initialRouteName={start.firstTab}
        backBehavior="initialRoute"
        screenOptions={{headerShown: false}}
        screenLayout={({children}) => <DrawingGuard>{children}</DrawingGuard>}
        tabBar={props => <TabBar {...props} />}
        layout={({state, children}) => (
          <>
            <TabTitle tab={state.routes[state.index].name} />
            {children}
          </>
        )}
      >
        <Tab.Screen name="工具" component={ToolsTab} initialParams={{processJson}} />
        <Tab.Screen name="统计" component={StatisticsTab} />
        <Tab.Screen name="跑步" component={RunTab} />
        <Tab.Screen name="数据" component={ResultsTab} initialParams={{processJson}} />
        <Tab.Screen name="信息" component={InformationTab} />
      </Tab.Navigator>
      <ReceivedFiles />
      {!isIOS && GlobalState.config.firtTimeOpen && <PopupPolicy />}
    </View>
  );
}

const styles = StyleSheet.create({screen: {flex: 1}});
