import {useNavigation, usePreventRemove} from '@react-navigation/native';
import {useEffect} from 'react';

const changedScreens = new Set<symbol>();

/** Whether any open screen would ask before it is left. */
export const hasUnsavedChanges = () => changedScreens.size > 0;

/**
 * Asks before unsaved changes are dropped, whichever way the screen is left: by its arrow, the back key, a swipe, or a screen
 * that takes its place. `ask` gets what the user was about to do.
 */
export function useBeforeLeaving(isChanged: boolean, ask: (leave: () => void) => void) {
  const navigation = useNavigation();
  useEffect(() => {
    if (!isChanged) return;
    const screen = Symbol();
    changedScreens.add(screen);
    return () => void changedScreens.delete(screen);
  }, [isChanged]);
  usePreventRemove(isChanged, ({data}) => ask(() => navigation.dispatch(data.action)));
}
