import type {Ref} from 'react';
import {
  TextInput as NativeTextInput,
  type TextInputProps as NativeTextInputProps,
  StyleSheet,
} from 'react-native';
import {placeCaret} from '@/platform/focus';
import {isIOS} from '@/platform/system';
import {useLateLimit} from './lateLimit';
import {palette} from './theme';

export type TextInputProps = NativeTextInputProps & {
  ref?: Ref<NativeTextInput>;
  /** What is typed takes the place of what stands there, as it does with every number. Other texts are corrected. */
  typingReplaces?: boolean;
};

export function TextInput({style, typingReplaces, ...props}: TextInputProps) {
  const {inputMode, keyboardType, multiline} = props;
  const isNumber = inputMode === 'numeric' || inputMode === 'decimal';
  const replaces = typingReplaces ?? isNumber;
  // In a long text nobody would notice that its end is cut off when the field is left.
  const isShortText = !isNumber && !keyboardType && !multiline;
  const lateLimit = useLateLimit(props);
  return (
    <NativeTextInput
      allowFontScaling={false}
      placeholderTextColor={palette.off}
      selectTextOnFocus={replaces || isIOS}
      onTouchStart={replaces ? placeCaret : undefined}
      {...props}
      {...(isIOS && isShortText && lateLimit)}
      style={[styles.input, style]}
    />
  );
}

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
