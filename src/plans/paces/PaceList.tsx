/*
 * Draws a pace table as rows of race times and training paces with a narrow gap between them. The
 * four exported lists fix the table and whether paces are turned into speeds. `PaceList` works out
 * one font size for the whole table and hands each row's texts to `Cells`, which draws them in
 * equal columns.
 */
import {StyleSheet, View} from 'react-native';
import {GetSpeedByPace} from '@/shell/CommonUtil';
import {Text} from '@/ui/Text';
import {palette, space, useFontSize} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {MarathonPaceTable, type PaceTable, ZizPaceTable} from './tables';

/** Letters that a column must have room for: "10公里" is as wide as 3.3 of them. */
const WIDEST = 3.4;

type PaceListProps = {
  table: PaceTable;
  /** Paces are speeds of a treadmill. */
  isMachine?: boolean;
  /** The column of times that stands out. */
  markedTime?: number;
};

function PaceList({table, isMachine = false, markedTime}: PaceListProps) {
  const fontSize = useFontSize();
  const {width} = useWindow();
  // The caption row decides the number of columns, so the other rows must have as many cells.
  const columns = table[0].times.length + table[0].paces.length;
  // The text shrinks where the columns are narrow: if 374 is left for 11 columns, each gets 34,
  // and 34 / 3.4 allows size 10. On a wide screen the usual size is the limit.
  const cell = {fontSize: Math.min(fontSize(11), (width - 3 * space.s) / columns / WIDEST)};
  // Each title spans its columns by taking their number as its flex. Row 0 holds captions, which
  // can't be converted to speeds. The joined times serve as keys, so no two rows may have the same
  // times.
  return (
    <View>
      <View style={styles.row}>
        <Text size={11} style={[styles.title, {flex: table[0].times.length}]}>
          成绩
        </Text>
        <View style={styles.gap} />
        <Text size={11} style={[styles.title, {flex: table[0].paces.length}]}>
          {isMachine ? '跑步机时速' : '配速'}
        </Text>
      </View>
      {table.map(({times, paces, color, fontColor}, row) => (
        <View key={times.join()} style={[styles.row, {backgroundColor: color}, row > 0 && styles.group]}>
          <Cells texts={times} style={{...cell, color: fontColor}} marked={markedTime} />
          <View style={styles.gap} />
          <Cells
            texts={isMachine && row > 0 ? paces.map(GetSpeedByPace) : paces}
            style={{...cell, color: fontColor}}
          />
        </View>
      ))}
    </View>
  );
}

type CellsProps = {
  texts: readonly string[];
  style: {fontSize: number; color: string};
  /**
   * Counted from 0; without it no column stands out.
   */
  marked?: number;
};

/**
 * The marked column turns blue except in rows with white text, whose dark background needs it. The
 * test compares the word "white", so another spelling of that colour would be marked.
 */
const Cells = ({texts, style, marked}: CellsProps) =>
  texts.map((text, column) => (
    <Text
      // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its column
      key={column}
      style={[styles.cell, style, column === marked && style.color !== 'white' && styles.marked]}
    >
      {text}
    </Text>
  ));

export const ZizPaceList = () => <PaceList table={ZizPaceTable} />;
export const MarathonPaceList = () => <PaceList table={MarathonPaceTable} />;
export const ZizMachinePaceList = () => <PaceList table={ZizPaceTable} isMachine />;
/**
 * Column 3 is the fourth time, the marathon target.
 */
export const MarathonMachinePaceList = () => <PaceList table={MarathonPaceTable} isMachine markedTime={3} />;

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', minHeight: 22},
  group: {minHeight: 25},
  title: {textAlign: 'center', color: palette.accent},
  cell: {flex: 1, textAlign: 'center'},
  marked: {color: 'blue'},
  gap: {alignSelf: 'stretch', width: space.xs, backgroundColor: palette.surface},
});
