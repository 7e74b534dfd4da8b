import {AppState} from 'react-native';

/** Comes when the app does the next time to the front. */
export const nextReturn = () =>
  new Promise<void>(resolve => {
    const subscription = AppState.addEventListener('change', state => {
      if (state !== 'active') return;
      subscription.remove();
      resolve();
    });
  });
