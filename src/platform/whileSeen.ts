import {AppState} from 'react-native';

/**
 * Hands on what `subscribe` tells, to those who draw it: nothing with the screen off, and all at once when the app is back.
 * That saves the battery for the run. And Android keeps whatever is drawn meanwhile, to draw it step by step in the end.
 */
export function whileSeen(subscribe: (listener: () => void) => () => void, listener: () => void): () => void {
  const draw = () => {
    if (AppState.currentState !== 'background') listener();
  };
  const stopListening = subscribe(draw);
  const appState = AppState.addEventListener('change', draw);
  return () => {
    stopListening();
    appState.remove();
  };
}
