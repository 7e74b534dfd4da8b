import type {BlurEvent, TextInputProps} from 'react-native';

/** The name of the button whose press took the focus. Phones keep it where it is until the app says otherwise. */
export const pressedInstead = (_event: BlurEvent) => '';

/** Phones do so themselves. */
export const placeCaret: TextInputProps['onTouchStart'] = undefined;
