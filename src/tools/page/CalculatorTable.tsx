/*
 * Draws one table of a calculator, whose cells may be plain text, marked text, text that explains
 * itself when pressed, or parts of the form. The cells are first reduced to bare text, from which
 * `fitColumns` works out column widths and a font size for the room on the screen. `draw` then
 * turns each cell into an element in that size, and the plain table lays them out.
 */
import {Pressable, StyleSheet, View} from 'react-native';
import {showMessage} from '@/platform/message';
import {Table as PlainTable} from '@/ui/Table';
import {Text} from '@/ui/Text';
import {palette, space, TOUCH, useFontSize} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import type {Cell, Table, Texts} from './calculator';
import {fitColumns} from './fitColumns';
import {type FormActions, Pieces} from './Pieces';

type CalculatorTableProps = {table: Table; texts: Texts; actions: FormActions};

/**
 * A cell with parts of the form counts as empty, so its column is measured by its head and the
 * other cells.
 */
const textOf = (cell: Cell) => (typeof cell === 'string' ? cell : 'text' in cell ? cell.text : '');

/** A table of results in a box, with letters small enough for all its columns. */
export function CalculatorTable({table: {title, head, rows}, ...shown}: CalculatorTableProps) {
  // What surrounds the table on each side: the padding of the page, the padding of the box and its
  // border of 1. A change to any of these styles has to be made here too.
  const room = useWindow().width - 2 * (space.s + space.xs + 1);
  const fit = fitColumns([head, ...rows.map(cells => cells.map(textOf))], room, useFontSize()(13));
  const {columns, fontSize} = fit;

  const draw = (cell: Cell) => {
    // Comes first, so that below it a cell is either a string or an object with a text.
    if (typeof cell === 'object' && 'pieces' in cell) {
      return (
        <View style={styles.pieces}>
          <Pieces pieces={cell.pieces} {...shown} />
        </View>
      );
    }
    const {text, isMarked, isBold, explain} = typeof cell === 'string' ? {text: cell} : cell;
    // Later styles win: a cell that is both bold and marked gets the colour of the mark.
    const look = [styles.cell, isBold && styles.bold, isMarked && styles.marked, {fontSize}];
    if (!explain) return <Text style={look}>{text}</Text>;
    // `explain` is called on the press, not while drawing. `isBold` and `isMarked` have no effect
    // on such a cell, which has one look of its own.
    return (
      <Pressable
        role="button"
        aria-label={text}
        onPress={() => showMessage(explain(), undefined, text)}
        style={styles.link}
      >
        <Text style={[styles.cell, styles.explained, {fontSize}]}>{text}</Text>
      </Pressable>
    );
  };

  return (
    <View style={styles.box}>
      {title && (
        <Text size={13} role="heading" style={styles.title}>
          {title}
        </Text>
      )}
      <PlainTable
        head={head}
        columns={columns}
        fontSize={fontSize}
        rowHeight={30}
        rows={rows.map(cells => cells.map(draw))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    padding: space.xs,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: palette.line,
    backgroundColor: palette.surface,
  },
  title: {padding: space.xs, textAlign: 'center', color: palette.heading},
  pieces: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center'},
  cell: {paddingVertical: 3, textAlign: 'center', color: palette.ink},
  bold: {color: palette.heading, fontWeight: '700'},
  marked: {color: palette.accent, fontWeight: '700'},
  link: {minHeight: TOUCH, justifyContent: 'center'},
  explained: {color: palette.accent, textDecorationLine: 'underline'},
});
