/** A browser hands its touches to every element. */
export {View as SwipeArea} from 'react-native';
