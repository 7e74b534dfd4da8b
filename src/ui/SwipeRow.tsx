import {type ReactNode, useEffect, useRef} from 'react';
import {Platform, StyleSheet, View} from 'react-native';
import Swipeable, {type SwipeableMethods} from 'react-native-gesture-handler/ReanimatedSwipeable';

type SwipeRowProps = {
  /** What lies under the right end of the row, and how far the row opens. */
  buttons: ReactNode;
  width: number;
  enabled?: boolean;
  children: ReactNode;
};

let openRow: SwipeableMethods | undefined;

export function closeSwipedRow() {
  openRow?.close();
  openRow = undefined;
}

/** A row of a list that is swiped to the left; at most one is open. Its list stands inside a `GestureHandlerRootView`. */
export function SwipeRow({buttons, width, enabled = true, children}: SwipeRowProps) {
  const row = useRef<SwipeableMethods>(null);
  const content = useRef<View>(null);
  const moved = useRef(false);

  // In a browser the click that ends a swipe would press what lies under the finger as well.
  useEffect(() => {
    const element = content.current;
    if (Platform.OS !== 'web' || !(element instanceof HTMLElement)) return;
    element.addEventListener('click', event => moved.current && event.stopPropagation(), true);
  }, []);

  return (
    <Swipeable
      ref={row}
      enabled={enabled}
      overshootRight={false}
      renderRightActions={() => <View style={[styles.buttons, {width}]}>{buttons}</View>}
      onSwipeableOpenStartDrag={() => {
        moved.current = true;
      }}
      onSwipeableWillOpen={() => {
        moved.current = true;
        if (openRow !== row.current) closeSwipedRow();
        openRow = row.current ?? undefined;
      }}
      onSwipeableWillClose={() => {
        setTimeout(() => {
          moved.current = false;
        }, 50);
        if (openRow === row.current) openRow = undefined;
      }}
    >
      <View ref={content}>{children}</View>
    </Swipeable>
  );
}

const styles = StyleSheet.create({buttons: {flexDirection: 'row'}});
