/*
 * Offers three number fields for a time of the day and translates between their texts and
 * "HH:MM:SS". The caller holds the texts: typedClock makes them from a stored time, each change
 * hands back a whole new triple, and clockText turns the triple into a time again. A field may be
 * empty in between and then counts as 0.
 */
import {StyleSheet, View} from 'react-native';
import {delNoNumber} from '@/shell/CommonUtil';
import {Text} from '@/ui/Text';
import {TextInput} from '@/ui/TextInput';
import {color, palette, space, TOUCH} from '@/ui/theme';

/** Hours, minutes and seconds as they are typed. */
export type TypedClock = readonly [hours: string, minutes: string, seconds: string];

const UNITS = ['时', '分', '秒'];
const MOST = [23, 59, 59];

/**
 * Too high a number becomes the highest for its place: 75 minutes turn into 59. An empty text
 * counts as 0 in the comparison and stays empty, so a field can be cleared.
 */
const limited = (text: string, unit: number) => {
  const digits = delNoNumber(text);
  return Number(digits) > MOST[unit] ? String(MOST[unit]) : digits;
};

/** "7", "", "5" is 07:00:05. */
export const clockText = (typed: TypedClock): string =>
  typed.map(part => String(Number(part)).padStart(2, '0')).join(':');

/**
 * Leading zeros go, and parts that are missing or no number become 0: "08:30" gives "8", "30" and
 * "0".
 */
export function typedClock(time = '00:00:00'): TypedClock {
  const [hours, minutes, seconds] = time.split(':').map(part => String(Number(part) || 0));
  return [hours, minutes ?? '0', seconds ?? '0'];
}

type ClockFieldsProps = {value: TypedClock; onChange: (value: TypedClock) => void};

/** Three small fields for a time of the day. */
export const ClockFields = ({value, onChange}: ClockFieldsProps) => (
  <View style={styles.fields}>
    {UNITS.map((unit, place) => (
      <View key={unit} style={styles.part}>
        <TextInput
          aria-label={unit}
          value={value[place]}
          onChangeText={text => {
            const [hours, minutes, seconds] = value.map((part, other) =>
              other === place ? limited(text, place) : part,
            );
            onChange([hours, minutes, seconds]);
          }}
          maxLength={2}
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
  part: {flexDirection: 'row', alignItems: 'center', gap: space.xs},
  input: {
    width: TOUCH,
    height: TOUCH,
    textAlign: 'center',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: color.myPaceInput.input.border,
    backgroundColor: palette.surface,
  },
  unit: {color: palette.ink},
});
