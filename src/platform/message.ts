import {Alert, AppState} from 'react-native';

/** Android shows three buttons at most. */
export type MessageButton = {
  text: string;
  onPress?: () => void;
  style?: 'default' | 'cancel' | 'destructive';
};

/** Messages in whose place another one came before they were answered. */
const covered: (() => void)[] = [];

/**
 * Android shows one message at a time: a new one takes the place of the last, which comes back after it. What comes while
 * the app isn't in front would get lost there, so it waits.
 */
export function showMessage(text: string, buttons: MessageButton[] = [{text: '确定'}], title = 'Stridon') {
  const answers = buttons.map(button => ({
    ...button,
    onPress() {
      covered.pop()?.();
      button.onPress?.();
    },
  }));
  const show = () => Alert.alert(title, text, answers, {onDismiss: () => void covered.push(show)});
  if (AppState.currentState !== 'background') return show();
  const waiting = AppState.addEventListener('change', state => {
    if (state !== 'active') return;
    waiting.remove();
    show();
  });
}
