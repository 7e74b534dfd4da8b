import type {Ref} from 'react';
import {
  TextInput as NativeTextInput,
  type TextInputProps as NativeTextInputProps,
  Platform,
  StyleSheet,
} from 'react-native';
import {palette} from './theme';

export type TextInputProps = NativeTextInputProps & {ref?: Ref<NativeTextInput>};

export const TextInput = ({style, ...props}: TextInputProps) => (
  <NativeTextInput
    allowFontScaling={false}
    placeholderTextColor={palette.off}
    selectTextOnFocus={Platform.OS === 'ios'}
    {...props}
    style={[styles.input, style]}
  />
);

const styles = StyleSheet.create({
  // Android adds a padding that cuts the text in low fields, and writes in white when the phone is dark. Browsers make no
  // field narrower than twenty letters.
  input: {
    paddingVertical: 0,
    minWidth: 0,
    color: palette.heading,
    fontVariant: ['tabular-nums'],
    outlineWidth: 0,
  },
});
