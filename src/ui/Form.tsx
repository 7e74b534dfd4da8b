import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {Text} from './Text';
import {TextInput, type TextInputProps} from './TextInput';
import {palette, space, TOUCH} from './theme';

/** A label with what is typed or chosen for it, below it where both don't fit beside each other. */
export const FormRow = ({label, children}: {label: string; children: ReactNode}) => (
  <View style={styles.row}>
    <Text size={13} style={styles.label}>
      {label}
    </Text>
    <View style={styles.value}>{children}</View>
  </View>
);

/** A field in a form; `label` is its name for screen readers. */
export const FormField = ({label, style, ...props}: TextInputProps & {label: string}) => (
  <TextInput aria-label={label} {...props} style={[styles.field, props.multiline && styles.lines, style]} />
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', minHeight: TOUCH},
  label: {minWidth: 80, color: palette.ink},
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
