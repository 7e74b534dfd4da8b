import {StyleSheet, View} from 'react-native';
import {boxStyles} from '@/results/charts/boxStyles';
import {ToPaceFormat} from '@/shell/CommonUtil';
import {useNow} from '@/shell/useNow';
import {Text} from '@/ui/Text';
import {color, palette, space} from '@/ui/theme';
import type {ResultDetailParams} from '../detailParams';
import {reachedOf} from './kilometreRows';

/** What the race was run for, and how far from it the runner was. */
export function RacePlan({run}: {run: ResultDetailParams}) {
  const {fireTime, startTime, paceSecond, delaySecond, delayPaceSecond, averagePaceSecond, last1k} = run;
  const {delayFlag = '', delay = ''} = last1k ?? {};
  const pace = (second?: string) => (second ? ToPaceFormat(Number(second)) : '');
  return (
    <View style={[boxStyles.box, styles.rows]}>
      <View style={styles.row}>
        <Pair label="发令时间" value={fireTime} />
        <Pair label="标准配速" value={pace(paceSecond)} />
      </View>
      <View style={styles.row}>
        <Pair label="起跑时间" value={startTime} note={`(晚 ${pace(delaySecond)})`} />
        <Pair label="理论配速" value={pace(delayPaceSecond)} />
      </View>
      <View style={styles.row}>
        <Pair
          label={`${reachedOf(run)}用时`}
          value={<Elapsed run={run} />}
          note={delay && `(${delayFlag}${delay})`}
        />
        <Pair label="平均配速" value={pace(averagePaceSecond)} />
      </View>
    </View>
  );
}

/** Of a race under way the clock runs on, since the gun. */
function Elapsed({run: {from, fireTimeMilliSecond: gun, last1k}}: {run: ResultDetailParams}) {
  const isRunning = from === 'RUN_STARTED' && gun !== undefined;
  const now = useNow(isRunning);
  return isRunning ? ToPaceFormat((now - gun) / 1000) : last1k?.realTime;
}

const Pair = ({label, value, note}: {label: string; value: React.ReactNode; note?: string}) => (
  <View style={styles.pair}>
    <Text size={10} style={styles.label}>
      {label}
    </Text>
    <Text title size={15} style={styles.value}>
      {value}
      {note && (
        <Text size={9} style={styles.note}>
          {' '}
          {note}
        </Text>
      )}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  rows: {padding: space.s, gap: space.s},
  row: {flexDirection: 'row', gap: space.s},
  pair: {flex: 1, alignItems: 'center'},
  label: {color: color.zizDetail.totalLabel},
  value: {textAlign: 'center', color: color.zizDetail.font},
  note: {color: palette.alarm},
});
