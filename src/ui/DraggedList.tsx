import {loadLater} from './loadLater';

/**
 * A list whose rows are dragged to other places after a long press. Rows that are swiped as well are `SwipeRow`s, and the
 * list stands in their `SwipeArea`. It draws all its rows at once.
 */
export const DraggedList = loadLater(
  async () => (await import('./gestureViews')).DraggedRows,
  () => null,
);
