import {AppState} from 'react-native';

/** Once the app comes back to the front. */
export const nextReturn = () =>
  new Promise<void>(resolve => {
    const subscription = AppState.addEventListener('change', state => {
      if (state !== 'active') return;
      subscription.remove();
      resolve();
    });
  });
