import {Pressable, StyleSheet} from 'react-native';
import {Icon} from './Icon';
import {Text} from './Text';
import {fixedFontSize, palette, TOUCH} from './theme';

type CheckBoxProps = {
  label: string;
  checked: boolean;
  /** Gets the new value; the box changes when the caller passes it back. */
  onPress: (checked: boolean) => void;
  disabled?: boolean;
  height?: number;
  color?: string;
  iconSize?: number;
  fontColor?: string;
  fontSize?: number;
  marginLeftOfLabel?: number;
};

export function CheckBox({
  label,
  checked,
  onPress,
  disabled = false,
  height = 35,
  color = palette.plot,
  iconSize = 15,
  fontColor = palette.heading,
  fontSize = fixedFontSize(12),
  marginLeftOfLabel = 10,
}: CheckBoxProps) {
  const room = Math.max(0, (TOUCH - height) / 2);
  return (
    <Pressable
      role="checkbox"
      aria-label={label}
      aria-checked={checked}
      disabled={disabled}
      hitSlop={{top: room, bottom: room}}
      onPress={() => onPress(!checked)}
      style={[styles.row, {height}]}
    >
      <Icon
        name={`MaterialCommunityIcons/checkbox-${checked ? 'marked' : 'blank'}-outline`}
        size={iconSize}
        color={disabled ? palette.muted : color}
      />
      <Text
        style={{
          flexShrink: 1,
          marginLeft: marginLeftOfLabel,
          fontSize,
          color: disabled ? palette.muted : fontColor,
        }}
      >
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({row: {minWidth: TOUCH, flexDirection: 'row', alignItems: 'center'}});
