import type {Ref} from 'react';
import {
  TextInput as NativeTextInput,
  type TextInputProps as NativeTextInputProps,
  Platform,
  StyleSheet,
} from 'react-native';
import {placeCaret} from '@/platform/focus';
import {palette} from './theme';

export type TextInputProps = NativeTextInputProps & {
  ref?: Ref<NativeTextInput>;
  /** What is typed takes the place of what stands there, as it does with every number. Other texts are corrected. */
  typingReplaces?: boolean;
};

export const TextInput = ({
  style,
  inputMode,
  typingReplaces = inputMode === 'numeric' || inputMode === 'decimal',
  ...props
}: TextInputProps) => (
  <NativeTextInput
    inputMode={inputMode}
    allowFontScaling={false}
    placeholderTextColor={palette.off}
    selectTextOnFocus={typingReplaces || Platform.OS === 'ios'}
    onTouchStart={typingReplaces ? placeCaret : undefined}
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
