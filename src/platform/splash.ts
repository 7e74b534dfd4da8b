import * as SplashScreen from 'expo-splash-screen';

/** Called before anything is drawn; the splash screen then waits for `hideSplash`. */
export function keepSplash() {
  SplashScreen.preventAutoHideAsync();
}

export function hideSplash() {
  SplashScreen.hide();
}
