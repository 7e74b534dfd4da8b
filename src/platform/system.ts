import {Dimensions, Platform} from 'react-native';

/** Wherever the app tells two systems apart, the browser goes with Android. */
export const isIOS = Platform.OS === 'ios';

export const isWeb = Platform.OS === 'web';

export const windowAtStart = Dimensions.get('window');
