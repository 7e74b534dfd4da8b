import {loadLater} from './loadLater';

export {closeSwipedRow} from './openRow';

// Following a finger takes a megabyte of code: it loads with the first list whose rows can be swiped.
const load = () => import('./gestures');

/** A row of a list that is swiped to the left; at most one is open. Its list stands inside a `SwipeArea`. */
export const SwipeRow = loadLater(
  async () => (await load()).GestureRow,
  ({children}) => children,
);

/** Draws what is in it as soon as rows can be swiped. */
export const SwipeArea = loadLater(
  async () => {
    await SwipeRow.preload();
    return (await load()).GestureArea;
  },
  () => null,
);
