import {type ReactNode, useEffect, useRef} from 'react';
import {FlatList, Pressable, StyleSheet, View} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {PlanGraph} from '../plans/PlanGraph';
import type {PlanItem} from '../types/plan';
import {SwipeRow} from '../ui/SwipeRow';
import {Text} from '../ui/Text';
import {color} from '../ui/theme';
import {useWindow} from '../ui/window';
import {ROW_HEIGHT} from './columns';
import {isMarker} from './rows';

type RowListProps = {
  rows: PlanItem[];
  /** Locked: no row can be swiped open. */
  disabled: boolean;
  renderRow: (row: PlanItem) => ReactNode;
  onCopy: (index: number) => void;
  onDelete: (index: number) => void;
};

const GRAPH_HEIGHT = 150;
/** Everything of the screen but the rows and the graph. */
const AROUND = 245;

/** The rows of a workout over its graph, which shows when the list is scrolled to its end. */
export function RowList({rows, disabled, renderRow, onCopy, onDelete}: RowListProps) {
  const {width, height} = useWindow();
  const list = useRef<FlatList>(null);
  const length = useRef(rows.length);
  const grown = useRef(false);

  useEffect(() => {
    const room = (height - AROUND - GRAPH_HEIGHT) / ROW_HEIGHT;
    // A single new row, not the many that come from splitting or pasting.
    grown.current = rows.length === length.current + 1 && rows.length + 2 > room;
    length.current = rows.length;
  }, [rows.length]);

  return (
    <GestureHandlerRootView style={styles.area}>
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
          <SwipeRow
            enabled={!disabled && !isMarker(row)}
            width={rows.length > 1 ? 100 : 50}
            buttons={
              <>
                <HiddenButton label={'复制\u3000'} background={hidden.copyBg} onPress={() => onCopy(index)} />
                {rows.length > 1 && (
                  <HiddenButton label="删除" background={hidden.delBg} onPress={() => onDelete(index)} />
                )}
              </>
            }
          >
            {renderRow(row)}
          </SwipeRow>
        )}
      />
    </GestureHandlerRootView>
  );
}

const hidden = color.zizEdit.hiddenRow;

const HiddenButton = ({
  label,
  background,
  onPress,
}: {
  label: string;
  background: string;
  onPress: () => void;
}) => (
  <Pressable
    role="button"
    aria-label={label.trim()}
    onPress={onPress}
    style={[styles.button, {backgroundColor: background}]}
  >
    <Text size={12} style={{color: hidden.font}}>
      {label}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  area: {flex: 1},
  graph: {position: 'absolute', left: 10, bottom: 0},
  button: {width: 50, height: ROW_HEIGHT, alignItems: 'center', justifyContent: 'center'},
});
