import {CommonActions, useNavigation} from '@react-navigation/native';
import {StyleSheet, View} from 'react-native';
import {Popup} from '@/ui/Popup';
import {ScrollView} from '@/ui/ScrollView';
import {useFontSize} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {linkParams} from './links';
import {Setting, useSettingForm} from './Setting';
import type {Wanted} from './sections';

type SettingPopupProps = Wanted & {
  visible: boolean;
  onTouchOutside: () => void;
  /** In points at the usual size of texts; larger ones get more. */
  height: number;
  /** Hears that settings have changed; some rows hand over what was switched. */
  callbackOnSetting?: (value?: boolean) => void;
};

/** The settings that matter in a run under way, over its screen. */
export function SettingPopup({visible, onTouchOutside, height, ...content}: SettingPopupProps) {
  const {width} = useWindow();
  const fontSize = useFontSize();
  return (
    <Popup
      visible={visible}
      title="Setting"
      width={width - 5}
      height={(height * fontSize(10)) / 10}
      onClose={onTouchOutside}
    >
      <Content {...content} onClose={onTouchOutside} />
    </Popup>
  );
}

type ContentProps = Omit<SettingPopupProps, 'visible' | 'onTouchOutside' | 'height'> & {onClose: () => void};

/** There only while the dialog is open, so that each opening starts from what is stored. */
function Content({callbackOnSetting, onClose, ...wanted}: ContentProps) {
  const navigation = useNavigation();
  const form = useSettingForm({
    callbackOnSetting,
    goTo(screen) {
      onClose();
      navigation.dispatch(CommonActions.navigate(screen, linkParams(screen, 'popup')));
    },
  });
  return (
    <ScrollView keyboardShouldPersistTaps="handled">
      <Setting {...wanted} form={form} />
      <View style={styles.end} />
    </ScrollView>
  );
}

// The last rows can be scrolled clear of the edge.
const styles = StyleSheet.create({end: {height: 200}});
