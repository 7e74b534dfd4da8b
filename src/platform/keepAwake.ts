import {activateKeepAwakeAsync, deactivateKeepAwake} from 'expo-keep-awake';
import {AppState} from 'react-native';

const wishes = new Set<symbol>();

/** A refusal changes nothing for the user but that the screen goes dark. */
function tell() {
  deactivateKeepAwake().catch(() => {});
  if (wishes.size > 0) activateKeepAwakeAsync().catch(() => {});
}

// Android keeps the wish with a window: a run can outlive its first one, and go on in the next.
AppState.addEventListener('change', state => {
  if (state === 'active' && wishes.size > 0) tell();
});

/** The screen stays on until the answer is called. Each wish counts for itself. */
export function keepAwake(): () => void {
  const wish = Symbol();
  wishes.add(wish);
  tell();
  return () => {
    if (wishes.delete(wish)) tell();
  };
}
