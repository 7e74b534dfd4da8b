/*
 * Shows a row of buttons of equal width, each with an icon above its label, from a list that the
 * caller owns. It keeps no state: whether a button is disabled or stands out comes with each
 * entry.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {Icon, type IconName} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';

export type EditorButton = {
  /**
   * Also the React key and the accessible name, so labels in one row must differ.
   */
  label: string;
  icon: IconName;
  disabled?: boolean;
  /** What the others lead to. */
  isMain?: boolean;
  onPress: () => void;
};

/** The buttons under a map on which something is edited. */
export function EditorButtons({buttons}: {buttons: EditorButton[]}) {
  return (
    <View style={styles.row}>
      {buttons.map(({label, icon, disabled, isMain, onPress}) => {
        // Disabled comes first, so a main button that can't be pressed is grey-toned like the
        // others, though its label stays larger.
        const tint = disabled ? palette.off : isMain ? palette.accent : palette.ink;
        return (
          <Pressable
            key={label}
            role="button"
            aria-label={label}
            disabled={disabled}
            onPress={onPress}
            style={({pressed}) => [styles.button, pressed && styles.pressed]}
          >
            <Icon name={icon} size={24} color={tint} />
            <Text style={{fontSize: isMain ? 13 : 11, color: tint}}>{label}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', paddingVertical: space.xs, backgroundColor: palette.surface},
  button: {flex: 1, minHeight: TOUCH + space.xs, alignItems: 'center', justifyContent: 'center', gap: 2},
  pressed: {opacity: 0.5},
});
