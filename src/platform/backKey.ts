import {BackHandler} from 'react-native';

/** The newest handler is asked first; one that answers true keeps the key to itself. Answers how to remove it. */
export function onBackKey(handler: () => boolean) {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}
