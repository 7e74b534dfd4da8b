import type {BlurEvent, TextInputProps} from 'react-native';

/** The name of the button whose press took the focus. Phones keep it where it is until the app says otherwise. */
export const pressedInstead = (_event: BlurEvent) => '';

/** What a browser needs so that a second touch places the caret. */
export const placeCaret: TextInputProps['onTouchStart'] = undefined;
