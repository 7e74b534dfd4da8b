/*
 * Draws the rows between the laps of a result table: subtotals, and times at marathon marks. Both
 * share their cells and take the column widths from useLook, so they line up with each other. A
 * press on a subtotal asks the parent to switch the whole table between all rows and subtotals;
 * the mark rows can't be pressed.
 */
import {memo} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {Icon} from '@/ui/Icon';
import {Text} from '@/ui/Text';
import {color, palette} from '@/ui/theme';
import {isSame} from './isSame';
import type {MarkRow, SubtotalRow} from './lapTable';
import {CHEVRON, ROW_PADDING, useLook} from './tableLook';

type SummaryProps = {
  row: SubtotalRow | MarkRow;
  /**
   * Kept by the parent, so the chevrons of all subtotals that are given it turn together.
   */
  isOnlyShowGroup: boolean;
  setIsOnlyShowGroup: (isOnly: boolean) => void;
};

/** A subtotal, or the time at a marathon mark. Subtotals switch between all rows and themselves alone. */
export const SummaryRow = memo(function SummaryRow({row, isOnlyShowGroup, setIsOnlyShowGroup}: SummaryProps) {
  const {isPhotoing} = useLook();
  // The mere presence of isShaded tells the two kinds apart, not its value. A subtotal must carry
  // it even when false, or it would be drawn as a mark.
  if (!('isShaded' in row)) {
    return (
      <View style={[styles.row, styles.marathon]}>
        <Cells row={row} ink="black" />
      </View>
    );
  }
  const {font, hightLightFont} = color.zizDetail;
  // The chevron is placed absolutely and takes no width from the columns. It is left out of
  // photos, while the space kept for it in the last cell remains, so texts don't move.
  return (
    <Pressable
      role="button"
      onPress={() => setIsOnlyShowGroup(!isOnlyShowGroup)}
      style={[styles.row, row.isShaded && styles.shaded]}
    >
      <Cells row={row} ink={row.isCurrent ? hightLightFont : font} />
      {!isPhotoing && (
        <View style={styles.chevron}>
          <Icon
            name={`Entypo/chevron-with-circle-${isOnlyShowGroup ? 'down' : 'up'}`}
            size={11}
            color={palette.muted}
          />
        </View>
      )}
    </Pressable>
  );
}, isSame);

function Cells({row, ink}: {row: SubtotalRow | MarkRow; ink: string}) {
  // Here font and note are sizes; the words of the note are in row.note.
  const {flex, font, note, canViewHeartRate} = useLook();
  const text = [styles.text, {fontSize: font, color: ink}];
  // A single cell is too narrow for time and pace side by side.
  const noteText = canViewHeartRate ? row.note : row.note.replace(/\s*@/, '\n@');
  // Leaves room for the chevron. A padding of the cell's own would shift the columns.
  const lastCell = (width: number, content: string, fontSize = font) => (
    <View style={[styles.last, {flex: width}]}>
      <Text style={[text, styles.beforeChevron, {fontSize}]}>{content}</Text>
    </View>
  );
  return (
    <>
      <Text style={[text, {flex: flex.label}]}>{row.label}</Text>
      <Text style={[text, {flex: flex.figure}]}>{row.distance}</Text>
      <Text style={[text, {flex: flex.figure}]}>{row.pace}</Text>
      {canViewHeartRate && <Text style={[text, {flex: flex.heart}]}>{row.runHeart}</Text>}
      <Text style={[text, {flex: flex.figure}]}>{row.time}</Text>
      {row.note !== '' || !('rest' in row) ? (
        lastCell(flex.rests, noteText, note)
      ) : canViewHeartRate ? (
        <>
          <Text style={[text, {flex: flex.figure}]}>{row.rest}</Text>
          {lastCell(flex.heart, row.restHeart)}
        </>
      ) : (
        lastCell(flex.figure, row.rest)
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', minHeight: 40, paddingVertical: ROW_PADDING},
  text: {minWidth: 0, textAlign: 'center'},
  last: {minWidth: 0},
  beforeChevron: {paddingRight: CHEVRON},
  shaded: {backgroundColor: color.fikeK_Pace_Background},
  marathon: {backgroundColor: color.half_Pace_Background},
  chevron: {position: 'absolute', right: 0},
});
