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

const heightNow = () => Keyboard.metrics()?.height ?? 0;

/** How much of the window lies under the keyboard. */
export function useKeyboardHeight(): number {
  const [height, setHeight] = useState(heightNow);
  useEffect(() => onKeyboard(() => setHeight(heightNow())), []);
  return height;
}
