import {type ReactNode, useEffect, useRef} from 'react';
import {Platform, StyleSheet, View} from 'react-native';
import Swipeable, {type SwipeableMethods} from 'react-native-gesture-handler/ReanimatedSwipeable';
import {closeSwipedRow, openRow} from './openRow';

type SwipeRowProps = {
  /** What lies under the right end of the row, and how far the row opens. */
  buttons: ReactNode;
  width: number;
  enabled?: boolean;
  children: ReactNode;
};

export {GestureHandlerRootView as GestureArea} from 'react-native-gesture-handler';

/** The row itself, with the code that follows the finger. */
export function GestureRow({buttons, width, enabled = true, children}: SwipeRowProps) {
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
        if (openRow.current !== row.current) closeSwipedRow();
        openRow.current = row.current;
      }}
      onSwipeableWillClose={() => {
        setTimeout(() => {
          moved.current = false;
        }, 50);
        if (openRow.current === row.current) openRow.current = null;
      }}
    >
      <View ref={content}>{children}</View>
    </Swipeable>
  );
}

const styles = StyleSheet.create({buttons: {flexDirection: 'row'}});
