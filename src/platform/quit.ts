import {BackHandler} from 'react-native';

/** Nothing happens on iOS, whose apps may not end themselves. */
export function quitApp() {
  BackHandler.exitApp();
}
