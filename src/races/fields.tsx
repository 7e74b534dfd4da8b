import {StyleSheet} from 'react-native';
import {Text} from '@/ui/Text';
import {TextInput, type TextInputProps} from '@/ui/TextInput';
import {color, type FontSize, space, TOUCH, useFontSize} from '@/ui/theme';

/* What the forms before both kinds of race are made of. */

export const Label = ({text}: {text: string}) => (
  <Text size={14} style={styles.label}>
    {text}
  </Text>
);

/** `label` is its name for screen readers. */
export function Field({label, size, style, ...props}: TextInputProps & {label: string; size: FontSize}) {
  const fontSize = useFontSize();
  return (
    <TextInput aria-label={label} {...props} style={[styles.field, {fontSize: fontSize(size)}, style]} />
  );
}

const styles = StyleSheet.create({
  label: {flexShrink: 0, minHeight: TOUCH, paddingTop: space.m, color: color.zizEdit.leftLabel},
  field: {
    height: TOUCH,
    paddingHorizontal: space.s,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: color.zizEdit.input.border,
    color: color.zizEdit.input.font,
  },
});
