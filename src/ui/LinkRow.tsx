/*
 * Draws a pressable row from an optional icon, a label and an arrow, which is left out for a row
 * that leads out of the app. The row goes nowhere by itself; it calls `onPress` and is dimmed
 * while held.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {Icon, type IconName} from './Icon';
import {Text} from './Text';
import {color, palette, space, TOUCH} from './theme';

type LinkRowProps = {
  label: string;
  icon?: IconName;
  /** Leaves the app. */
  isOutside?: boolean;
  onPress: () => void;
};

/** One row in a list of screens. */
export const LinkRow = ({label, icon, isOutside = false, onPress}: LinkRowProps) => (
  <Pressable
    role="button"
    aria-label={label}
    onPress={onPress}
    style={({pressed}) => [styles.row, pressed && styles.pressed]}
  >
    {icon && (
      <View style={styles.icon}>
        <Icon name={icon} size={22} color={palette.accent} />
      </View>
    )}
    <Text size={13} style={styles.label}>
      {label}
    </Text>
    {!isOutside && <Icon name="Entypo/chevron-small-right" color={color.toolList.arrow} />}
  </Pressable>
);

/**
 * The icon's box is 26 wide for an icon of 22, and the label's `flex: 1` takes the rest of the
 * row, which pushes the arrow to its end.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: TOUCH,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space.m,
    paddingVertical: space.xs,
    gap: space.m,
    backgroundColor: color.info.itemBg,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.info.border,
  },
  pressed: {opacity: 0.5},
  icon: {width: 26, alignItems: 'center'},
  label: {flex: 1, color: color.toolList.item.label},
});
