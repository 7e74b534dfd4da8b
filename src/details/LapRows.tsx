/*
 * Draws a lap table in pieces of 24 rows, so that a long run appears quickly. The first piece
 * comes at once and timers add the others; edit fields spread over the table in the same way. The
 * look is worked out once in `LapRows` and reaches header and rows through `TableLookProvider`. A
 * press on the header switches to the subtotals or back, which starts the growing anew.
 */
import {memo, startTransition, useEffect, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {Icon} from '@/ui/Icon';
import {LongColumn} from '@/ui/LongColumn';
import {Text} from '@/ui/Text';
import {color, palette} from '@/ui/theme';
import {isSame} from './isSame';
import type {LapKind, LapTable, TableRow} from './lapTable';
import {type LapFields, OneTrainResult} from './OneTrainResult';
import {SummaryRow} from './SummaryRow';
import {MARGIN, ROW_PADDING, type TableLook, TableLookProvider, useLook, useTableLook} from './tableLook';

type HeaderProps = {
  kind: LapKind;
  canFiveK: boolean;
  /** Switches between all rows and the subtotals alone. */
  setIsOnlyShowGroup: (isOnly: boolean) => void;
};

type LapRowsProps = HeaderProps & {
  table: LapTable;
  /** How wide the first column is against the others. */
  labelFlex: number;
  /**
   * For a picture all rows have to be there at once, so neither the growing count nor the height
   * of a piece applies.
   */
  isPhotoing: boolean;
  /** In edit mode; the callbacks have to stay the same, or every row is drawn again. */
  fields?: LapFields;
};

/** The header and the rows of a lap table. */
export function LapRows({table, labelFlex, isPhotoing, fields, ...header}: LapRowsProps) {
  const {kind, setIsOnlyShowGroup} = header;
  const {rows, isOnlyShowGroup} = table;
  const look = useTableLook(kind, table, labelFlex, isPhotoing);
  const count = useGrowingCount(rows.length, isOnlyShowGroup);
  // Counts apart from the rows: when edit mode begins, the rows stay and only their fields arrive
  // piece by piece.
  const editable = useGrowingCount(rows.length, fields);
  // The count grows in whole pieces and can pass the total: for 50 rows it goes 24, 48, 72, and 50
  // are shown. Until then an empty view below stands in for the rows to come, so that the page
  // keeps about its height.
  const shown = isPhotoing ? rows.length : Math.min(count, rows.length);
  // The first row of each piece: 50 shown rows give 0, 24 and 48. As keys these stay the same
  // while the table grows.
  const pieces = Array.from({length: Math.ceil(shown / PIECE)}, (_, piece) => piece * PIECE);
  return (
    <TableLookProvider value={look}>
      <View style={styles.table}>
        <Header isOnlyShowGroup={isOnlyShowGroup} {...header} />
        <LongColumn pieceHeight={isPhotoing ? undefined : PIECE * rowHeight(look)}>
          {pieces.map(start => (
            <Rows
              key={start}
              rows={rows.slice(start, start + PIECE)}
              fields={start < editable ? fields : undefined}
              {...{isOnlyShowGroup, setIsOnlyShowGroup}}
            />
          ))}
        </LongColumn>
        <View style={{height: (rows.length - shown) * rowHeight(look)}} />
      </View>
    </TableLookProvider>
  );
}

type RowsProps = Pick<LapRowsProps, 'fields' | 'setIsOnlyShowGroup'> &
  Pick<LapTable, 'isOnlyShowGroup'> & {
    /**
     * `slice` makes a new array at every drawing, so the usual comparison of `memo` would never
     * find the props equal; `isSame` takes its place.
     */
    rows: TableRow[];
  };

/** A piece of the table: a typed digit passes over the others. */
const Rows = memo(function Rows({rows, fields, ...summary}: RowsProps) {
  return (
    <View>
      {rows.map(row => {
        if (row.kind === 'lap') return <OneTrainResult key={row.key} row={row} fields={fields} />;
        if (row.kind === 'line') return <View key={row.key} style={styles.line} />;
        return <SummaryRow key={row.key} row={row} {...summary} />;
      })}
    </View>
  );
}, isSame);

/** More rows than a screen holds. */
const PIECE = 24;

/** How many rows are drawn: a screenful at once, the others soon after. Starts anew when `what` is another. */
function useGrowingCount(total: number, what: unknown): number {
  // `what` is kept beside the count, so a count that belongs to another `what` is recognised
  // during the same drawing and 24 is used at once, without first showing too much.
  const [drawn, setDrawn] = useState({what, count: PIECE});
  const count = drawn.what === what ? drawn.count : PIECE;
  useEffect(() => {
    if (count >= total) return;
    // The transition lets typing and scrolling go before the next piece. With 60 rows two timers
    // run, to 48 and to 72, and then the check above stops them.
    const timer = setTimeout(() => startTransition(() => setDrawn({what, count: count + PIECE})), 16);
    // Drops the waiting step when the table changes or closes; otherwise it could store a count
    // for the former `what`.
    return () => clearTimeout(timer);
  }, [count, total, what]);
  return count;
}

/** Of a row with two lines, where most have them. */
const rowHeight = ({font, small, canViewHeartRate, canViewCadence}: TableLook) =>
  Math.max(28, 1.2 * (font + (canViewHeartRate || canViewCadence ? small : 0)) + 2 * ROW_PADDING);

function Header({
  kind,
  isOnlyShowGroup,
  canFiveK,
  setIsOnlyShowGroup,
}: HeaderProps & Pick<LapTable, 'isOnlyShowGroup'>) {
  // Reads the look from the provider, so the header has to stay inside it. The same flex values
  // there keep the headings above their columns.
  const {flex, font, small, canViewHeartRate, canViewCadence, isPhotoing} = useLook();
  // A note takes the place of both rest cells there.
  const hasNotes = kind === 'free' && isOnlyShowGroup && canFiveK;
  const text = [styles.heading, {fontSize: font}];
  // Begins with a line break, as it is nested in the heading's text and has to stand beneath it.
  const caption = (words: string) => <Text style={[styles.caption, {fontSize: small}]}>{`\n${words}`}</Text>;
  return (
    <Pressable
      role="button"
      aria-label="小计"
      onPress={() => setIsOnlyShowGroup(!isOnlyShowGroup)}
      style={styles.header}
    >
      <Text style={[text, {flex: flex.label}]}>{kind === 'workout' ? '实际' : 'No'}</Text>
      <View style={[styles.distance, {flex: flex.figure}]}>
        <Text style={text}>距离</Text>
        {!isPhotoing && <Icon name="Entypo/menu" size={12} color={palette.muted} />}
      </View>
      <Text style={[text, {flex: flex.figure}]}>
        配速
        {canViewCadence && caption('步频/步幅')}
      </Text>
      {canViewHeartRate && (
        <Text style={[text, {flex: flex.heart}]}>
          心率
          {caption('min-max')}
        </Text>
      )}
      <Text style={[text, {flex: flex.figure}]}>时长</Text>
      <Text style={[text, {flex: hasNotes ? flex.rests : flex.figure}]}>{hasNotes ? '小计' : '休息'}</Text>
      {canViewHeartRate && !hasNotes && <Text style={[text, {flex: flex.heart}]}>心率</Text>}
    </Pressable>
  );
}

/**
 * The header aligns at the top because only some headings have a caption: the first lines stay
 * level.
 */
const styles = StyleSheet.create({
  table: {
    paddingHorizontal: MARGIN,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.zizDetail.border,
  },
  header: {flexDirection: 'row', alignItems: 'flex-start', minHeight: 36, paddingVertical: 2 * ROW_PADDING},
  heading: {minWidth: 0, textAlign: 'center', color: color.zizDetail.title},
  caption: {color: palette.muted},
  distance: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 2},
  line: {height: 1, backgroundColor: color.fikeK_Pace_Background},
});
