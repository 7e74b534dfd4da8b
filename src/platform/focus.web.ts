import type {BlurEvent, GestureResponderEvent} from 'react-native';

/** A browser takes the focus from a field before the button that is pressed hears of it. */
export function pressedInstead(event: BlurEvent): string {
  const {relatedTarget} = event.nativeEvent as unknown as FocusEvent;
  return (relatedTarget instanceof Element && relatedTarget.getAttribute('aria-label')) || '';
}

/** On a text that is selected as a whole a touch would only bring up the handles. With nothing selected it places the caret. */
export function placeCaret({currentTarget}: GestureResponderEvent) {
  const field = currentTarget as unknown as HTMLInputElement;
  const {length} = field.value;
  const isWhole = field.selectionStart === 0 && field.selectionEnd === length;
  if (isWhole && field === document.activeElement) field.setSelectionRange(length, length);
}
