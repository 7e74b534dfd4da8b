import {useEffect} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {GradientButton} from '@/ui/GradientButton';
import {Icon} from '@/ui/Icon';
import {Popup} from '@/ui/Popup';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {type HeartRateNow, heartRate, useHeartRate} from './heartRate';
import {StrapRow, statusToMessage} from './StrapRow';

type StrapPickerProps = {
  /** In a run, the first reading ends the choice. */
  closesByItself: boolean;
  onSwitchOff: () => void;
};

/** The straps that are remembered and those that were found, to link one of them. */
export function StrapPicker({closesByItself, onSwitchOff}: StrapPickerProps) {
  const now = useHeartRate();
  const {width} = useWindow();
  const {status, errorMsg, deviceList, isPickerOpen, connectId} = now;

  useEffect(() => {
    if (closesByItself && isPickerOpen && status === 'monitoring') heartRate.closePicker();
  }, [status]);

  return (
    <Popup
      visible={isPickerOpen}
      title="连接蓝牙心率"
      width={width}
      height={380}
      atBottom
      onClose={heartRate.closePicker}
      corner={
        <Pressable role="button" aria-label="关闭心率" onPress={onSwitchOff} style={styles.off}>
          <Icon name="MaterialCommunityIcons/heart-off-outline" size={26} color={palette.muted} />
        </Pressable>
      }
    >
      <View style={styles.head}>
        <GradientButton {...actionOf(now)} height={TOUCH} />
        {errorMsg !== '' && errorMsg !== 'Operation was cancelled' && (
          <Text size={12} style={styles.error}>
            Error: {errorMsg}
          </Text>
        )}
      </View>
      <ScrollView>
        {deviceList.map((strap, place) => (
          <StrapRow
            key={strap.id}
            strap={strap}
            height={place === 0 ? 80 : 55}
            message={statusToMessage(strap, now) || '连接设备'}
            isInvitation={strap.id !== connectId}
            onPress={() => heartRate.choose(strap)}
          />
        ))}
      </ScrollView>
    </Popup>
  );
}

/** What the app tries by itself keeps nobody from searching. */
function actionOf({status, isByHand}: HeartRateNow) {
  if (status === 'scaning') return {label: '正在搜索中', disabled: true};
  if (status === 'monitoring') return {label: '断开蓝牙', onPress: heartRate.disconnect};
  if (status === 'connected' || (status === 'connecting' && isByHand)) {
    return {label: '取消连接', onPress: heartRate.disconnect};
  }
  return {label: '搜索蓝牙', onPress: heartRate.search};
}

const styles = StyleSheet.create({
  off: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
  head: {padding: space.m, gap: space.s},
  error: {color: palette.alarm},
});
