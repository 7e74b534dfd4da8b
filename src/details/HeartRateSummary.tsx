import {View} from 'react-native';
import {RealZone} from '@/heartrate/RealZone';
import {boxStyles} from '@/results/charts/boxStyles';
import {ToPaceFormat} from '@/shell/CommonUtil';
import type {HeartRateStats, HeartRateZone} from '@/types/heartRate';
import {ResultTotals} from './ResultTotals';

type HeartRateSummaryProps = {
  title: '跑步心率' | '休息心率';
  stats: HeartRateStats;
  /** Seconds at the highest heart rate. */
  atHighest?: number;
  zone: readonly HeartRateZone[];
  /** Seconds in each zone. */
  zoneCount?: readonly number[];
};

/** The heart rate of a whole run, or of all its rests. */
export const HeartRateSummary = ({
  title,
  stats: {average = '---', max, min = '---'},
  atHighest = 0,
  zone,
  zoneCount,
}: HeartRateSummaryProps) => (
  <View style={boxStyles.box}>
    <ResultTotals
      figures={[
        {label: title, value: average},
        {
          label: '最高',
          value: max,
          note: atHighest > 0 && max !== '---' ? `( ${ToPaceFormat(atHighest)} )` : '',
        },
        {label: '最低', value: min},
      ]}
    />
    {zoneCount && average !== '---' && <RealZone zone={zone} zoneCount={zoneCount} />}
  </View>
);
