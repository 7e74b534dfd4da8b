/*
 * Shows the totals that were counted elsewhere, in one line that wraps when it is too narrow.
 */
import {StyleSheet, View} from 'react-native';
import {GetPace, ToPaceFormat, ToPaceFormat2} from '@/shell/CommonUtil';
import {FULL_METRES} from '@/shell/marathon';
import {Text} from '@/ui/Text';
import {color, space} from '@/ui/theme';
import type {Totals} from './rows';

/** What the whole workout comes to. */
export function TotalsLine({totals}: {totals: Totals}) {
  // The time includes the rest, the pace doesn't: with run 1500, rest 300 and distance 5000, the
  // time is made from 1800 and the pace from 1500 over 5000. The two halves appear only from
  // FULL_METRES on.
  const {groups, distance, run, rest, firstHalf, secondHalf} = totals;
  return (
    <View style={styles.line}>
      <Text size={12}>共{groups}组</Text>
      <Text size={12}>
        时间 {ToPaceFormat2(run + rest)}
        <Text size={9}> 含休息 {ToPaceFormat(rest)}</Text>
        {distance >= FULL_METRES && (
          <Text size={9}>{`\n前半马${ToPaceFormat(firstHalf)}  后半马${ToPaceFormat(secondHalf)}`}</Text>
        )}
      </Text>
      <Text size={12}>距离 {distance}米</Text>
      <Text size={12}>配速 {GetPace(run, distance)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: space.xs,
    paddingHorizontal: space.s,
    paddingVertical: space.xs,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: color.zizEdit.border,
    backgroundColor: color.zizEdit.totalLinearColor,
  },
});
