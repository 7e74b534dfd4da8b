import {StyleSheet, View} from 'react-native';
import {boxStyles} from '../results/charts/boxStyles';
import {ToPaceFormat} from '../shell/CommonUtil';
import type {HeartRateStats} from '../types/heartRate';
import {Text} from '../ui/Text';
import {color, space} from '../ui/theme';

type HeartRateSummaryProps = {
  title: '跑步心率' | '休息心率';
  stats: HeartRateStats;
  /** Seconds at the highest heart rate. */
  atHighest?: number;
};

/** The heart rate of a whole run, or of all its rests. */
export function HeartRateSummary({title, stats, atHighest = 0}: HeartRateSummaryProps) {
  const {average, max, min} = stats;
  const held = atHighest > 0 && max !== '---' ? ` ( ${ToPaceFormat(atHighest)} )` : '';
  return (
    <View style={[boxStyles.box, styles.box]}>
      <Figure label={title} value={average} />
      <Figure label="最高" value={`${max}${held}`} />
      <Figure label="最低" value={min} />
    </View>
  );
}

const Figure = ({label, value}: {label: string; value?: string | number}) => (
  <Text size={12} style={styles.label}>
    {label} <Text style={styles.value}>{value}</Text>
  </Text>
);

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: space.m,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
  },
  label: {color: color.zizDetail.totalLabel},
  value: {color: color.zizDetail.font},
});
