/*
 * Draws two small buttons, one that opens the editor and one that switches GPS by a press to the
 * run. The second names the mode it leads to, not the present one: with GPS on it reads 跑道.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {CircularProcess} from '@/ui/CircularProcess';
import {Icon} from '@/ui/Icon';
import {color, fixedFontSize, space, TOUCH} from '@/ui/theme';
import type {PartProps} from './parts';

/** What can be changed in the middle of the run: the plan, and whether GPS measures it. */
export const RunningControls = ({run: {gpsMode}, press, onEdit}: PartProps & {onEdit: () => void}) => (
  <View style={styles.column}>
    <Pressable role="button" aria-label="编辑训练计划" onPress={onEdit} style={styles.place}>
      <Icon name="MaterialCommunityIcons/square-edit-outline" size={25} color={color.zizRun.font} />
    </Pressable>
    <CircularProcess
      label={gpsMode ? '跑道' : 'GPS'}
      size={TOUCH}
      fontSize={fixedFontSize(9)}
      bgColorArray={[color.zizRun.font]}
      fontColor={color.zizRun.bg}
      trackColor={color.zizRun.trackColor}
      tintBgColor={color.zizRun.tintBgColor}
      onPress={press('gps')}
    />
  </View>
);

/**
 * The column lies over the big figure at the right edge and takes no room from it, so the figure
 * stays centred whether or not the controls are there.
 */
const styles = StyleSheet.create({
  column: {position: 'absolute', right: space.xs, top: space.s, gap: space.l},
  place: {width: TOUCH, height: TOUCH, alignItems: 'center', justifyContent: 'center'},
});
