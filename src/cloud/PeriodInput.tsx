import {StyleSheet, View} from 'react-native';
import {DateInput} from '@/shell/DateInput';
import {Text} from '@/ui/Text';
import {space} from '@/ui/theme';

type PeriodInputProps = {
  from: string;
  to: string;
  onChange: (from: string, to: string) => void;
};

/** Two days, one under the other where there is no room for both. */
export const PeriodInput = ({from, to, onChange}: PeriodInputProps) => (
  <View style={styles.period}>
    <DateInput date={from} callbackSetDate={day => onChange(day, to)} />
    <View style={styles.end}>
      <Text>〜</Text>
      <DateInput date={to} callbackSetDate={day => onChange(from, day)} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  period: {flexDirection: 'row', flexWrap: 'wrap'},
  end: {flexDirection: 'row', alignItems: 'center', gap: space.xs},
});
