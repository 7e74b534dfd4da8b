import {loadLater} from './loadLater';
import {ScrollView} from './ScrollView';

/**
 * A list whose rows are dragged to other places after a long press. Rows that are swiped as well are `SwipeRow`s, and the
 * list stands in their `SwipeArea`. It draws all its rows at once.
 */
export const DraggedList = loadLater(
  async () => (await import('./gestureViews')).DraggedRows,
  // Without a network the rows are there all the same, in the order that they have.
  ({failed, header, children, footer}) =>
    failed && (
      <ScrollView keyboardShouldPersistTaps="handled">
        {header}
        {children}
        {footer}
      </ScrollView>
    ),
);
