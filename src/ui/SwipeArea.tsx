// The package's entry would bring all that follows a finger.
export {default as SwipeArea} from 'react-native-gesture-handler/src/components/GestureHandlerRootView';
