import type {BlurEvent, TextInputProps} from 'react-native';

/** The name of the button whose press took the focus. Phones keep it where it is until the app says otherwise. */
export const pressedInstead = (_event: BlurEvent) => '';

/** For fields in which what is typed takes the place of what stands there. */
export const REPLACED: TextInputProps = {selectTextOnFocus: true};
