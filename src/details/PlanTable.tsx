/*
 * Shows a planned workout as a table of four columns: what to do, pace, time and rest. Each plan
 * item is turned into one row by toPlanRow, and the kind of that row decides between a line of
 * figures and a coloured bar that opens or closes a repeat. The pace column is styled once for the
 * whole table, so the heading and the figures under it stay in line.
 */
import {memo} from 'react';
import {StyleSheet, type TextStyle, View} from 'react-native';
import type {PlanItem} from '@/types/plan';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {color, palette, space} from '@/ui/theme';
import {hasNamedPace, type PlanRow, toPlanRow} from './planRows';

type PlanTableProps = {
  /**
   * The memo compares this list by reference. A list changed in place is not drawn again, so pass
   * a new one.
   */
  planList: readonly PlanItem[];
  /** The row that is being run. */
  current?: number;
};

/** The workout as it was planned. */
export const PlanTable = memo(function PlanTable({planList, current}: PlanTableProps) {
  // One named pace is enough to widen the column everywhere. It then takes 1.7 of 4.7 shares,
  // about 36% of the width instead of 25%.
  const paceStyle = planList.some(hasNamedPace) && styles.named;
  // Items and rows match one to one, so current counts repeat bars as well as runs. Left
  // undefined, it equals no index and nothing is highlighted.
  return (
    <View style={styles.table}>
      <View style={styles.row}>
        {['计划', '配速', '时间', '休息'].map((title, column) => (
          <Text
            key={title}
            size={12}
            style={[styles.cell, styles.title, column === 0 && styles.first, column === 1 && paceStyle]}
          >
            {title}
          </Text>
        ))}
      </View>
      {planList.map(toPlanRow).map((row, index) => (
        <Row key={row.key} row={row} isCurrent={index === current} paceStyle={paceStyle} />
      ))}
    </View>
  );
});

type RowProps = {row: PlanRow; isCurrent: boolean; paceStyle: TextStyle | false};

/**
 * Repeat bars ignore isCurrent and paceStyle, which matter to runs alone.
 */
function Row({row, isCurrent, paceStyle}: RowProps) {
  if (row.kind !== 'run') {
    // The end of a repeat rounds the lower corners and the other bar the upper ones, so the two
    // enclose the runs between them.
    const isEnd = row.kind === 'repeatEnd';
    return (
      <View style={[styles.row, styles.marker, isEnd ? styles.end : styles.start]}>
        <Icon
          name={`MaterialCommunityIcons/repeat${isEnd ? '-off' : ''}`}
          size={14}
          color={palette.onAccent}
        />
        <Text size={12} style={styles.markerText}>
          {row.what}
        </Text>
      </View>
    );
  }
  const text = [styles.cell, isCurrent && styles.currentText];
  // Time and rest are keyed by column name because their figures may be equal. The deviation is
  // nested in the pace text and so follows it without a column of its own.
  return (
    <View style={[styles.row, isCurrent && styles.current]}>
      <Text size={12} style={[text, styles.first]}>
        {row.what}
        {row.isTimed && <Icon name="MaterialCommunityIcons/timer-outline" size={11} color={palette.muted} />}
      </Text>
      <Text size={12} style={[text, paceStyle]}>
        {row.pace}
        <Text size={10} style={styles.plusMinus}>
          {row.plusMinus}
        </Text>
      </Text>
      {[row.time, row.rest].map((figure, column) => (
        <Text key={['time', 'rest'][column]} size={12} style={text}>
          {figure}
        </Text>
      ))}
    </View>
  );
}

/**
 * These are colours. In the heading of PlanTable, title is the text of a column instead.
 */
const {font, hightLightFont, title} = color.zizDetail;

const styles = StyleSheet.create({
  table: {
    paddingHorizontal: space.s,
    paddingBottom: space.xs,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.zizDetail.border,
  },
  row: {flexDirection: 'row', alignItems: 'center', minHeight: 26},
  cell: {flex: 1, minWidth: 0, textAlign: 'center', color: font},
  first: {textAlign: 'left'},
  named: {flex: 1.7, textAlign: 'left'},
  plusMinus: {color: palette.alarm},
  title: {color: title},
  current: {backgroundColor: palette.current},
  currentText: {color: hightLightFont},
  marker: {gap: space.xs, paddingHorizontal: space.s, backgroundColor: palette.block},
  markerText: {color: palette.onAccent},
  start: {borderTopLeftRadius: 8, borderTopRightRadius: 8},
  end: {borderBottomLeftRadius: 8, borderBottomRightRadius: 8},
});
