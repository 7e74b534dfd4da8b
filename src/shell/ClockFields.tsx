/*
 * Lets a time be typed in three fields and converts between their texts and a stored "HH:mm:ss".
 * The caller owns the value: `typedClock` makes it from the stored time, the fields hand back a
 * whole new triple at each keystroke, and `clockText` puts it together again.
 */
import {StyleSheet, View} from 'react-native';
import {FormField} from '@/ui/Form';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {delNoNumber, pad} from './CommonUtil';

/** Hours, minutes and seconds as they are typed. */
export type TypedClock = readonly [hours: string, minutes: string, seconds: string];

/**
 * The order is that of `TypedClock`, since the index picks the part.
 */
const UNITS = ['时', '分', '秒'];
/**
 * With a limit of 59, "75" becomes "59". An emptied field stays "", because `Number('')` is 0, so
 * the user can clear it and type anew.
 */
const limited = (text: string, most: number) => {
  const digits = delNoNumber(text);
  return Number(digits) > most ? String(most) : digits;
};

/** "7", "", "5" is 07:00:05. */
export const clockText = (typed: TypedClock): string => typed.map(part => pad(Number(part))).join(':');

/** What the fields show for a stored time. */
export function typedClock(time = '00:00:00'): TypedClock {
  // "07:30" becomes "7", "30", "0": leading zeros go, unreadable parts turn into "0" and missing
  // ones are filled in below.
  const [hours, minutes, seconds] = time.split(':').map(part => String(Number(part) || 0));
  return [hours, minutes ?? '0', seconds ?? '0'];
}

type ClockFieldsProps = {
  value: TypedClock;
  onChange: (value: TypedClock) => void;
  /** 23 for a time of the day; more where hours add up. */
  mostHours?: number;
};

/** Three small fields for hours, minutes and seconds. */
export const ClockFields = ({value, onChange, mostHours = 23}: ClockFieldsProps) => (
  <View style={styles.fields}>
    {UNITS.map((unit, place) => (
      <View key={unit} style={styles.part}>
        <FormField
          label={unit}
          value={value[place]}
          onChangeText={text => {
            const [hours, minutes, seconds] = value.map((part, other) =>
              other === place ? limited(text, place === 0 ? mostHours : 59) : part,
            );
            // `map` returns a plain array, so the triple is rebuilt to fit `TypedClock`.
            onChange([hours, minutes, seconds]);
          }}
          maxLength={place === 0 ? String(mostHours).length : 2}
          inputMode="numeric"
          style={styles.input}
        />
        <Text size={12} style={styles.unit}>
          {unit}
        </Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  fields: {flexDirection: 'row', gap: space.s},
  part: {flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: space.xs},
  input: {flexShrink: 1, width: TOUCH, paddingHorizontal: space.xs, textAlign: 'center'},
  unit: {color: palette.ink},
});
