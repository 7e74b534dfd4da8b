import {useEffect, useEffectEvent, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {TypedField} from '@/shell/TypedField';
import {Text} from '@/ui/Text';
import {palette, space, useFontSize} from '@/ui/theme';
import {DIGITS} from './typedTimes';

type TimeFieldProps = {
  label: string;
  value: string;
  onType: (digits: string) => void;
  onLeave: (digits: string) => void;
};

/** A labelled field for "h:mm" or "m:ss". */
export function TimeField({label, value, onType, onLeave}: TimeFieldProps) {
  const fontSize = useFontSize()(16);
  const typed = useRef<string>(undefined);
  function leave() {
    const digits = typed.current;
    typed.current = undefined;
    // On phones a button may have brought another time while the field was in focus.
    if (digits === value) onLeave(digits);
  }
  // A field that goes with its screen doesn't tell that it is left.
  const leaveWithScreen = useEffectEvent(leave);
  useEffect(() => () => leaveWithScreen(), []);

  return (
    <View style={styles.row}>
      <Text size={14} style={styles.label}>
        {label}
      </Text>
      <TypedField
        label={label}
        value={value}
        maxLength={4}
        maxDigits={DIGITS}
        editable
        onType={digits => {
          typed.current = digits;
          onType(digits);
        }}
        onLeave={leave}
        style={[styles.field, {fontSize}]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    padding: space.xs,
    gap: space.s,
  },
  label: {color: palette.heading},
  field: {width: 90},
});
