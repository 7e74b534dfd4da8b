import type {BlurEvent} from 'react-native';

/** The name of the button whose press took the focus. Phones keep it where it is until the app says otherwise. */
export const pressedInstead = (_event: BlurEvent) => '';
