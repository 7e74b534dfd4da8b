// One file for the browser: what two of them share would load at every start, right after the first tab.
export {DraggedRows} from './dragging';
export {GestureRow} from './gestures';
