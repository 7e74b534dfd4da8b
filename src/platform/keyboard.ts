import {useEffect, useState} from 'react';
import {Keyboard} from 'react-native';

/** Tells when the keyboard has come up or gone. Answers how to stop listening. */
export function onKeyboard(listener: (shown: boolean) => void) {
  const shown = Keyboard.addListener('keyboardDidShow', () => listener(true));
  const hidden = Keyboard.addListener('keyboardDidHide', () => listener(false));
  return () => {
    shown.remove();
    hidden.remove();
  };
}

/**
 * How much of the window lies under the keyboard. At first nothing: a new window knows of no keyboard, whatever the last
 * one ended with.
 */
export function useKeyboardHeight(): number {
  const [height, setHeight] = useState(0);
  useEffect(() => onKeyboard(shown => setHeight(shown ? (Keyboard.metrics()?.height ?? 0) : 0)), []);
  return height;
}
