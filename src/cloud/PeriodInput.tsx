import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {DateInput} from '@/shell/DateInput';
import {readTypedDate} from '@/shell/typedDate';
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
    <View style={styles.start}>
      <DayInput day={from} onChange={day => onChange(day, to)} />
      <Text>〜</Text>
    </View>
    <DayInput day={to} onChange={day => onChange(from, day)} />
  </View>
);

const fullForm = (typed: string) => readTypedDate(typed) ?? typed;

/** Tells a typed day ("2024-5-1") in its full form at once: on phones a button can be pressed before the field is left. */
function DayInput({day, onChange}: {day: string; onChange: (day: string) => void}) {
  const [typed, setTyped] = useState(day);
  return (
    <DateInput
      date={fullForm(typed) === day ? typed : day}
      callbackSetDate={text => {
        setTyped(text);
        onChange(fullForm(text));
      }}
    />
  );
}

const styles = StyleSheet.create({
  period: {flexDirection: 'row', flexWrap: 'wrap', columnGap: space.xs},
  start: {flexDirection: 'row', alignItems: 'center'},
});
