// One chunk for the browser: what two chunks share would load before the first screen.
export {DraggedRows} from './dragging';
export {GestureRow} from './gestures';
