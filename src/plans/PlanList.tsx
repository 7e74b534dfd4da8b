import {type ReactElement, type RefObject, useMemo, useRef, useState} from 'react';
import {FlatList, type FlatListProps, View} from 'react-native';
import type {RefreshControlProps} from '@/ui/RefreshControl';
import {useWindow} from '@/ui/window';

export type PlanListParts = {
  list?: RefObject<FlatList | null>;
  refreshControl?: ReactElement<RefreshControlProps>;
  header?: ReactElement;
  footer?: ReactElement;
  onEndReached?: () => void;
};

type PlanListProps<Row> = PlanListParts & {
  /** Weeks or months. */
  rows: readonly Row[];
  keyOf: (row: Row) => string;
  /** The place of the row that is seen first; without one it's the top of the list. */
  opensAt?: number;
  /** What a row is taken for until it is drawn. */
  rowHeight: number;
  renderRow: (row: Row, place: number) => ReactElement;
};

/** Planned weeks or months under each other. Only those near what is seen are drawn. */
export const PlanList = <Row,>(props: PlanListProps<Row>) => (
  // A plan that was over and goes on after a download opens anew.
  <OpenedList key={String(props.opensAt === undefined)} {...props} />
);

function OpenedList<Row>({
  rows,
  keyOf,
  opensAt = 0,
  rowHeight,
  renderRow,
  list: givenList,
  header,
  footer,
  ...scrolling
}: PlanListProps<Row>) {
  const {height} = useWindow();
  const ownList = useRef<FlatList>(null);
  const list = givenList ?? ownList;
  const [start] = useState(opensAt);
  // What seems to fit onto the screen as a whole is drawn from its top, and scrolled only if it proves higher.
  const [first] = useState(rows.length * rowHeight > height ? start : 0);
  const [hasScrolled, setHasScrolled] = useState(first === 0);
  const [isMeasured, setIsMeasured] = useState(start === 0);
  const [heights] = useState(() => new Map<string, number>());

  const heightOf = (row: Row) => heights.get(keyOf(row)) ?? rowHeight;
  const placeOf = (index: number) => ({
    index,
    offset: rows.slice(0, index).reduce((sum, row) => sum + heightOf(row), 0),
    length: heightOf(rows[index]),
  });
  function measure(row: Row, height: number) {
    heights.set(keyOf(row), height);
    // The row itself, too: before it is drawn the list can't be scrolled so far.
    if (isMeasured || !rows.slice(0, start + 1).every(drawn => heights.has(keyOf(drawn)))) return;
    setIsMeasured(true);
    if (first === 0) list.current?.scrollToOffset({offset: placeOf(start).offset, animated: false});
  }

  /**
   * The first row is there at once, under empty room for those above it. They are drawn next, a few at a time, while the
   * phone keeps the first one in place.
   */
  const opening: Partial<FlatListProps<Row>> = {
    data: rows.slice(0, first + 4),
    windowSize: 5 + 4 * first,
    maintainVisibleContentPosition: {minIndexForVisible: 1},
  };

  return (
    <FlatList
      ref={list}
      data={rows}
      keyExtractor={keyOf}
      // In the browser a list draws nothing at its top as long as it is told where to open.
      initialScrollIndex={hasScrolled ? undefined : first}
      getItemLayout={first > 0 ? (_, index) => placeOf(index) : undefined}
      initialNumToRender={2}
      maxToRenderPerBatch={2}
      windowSize={5}
      keyboardShouldPersistTaps="handled"
      onScroll={() => setHasScrolled(true)}
      ListHeaderComponent={header}
      ListFooterComponent={footer}
      renderItem={({item, index}) => (
        <View onLayout={({nativeEvent}) => measure(item, nativeEvent.layout.height)}>
          <DrawnRow row={item} place={index} renderRow={renderRow} />
        </View>
      )}
      {...scrolling}
      {...(!isMeasured && first > 0 && opening)}
    />
  );
}

/** The list asks for all its rows whenever it draws more of them: those that are there stay as they are. */
const DrawnRow = <Row,>({
  row,
  place,
  renderRow,
}: Pick<PlanListProps<Row>, 'renderRow'> & {row: Row; place: number}) =>
  useMemo(() => renderRow(row, place), [row, place, renderRow]);
