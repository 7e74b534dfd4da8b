import {type ReactElement, type RefObject, useRef, useState} from 'react';
import {FlatList, type FlatListProps, View} from 'react-native';
import {isWeb} from '@/platform/system';
import type {RefreshControlProps} from '@/ui/RefreshControl';
import {useWindow} from '@/ui/window';
import {movedBy, type RowPlaces, rowPlaces} from './rowPlaces';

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
  list,
  header,
  footer,
  ...scrolling
}: PlanListProps<Row>) {
  const {height} = useWindow();
  // What fits onto the screen as a whole isn't scrolled.
  const [first] = useState(rows.length * rowHeight > height ? opensAt : 0);
  const [hasScrolled, setHasScrolled] = useState(first === 0);
  const [isMeasured, setIsMeasured] = useState(first === 0);
  const [heights] = useState(() => new Map<string, number>());
  const places = rowPlaces(rows.map(keyOf), heights, rowHeight);
  const own = useRef<FlatList>(null);
  const seen = useRef<{offset: number; places?: RowPlaces}>({offset: 0});

  function measure(row: Row, height: number) {
    places.measure(keyOf(row), height);
    if (!isMeasured && rows.slice(0, first).every(above => heights.has(keyOf(above)))) setIsMeasured(true);
  }

  /** Browsers keep what is seen in place when rows above it come or go; phones are told to. */
  function hold() {
    const {offset, places: before} = seen.current;
    seen.current.places = places;
    const moved = before && offset > 0 ? movedBy(before, places, offset) : 0;
    if (moved === 0 || isWeb || !isMeasured) return;
    (list ?? own).current?.scrollToOffset({offset: offset + moved, animated: false});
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
      ref={list ?? own}
      data={rows}
      keyExtractor={keyOf}
      // In the browser a list draws nothing at its top as long as it is told where to open.
      initialScrollIndex={hasScrolled ? undefined : first}
      getItemLayout={first > 0 ? (_, index) => places.of(index) : undefined}
      initialNumToRender={2}
      maxToRenderPerBatch={2}
      windowSize={5}
      keyboardShouldPersistTaps="handled"
      onScroll={({nativeEvent}) => {
        seen.current.offset = nativeEvent.contentOffset.y;
        setHasScrolled(true);
      }}
      onContentSizeChange={hold}
      ListHeaderComponent={header}
      ListFooterComponent={footer}
      renderItem={({item, index}) => (
        <View onLayout={({nativeEvent}) => measure(item, nativeEvent.layout.height)}>
          {renderRow(item, index)}
        </View>
      )}
      {...scrolling}
      {...(!isMeasured && opening)}
    />
  );
}
