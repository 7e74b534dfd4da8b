/*
 * Turns the description of one row into its layout: the icon at the left, texts and controls that
 * wrap in the middle, and an optional switch or box at the right. Texts that depend on values are
 * worked out first; then the pieces are drawn in their order, with controls handed to RowControl.
 * The row keeps no state: it shows the values passed in, and changes go out through the form.
 */
import {StyleSheet, View} from 'react-native';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {color, palette, space, TOUCH} from '@/ui/theme';
import type {FormValues} from '../defaults';
import type {SettingForm} from '../SettingForm';
import type {Row} from './controls';
import {RowControl} from './RowControl';

type InfoItemProps = {row: Row; values: FormValues; form: SettingForm; isRunning: boolean};

/** One row of the settings: an icon, texts with the controls among them, and a switch at the end. */
export function InfoItem({row, values, form, isRunning}: InfoItemProps) {
  const {icon, badge, line, end, note, isWarning, isAutomatic} = row;
  const shared = {values, form, isRunning};
  // After this only strings and control objects are left. With a locationInterval of 1000, the
  // function in the GPS row gives "GPS定位间隔1".
  const labels = line.map(piece => (typeof piece === 'function' ? piece(values) : piece));
  // A switch has no text of its own, so the row's texts joined become its label: "GPS每", a list
  // and "自动计圈" give "GPS每自动计圈".
  const name = labels.filter(piece => typeof piece === 'string').join('');
  // Automatic rows have the accent colour whether they are on or off; only the hand over the icon
  // depends on the switch, and it shows while that is off.
  const ink = isAutomatic ? palette.accent : color.toolList.item.label;
  // Each text below is its own key, so the texts within one row must differ from each other.
  return (
    <View style={styles.row}>
      <View style={styles.icon}>
        <Icon name={icon} size={18} color={isAutomatic ? palette.accent : palette.muted} />
        {badge && <Text style={styles.badge}>{badge}</Text>}
        {isAutomatic && end && !end.isOn(values) && (
          <View style={styles.hand}>
            <Icon name="FontAwesome/hand-o-up" size={14} color={palette.heading} />
          </View>
        )}
      </View>
      <View style={styles.middle}>
        <View style={styles.line}>
          {labels.map((piece, place) =>
            typeof piece === 'string' ? (
              <Text key={piece} size={13} style={[styles.label, {color: ink}]}>
                {piece}
              </Text>
            ) : (
              // biome-ignore lint/suspicious/noArrayIndexKey: a control is its place in the row
              <RowControl key={place} control={piece} name={name} {...shared} />
            ),
          )}
        </View>
        {note && (
          <Text size={10} style={[styles.note, isWarning && styles.warning]}>
            {note}
          </Text>
        )}
      </View>
      {end && <RowControl control={end} name={name} {...shared} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.xs,
    paddingHorizontal: space.s,
    backgroundColor: color.info.itemBg,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: palette.hairline,
  },
  icon: {width: 30, alignItems: 'center', justifyContent: 'center'},
  badge: {
    position: 'absolute',
    right: -1,
    bottom: -7,
    paddingHorizontal: 2,
    borderRadius: 6,
    overflow: 'hidden',
    fontSize: 8,
    color: palette.onAccent,
    backgroundColor: palette.muted,
  },
  hand: {position: 'absolute', left: -4, top: -8},
  middle: {flex: 1, justifyContent: 'center'},
  line: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.xs},
  label: {flexShrink: 1, paddingVertical: 2},
  note: {paddingBottom: space.xs, color: palette.muted},
  warning: {color: palette.alarm},
});
