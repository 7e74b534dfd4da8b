/*
 * Lets the runner choose how the run is measured. The controls keep no state of their own: they
 * show `gpsMode` and `isTreadmill` from the run and send a press, and they change when the run
 * comes back changed. The treadmill box is there only while GPS is off.
 */
import {StyleSheet, View} from 'react-native';
import {CheckBox} from '@/ui/CheckBox';
import {Switch} from '@/ui/Switch';
import {Text} from '@/ui/Text';
import {color, space, TOUCH, useFontSize} from '@/ui/theme';
import type {PartProps} from './parts';

/** Before the start: by GPS, on a track, or on a treadmill. */
export function ModeRow({run: {gpsMode, isTreadmill}, press}: PartProps) {
  const fontSize = useFontSize();
  // The view around the check box is drawn even when empty. It takes the free width, so the GPS
  // switch stays at the right edge when the box comes or goes.
  return (
    <View style={styles.row}>
      <View style={styles.treadmill}>
        {!gpsMode && (
          <CheckBox
            label="跑步机"
            checked={isTreadmill}
            onPress={press('treadmill')}
            height={TOUCH}
            iconSize={20}
            color={color.zizRun.font}
            fontColor={color.zizRun.font}
            fontSize={fontSize(15)}
            marginLeftOfLabel={space.s}
          />
        )}
      </View>
      <Text size={15} style={styles.text}>
        跑道
      </Text>
      <Switch label="GPS" value={gpsMode} onValueChange={press('gps')} />
      <Text size={15} style={styles.text}>
        GPS
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.l,
  },
  treadmill: {flex: 1},
  text: {color: color.zizRun.font},
});
