import {Alert, AppState} from 'react-native';
import {isIOS} from './system';

/** Android shows three buttons at most. */
export type MessageButton = {
  text: string;
  onPress?: () => void;
  style?: 'default' | 'cancel' | 'destructive';
};

/** Messages without an answer, the newest last. */
const open = new Set<() => void>();
const showNewest = () => [...open].at(-1)?.();

// What comes while the app isn't in front would get lost, so it waits. And Android drops the message that stands there
// when it takes the app's window away.
AppState.addEventListener('change', state => {
  if (state === 'active') showNewest();
});

/** Every message stands there until it is answered, and the one before comes back then. */
export function showMessage(text: string, buttons: MessageButton[] = [{text: '确定'}], title = 'Stridon') {
  const answers = buttons.map(button => ({
    ...button,
    onPress() {
      if (!open.delete(show)) return;
      showNewest();
      button.onPress?.();
    },
  }));
  let isShown = false;
  function show() {
    // iPhones pile messages up and lose none; on Android a new one takes the place of the last.
    if (!isShown || !isIOS) Alert.alert(title, text, answers);
    isShown = true;
  }
  open.add(show);
  if (AppState.currentState !== 'background') show();
}
