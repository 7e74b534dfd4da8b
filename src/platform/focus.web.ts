import type {BlurEvent} from 'react-native';

/** A browser takes the focus from a field before the button that is pressed hears of it. */
export function pressedInstead(event: BlurEvent): string {
  const {relatedTarget} = event.nativeEvent as unknown as FocusEvent;
  return (relatedTarget instanceof Element && relatedTarget.getAttribute('aria-label')) || '';
}
