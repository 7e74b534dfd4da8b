import {memo, useEffect, useRef} from 'react';
import {FlatList, StyleSheet, View} from 'react-native';
import {PlanGraph} from '@/plans/PlanGraph';
import {isMarker} from '@/records/workout';
import type {PlanItem} from '@/types/plan';
import {SwipeButton} from '@/ui/SwipeButton';
import {SwipeFieldsArea, SwipeRow} from '@/ui/SwipeRow';
import {color} from '@/ui/theme';
import {useWindow} from '@/ui/window';
import {ROW_HEIGHT, useRowLook} from './columns';
import {TrainRow} from './TrainRow';
import type {RowProps} from './useFields';

type ListedRowProps = RowProps & {
  canDelete: boolean;
  /** A running workout is changed: how often a block is repeated is the same for all groups then. */
  midRun: boolean;
  /** Opens what a row has for some groups, and how much slower or faster than its pace it is run. */
  onAdjust?: (row: PlanItem) => void;
  onCopy: (index: number) => void;
  onDelete: (index: number) => void;
};

type RowListProps = Omit<ListedRowProps, 'row' | 'isMarked' | 'canDelete'> & {
  rows: PlanItem[];
  insertAt: number;
};

const GRAPH_HEIGHT = 150;
/** Everything of the screen but the rows and the graph. */
const AROUND = 245;

/** The rows of a workout over its graph, which shows when the list is scrolled to its end. */
export function RowList({rows, insertAt, ...rowProps}: RowListProps) {
  const {width, height} = useWindow();
  const rowHeight = ROW_HEIGHT + useRowLook(rowProps).secondLine;
  const list = useRef<FlatList>(null);
  const length = useRef(rows.length);
  const grown = useRef(false);

  useEffect(() => {
    const room = (height - AROUND - GRAPH_HEIGHT) / rowHeight;
    // A single new row, not the many that come from splitting or pasting.
    grown.current = rows.length === length.current + 1 && rows.length + 2 > room;
    length.current = rows.length;
  }, [rows.length]);

  return (
    <SwipeFieldsArea style={styles.area}>
      <View style={styles.graph}>
        <PlanGraph planList={rows} graphWidth={width - 20} graphHeight={GRAPH_HEIGHT} />
      </View>
      <FlatList
        ref={list}
        data={rows}
        keyExtractor={row => String(row.key)}
        initialNumToRender={15}
        windowSize={5}
        keyboardShouldPersistTaps="handled"
        automaticallyAdjustKeyboardInsets
        ListFooterComponent={<View style={{height: GRAPH_HEIGHT}} />}
        onContentSizeChange={() => {
          if (grown.current) list.current?.scrollToEnd({animated: true});
          grown.current = false;
        }}
        renderItem={({item: row, index}) => (
          <ListedRow {...rowProps} row={row} isMarked={index === insertAt} canDelete={rows.length > 1} />
        )}
      />
    </SwipeFieldsArea>
  );
}

/** A row with the buttons under it. Only rows that change are drawn again. */
const ListedRow = memo(function ListedRow({
  canDelete,
  midRun,
  onAdjust,
  onCopy,
  onDelete,
  ...rowProps
}: ListedRowProps) {
  const {row, disabled} = rowProps;
  const index = row.index ?? 0;
  const canAdjust = onAdjust && !row.repeatEnd && !(midRun && row.repeatStart);
  const buttons = (canAdjust ? 1 : 0) + (isMarker(row) ? 0 : canDelete ? 2 : 1);
  return (
    <SwipeRow
      enabled={!disabled && buttons > 0}
      width={50 * buttons}
      buttons={
        <>
          {canAdjust && (
            <SwipeButton
              label={row.repeatStart ? '个数±' : '配速±'}
              background={color.zizEdit.topBtn.bg}
              onPress={() => onAdjust(row)}
            />
          )}
          {!isMarker(row) && (
            <SwipeButton label={'复制\u3000'} background={hidden.copyBg} onPress={() => onCopy(index)} />
          )}
          {!isMarker(row) && canDelete && (
            <SwipeButton label="删除" background={hidden.delBg} onPress={() => onDelete(index)} />
          )}
        </>
      }
    >
      <TrainRow {...rowProps} />
    </SwipeRow>
  );
});

const hidden = color.zizEdit.hiddenRow;

const styles = StyleSheet.create({
  area: {flex: 1},
  graph: {position: 'absolute', left: 10, bottom: 0},
});
