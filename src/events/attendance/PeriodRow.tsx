import {StyleSheet, View} from 'react-native';
import {DropDown} from '@/ui/DropDown';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH} from '@/ui/theme';
import {GetMonthList, type PeriodChoice, yearsOffered} from './period';

type PeriodRowProps = {
  label: string;
  period: PeriodChoice;
  canChangeYear: boolean;
  onChoose: (change: Partial<PeriodChoice>) => void;
  /** What the period holds. */
  sum: string;
};

/** A year with its first and last month. */
export function PeriodRow({label, period, canChangeYear, onChoose, sum}: PeriodRowProps) {
  const {year, month1, month2} = period;
  const months = GetMonthList(year);
  return (
    <View style={styles.row}>
      <Text size={12}>{label}</Text>
      <DropDown
        label="年"
        width={74}
        value={year}
        items={yearsOffered()}
        disabled={!canChangeYear}
        onSelect={(_, chosen) => onChoose({year: chosen})}
      />
      <DropDown
        label="开始月"
        width={56}
        value={month1}
        items={months}
        onSelect={(_, chosen) => onChoose({month1: chosen})}
      />
      <Text size={12}>〜</Text>
      <DropDown
        label="结束月"
        width={56}
        value={month2}
        items={months}
        onSelect={(_, chosen) => onChoose({month2: chosen})}
      />
      <Text size={12}>{sum}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: space.xs,
    minHeight: TOUCH,
    padding: space.s,
    backgroundColor: palette.surface,
  },
});
