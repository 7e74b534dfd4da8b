import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {Text} from './Text';
import {color, type FontSize, palette} from './theme';

type TableProps = {
  head: readonly string[];
  /** The first cell names the row. */
  rows: readonly (readonly ReactNode[])[];
  /** Relative widths of the columns. */
  columns: readonly number[];
  rowHeight?: number;
  /** In place of the usual sizes, where the room decides. */
  fontSize?: number;
};

export const Cell = ({text, size = 12}: {text: string; size?: FontSize}) => (
  <Text size={size} style={styles.cell}>
    {text}
  </Text>
);

/** A few columns of short texts; cells that are no texts are drawn as they come. */
export const Table = ({head, rows, columns, rowHeight = 26, fontSize}: TableProps) => (
  <View>
    <View style={styles.row}>
      {head.map((text, column) => (
        <Text
          key={text}
          size={10}
          style={[styles.head, fontSize !== undefined && [styles.full, {fontSize}], {flex: columns[column]}]}
        >
          {text}
        </Text>
      ))}
    </View>
    {rows.map((cells, row) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place
      <View key={row} style={[styles.row, styles.line, {minHeight: rowHeight}]}>
        {cells.map((cell, column) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: so is a cell
          <View key={column} style={{flex: columns[column]}}>
            {typeof cell === 'string' ? <Cell text={cell} /> : cell}
          </View>
        ))}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', minHeight: 26},
  line: {borderTopWidth: StyleSheet.hairlineWidth, borderColor: color.zizDetail.border},
  head: {textAlign: 'center', color: palette.muted},
  // Names that take two lines would touch their neighbours.
  full: {paddingHorizontal: 1},
  cell: {textAlign: 'center', color: color.zizDetail.hightLightFont},
});
