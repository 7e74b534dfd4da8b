import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {askToKeepData} from '@/platform/keepData';
import {showMessage} from '@/platform/message';
import {quitApp} from '@/platform/quit';
import {WebPage} from '@/platform/WebPage';
import {CheckBox} from '@/ui/CheckBox';
import {GradientButton} from '@/ui/GradientButton';
import {Popup} from '@/ui/Popup';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {POLICY_URL} from './Constants';
import {GlobalState} from './GlobalState';
import {PRIVACY} from './privacy';
import {saveSettings} from './settings';

/** Asks for consent to the privacy policy, until the user has given it or left. */
export function PopupPolicy() {
  const {width, height} = useWindow();
  const [visible, setVisible] = useState(GlobalState.config.firtTimeOpen);
  const [agree, setAgree] = useState(false);

  function accept() {
    if (!agree) {
      showMessage('\r\n请确认隐私政策，并勾选复选框');
      return;
    }
    setVisible(false);
    saveSettings({firtTimeOpen: false});
    askToKeepData();
  }

  return (
    <Popup
      visible={visible}
      title="隐私政策"
      width={width - 20}
      height={POLICY_URL ? height - 180 : undefined}
    >
      {POLICY_URL ? (
        <View style={styles.page}>
          <WebPage url={POLICY_URL} />
        </View>
      ) : (
        <ScrollView>
          <Text size={14} style={styles.text}>
            {PRIVACY}
          </Text>
        </ScrollView>
      )}
      <View style={styles.answer}>
        <CheckBox label="已阅读、理解并同意接受以上条款" checked={agree} onPress={setAgree} height={TOUCH} />
        <View style={styles.buttons}>
          <View style={styles.button}>
            <GradientButton
              label="拒绝"
              height={TOUCH}
              color1={palette.aside}
              fontColor={palette.ink}
              onPress={quitApp}
            />
          </View>
          <View style={styles.button}>
            <GradientButton label="同意" height={TOUCH} onPress={accept} />
          </View>
        </View>
      </View>
    </Popup>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, borderBottomWidth: 1, borderTopWidth: 1, borderColor: palette.hairline},
  text: {paddingHorizontal: space.l, paddingBottom: space.m, lineHeight: 22},
  answer: {padding: space.m, paddingTop: space.xs},
  buttons: {flexDirection: 'row', gap: space.m},
  button: {flex: 1},
});
