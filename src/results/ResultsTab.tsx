import {View} from 'react-native';
import type {ScreenProps, TabProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {RunResultList} from './RunResultList';

/** The tab "数据" of the main screen. */
export const ResultsTab = ({route}: TabProps<'数据'>) => (
  <RunResultList processJson={route.params?.processJson} />
);

/** The same list as a screen of its own. */
export const ResultsScreen = ({route}: ScreenProps<'RunResultList'>) => (
  <View style={{flex: 1}}>
    <AppTitle />
    <RunResultList {...route.params} />
  </View>
);
