/*
 * Lays out the stored paces of the runner as a table of three columns: the name, the training pace
 * and the race time. It reads them from the settings itself and takes no props.
 */
import {StyleSheet, View} from 'react-native';
import {GetSecond, ToPaceFormat} from '@/shell/CommonUtil';
import {useSettings} from '@/shell/settings';
import {Table} from '@/ui/Table';
import {palette, space} from '@/ui/theme';

/** The runner's own group: training paces, and the race times that they aim at. */
export function MyPaceChart() {
  const {pace, threeK = '', fiveK = '', tenK = '', half = '', marathon = ''} = useSettings().myPaceData;
  // Two bounds are joined as "4:10~4:20"; without the second, the first stands alone.
  const range = (from = '', to = '') => (to ? `${from}~${to}` : from);
  // No mile time is stored, so it is worked out from the pace per kilometre: 4:00 is 240 s, and
  // 240 * 1609 / 1000 is about 386 s.
  const rows = [
    ['英里', pace.mile, ToPaceFormat((GetSecond(pace.mile) * 1609) / 1000)],
    ['3k', pace.threeK, threeK],
    ['5k', pace.fiveK, fiveK],
    ['10k', pace.tenK, tenK],
    ['节奏', range(pace.threshold, pace.threshold2), ''],
    ['半马', pace.half, half],
    ['全马', pace.marathon, marathon],
    ['高氧', pace.hyperoxia, ''],
    ['有氧', range(pace.aerobic, pace.aerobic2), ''],
    ['恢复', pace.recovery, ''],
  ];
  // Paces that the group lacks become empty cells.
  return (
    <View style={styles.frame}>
      <Table
        head={['', '训练配速', '目标成绩']}
        columns={[1, 1.6, 1.4]}
        rows={rows.map(cells => cells.map(text => text ?? ''))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    margin: space.m,
    paddingVertical: space.xs,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.line,
    backgroundColor: palette.surface,
  },
});
