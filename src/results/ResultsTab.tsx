import {useState} from 'react';
import {View} from 'react-native';
import {hasCloud} from '@/cloud';
import {DataTransferPopup} from '@/cloud/DataTransferPopup';
import type {ScreenProps, TabProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {useTabButtons} from '@/ui/TabTitle';
import {RunResultList} from './RunResultList';

/** The tab "数据" of the main screen. */
export function ResultsTab({navigation, route}: TabProps<'数据'>) {
  const [isTransferShown, setIsTransferShown] = useState(false);
  useTabButtons({
    back: hasCloud && {
      icon: 'Ionicons/cloud',
      label: '云端备份',
      onPress: () => setIsTransferShown(true),
    },
    next: {
      icon: 'MaterialCommunityIcons/plus',
      label: '手工录入',
      onPress: () => navigation.navigate('HandmadeAdd'),
    },
  });
  return (
    <>
      <RunResultList processJson={route.params?.processJson} />
      <DataTransferPopup
        title="上传&下载跑步数据"
        visible={isTransferShown}
        onTouchOutside={() => setIsTransferShown(false)}
      />
    </>
  );
}

/** The same list as a screen of its own. */
export const ResultsScreen = ({route}: ScreenProps<'RunResultList'>) => (
  <View style={{flex: 1}}>
    <AppTitle />
    <RunResultList {...route.params} />
  </View>
);
