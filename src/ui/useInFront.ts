import {useNavigation} from '@react-navigation/native';

/**
 * For what comes late to a screen. The answer comes when the screen is in front, and never once it is closed: nothing then
 * covers or changes what the user does meanwhile.
 */
export function useInFront(): () => Promise<void> {
  const navigation = useNavigation();
  return () =>
    new Promise(resolve => {
      if (navigation.isFocused()) return resolve();
      const stop = navigation.addListener('focus', () => {
        stop();
        resolve();
      });
    });
}
