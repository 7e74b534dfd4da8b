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
export const TimeField = ({label, ...field}: TimeFieldProps) => (
  <View style={styles.row}>
    <Text size={14} style={styles.label}>
      {label}
    </Text>
    <TypedField
      label={label}
      maxLength={4}
      maxDigits={DIGITS}
      editable
      {...field}
      style={[styles.field, {fontSize: useFontSize()(16)}]}
    />
  </View>
);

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
