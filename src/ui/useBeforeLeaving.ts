import {useNavigation, usePreventRemove} from '@react-navigation/native';

/**
 * Asks before unsaved changes are dropped, whichever way the screen is left: by its arrow, the back key, a swipe, or a screen
 * that takes its place. `ask` gets what the user was about to do.
 */
export function useBeforeLeaving(isChanged: boolean, ask: (leave: () => void) => void) {
  const navigation = useNavigation();
  usePreventRemove(isChanged, ({data}) => ask(() => navigation.dispatch(data.action)));
}
