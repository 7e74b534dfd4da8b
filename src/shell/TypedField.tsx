import {useState} from 'react';
import {type StyleProp, StyleSheet, type TextStyle} from 'react-native';
import {TextInput} from '@/ui/TextInput';
import {color, palette} from '@/ui/theme';
import {delNoNumber} from './CommonUtil';

type TypedFieldProps = {
  /** Its name for screen readers. */
  label: string;
  /** Shown unless the field is being typed in. */
  value: string;
  maxLength: number;
  /** Digits that count; a time may be shown longer than it is typed. */
  maxDigits?: number;
  /** Takes any text; otherwise only digits stay. */
  isFree?: boolean;
  placeholder?: string;
  /** Room around it that takes touches, too. */
  hitSlop?: number;
  editable: boolean;
  autoFocus?: boolean;
  /** Gets the digits at every change, so that nothing typed is lost whatever is pressed next. */
  onType: (digits: string) => void;
  /** Gets the digits when the field is left, if any were typed. */
  onLeave?: (digits: string) => void;
  onFocus?: () => void;
  style?: StyleProp<TextStyle>;
};

/** A number in a row. While it is typed it stands as it was typed; afterwards as the row holds it. */
export function TypedField({
  label,
  value,
  maxDigits,
  isFree,
  editable,
  onType,
  onLeave,
  style,
  ...props
}: TypedFieldProps) {
  const [typed, setTyped] = useState<string>();
  return (
    <TextInput
      {...props}
      aria-label={label}
      value={typed ?? value}
      editable={editable}
      inputMode={isFree ? 'decimal' : 'numeric'}
      onChangeText={text => {
        const digits = isFree ? text : delNoNumber(text).slice(0, maxDigits);
        setTyped(digits);
        onType(digits);
      }}
      onBlur={() => {
        if (typed !== undefined) onLeave?.(typed);
        setTyped(undefined);
      }}
      style={[styles.field, editable && styles.framed, style]}
    />
  );
}

const styles = StyleSheet.create({
  field: {height: 40, textAlign: 'center', color: color.zizEdit.listText},
  framed: {
    borderWidth: 1,
    borderRadius: 5,
    borderColor: color.zizEdit.input.border,
    color: color.zizEdit.input.font,
    backgroundColor: palette.surface,
  },
});
