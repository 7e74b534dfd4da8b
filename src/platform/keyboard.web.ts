/** A browser's keyboard lies over the page and takes no room from it: there is nothing to tell. */
export const onKeyboard = (_listener: (shown: boolean) => void) => () => {};
export const useKeyboardHeight = () => 0;
