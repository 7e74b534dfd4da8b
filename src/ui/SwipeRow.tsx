import {whenUntouched} from '@/platform/touch';
import {loadLater} from './loadLater';
import {SwipeArea} from './SwipeArea';

export {closeSwipedRow} from './openRow';
/** Stands round a list whose rows can be swiped. */
export {SwipeArea};

/**
 * A row of a list that is swiped to the left; at most one is open. Following a finger takes a megabyte of code, which
 * loads with the first such row: until then the row is there but doesn't move.
 */
export const SwipeRow = loadLater(
  async () => (await import('./gestureViews')).GestureRow,
  ({children}) => children,
  whenUntouched,
);

/**
 * For rows with fields: they appear when they can be swiped, since whoever types in one mustn't lose it. Their room is
 * there at once, or what stands below would jump away from a finger.
 */
export const SwipeFieldsArea = loadLater(
  async () => {
    await SwipeRow.preload();
    return SwipeArea;
  },
  ({style, failed, children}) => <SwipeArea style={style}>{failed && children}</SwipeArea>,
);
