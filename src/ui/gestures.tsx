/*
 * Draws a row that is swiped aside to show the buttons under its right end. `openRow` is shared by
 * the rows and holds the one that is open, so that opening a row closes the one before. Each swipe
 * is also reported to `useMoved`, from its start until the row closes.
 */
import {type ReactNode, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import Swipeable, {type SwipeableMethods} from 'react-native-gesture-handler/ReanimatedSwipeable';
import {closeSwipedRow, openRow} from './openRow';
import {useMoved} from './useMoved';

type SwipeRowProps = {
  /** What lies under the right end of the row, and how far the row opens. */
  buttons: ReactNode;
  width: number;
  enabled?: boolean;
  children: ReactNode;
};

/** The row itself, with the code that follows the finger. */
export function GestureRow({buttons, width, enabled = true, children}: SwipeRowProps) {
  const row = useRef<SwipeableMethods>(null);
  const movement = useMoved();

  return (
    <Swipeable
      ref={row}
      enabled={enabled}
      overshootRight={false}
      renderRightActions={() => <View style={[styles.buttons, {width}]}>{buttons}</View>}
      onSwipeableOpenStartDrag={movement.begin}
      onSwipeableWillOpen={() => {
        movement.begin();
        // The old row has to go first: after the next line `openRow` no longer knows it.
        if (openRow.current !== row.current) closeSwipedRow();
        openRow.current = row.current;
      }}
      onSwipeableWillClose={() => {
        movement.end();
        // A row that closes after another has opened must not clear the other's entry.
        if (openRow.current === row.current) openRow.current = null;
      }}
    >
      <View ref={movement.area}>{children}</View>
    </Swipeable>
  );
}

const styles = StyleSheet.create({buttons: {flexDirection: 'row'}});
