import {createContext} from 'react';

/** Whether a widget stands in a popup: that has a window of its own, and makes room for the keyboard itself. */
export const InPopup = createContext(false);
