import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {Text} from './Text';
import {TextInput, type TextInputProps} from './TextInput';
import {palette, space, TOUCH, useFontSize} from './theme';

/** Letters of a label for which each row of a form has room, so that all fields begin at the same place. */
const LETTERS = 5.1;

/** A label with what is typed or chosen for it, below it where both don't fit beside each other. */
export function FormRow({label, children}: {label: string; children: ReactNode}) {
  const fontSize = useFontSize();
  return (
    <View style={styles.row}>
      <Text size={13} style={[styles.label, {minWidth: Math.max(80, fontSize(13) * LETTERS)}]}>
        {label}
      </Text>
      <View style={styles.value}>{children}</View>
    </View>
  );
}

/** A field in a form; `label` is its name for screen readers. */
export const FormField = ({label, style, ...props}: TextInputProps & {label: string}) => (
  <TextInput aria-label={label} {...props} style={[styles.field, props.multiline && styles.lines, style]} />
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', minHeight: TOUCH},
  label: {color: palette.ink},
  value: {flexGrow: 1, flexShrink: 1, flexBasis: 180},
  field: {
    height: TOUCH,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.line,
    backgroundColor: palette.surface,
  },
  lines: {height: 120, paddingVertical: space.s, textAlignVertical: 'top'},
});
