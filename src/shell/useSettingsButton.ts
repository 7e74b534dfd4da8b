import {useNavigation} from '@react-navigation/native';
import type {TitleButton} from '@/ui/AppTitle';
import {NO_SECTIONS, type SettingSections} from './settingSections';

/** The button of a title bar that opens the settings that matter there, and no others. */
export function useSettingsButton(wanted: SettingSections, callbackOnSetting?: () => void): TitleButton {
  const navigation = useNavigation();
  return {
    icon: 'MaterialCommunityIcons/cog-outline',
    label: '设置',
    onPress: () =>
      navigation.navigate('SettingPage', {
        description: '设置开关',
        ...NO_SECTIONS,
        ...wanted,
        callbackOnSetting,
      }),
  };
}
