// biome-ignore lint/correctness/useReactNativePlatformComponents: it is called on Android alone
import {AppState, Linking, type Permission, PermissionsAndroid, Platform} from 'react-native';
import {nextReturn} from './nextReturn';
import {
  androidAnswer,
  androidLocationAnswer,
  answerOf,
  iosLocationAnswer,
  type PermissionAnswer,
} from './permissionAnswers';
import {makeQueue} from './queue';

export type {PermissionAnswer};
export type Right = 'location' | 'backgroundLocation' | 'notifications' | 'album' | 'bluetooth' | 'calendar';

/** Android drops a question that comes while another one is open. */
const ask = makeQueue();

const {PERMISSIONS} = PermissionsAndroid;

/** Milliseconds from the end of a question to its answer, at most. */
const ANSWERING = 2000;

/**
 * An open question takes the app out of the foreground. Its answer gets lost when Android makes the screen anew
 * meanwhile: then what holds by now is the answer.
 */
async function requestOnAndroid(...rights: Permission[]) {
  let stopListening = () => {};
  const lost = new Promise<void>(resolve => {
    const subscription = AppState.addEventListener('change', state => {
      if (state === 'active') setTimeout(() => AppState.currentState === 'active' && resolve(), ANSWERING);
    });
    stopListening = () => subscription.remove();
  });
  const answers = await Promise.race([PermissionsAndroid.requestMultiple(rights), lost]);
  stopListening();
  if (answers) return rights.map(right => answers[right]);
  const granted = await Promise.all(rights.map(right => PermissionsAndroid.check(right)));
  return granted.map(isGranted => (isGranted ? 'granted' : 'denied'));
}

async function askOnAndroid(right: Right): Promise<PermissionAnswer> {
  const version = Number(Platform.Version);
  switch (right) {
    case 'location': {
      const {ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION} = PERMISSIONS;
      const [precise, approximate] = await requestOnAndroid(ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION);
      return androidLocationAnswer(precise, approximate);
    }
    case 'backgroundLocation':
      // Nobody needs it for a service that starts in front of the user, as that of a run does.
      return 'granted';
    case 'notifications':
      if (version < 33) return 'granted';
      return androidAnswer((await requestOnAndroid(PERMISSIONS.POST_NOTIFICATIONS))[0]);
    case 'album':
      // From Android 11 on every app may add pictures.
      if (version >= 30) return 'granted';
      return androidAnswer((await requestOnAndroid(PERMISSIONS.WRITE_EXTERNAL_STORAGE))[0]);
    case 'bluetooth': {
      if (version < 31) {
        // There, looking for devices needs the location. Known ones are found without.
        await askOnAndroid('location');
        return 'granted';
      }
      const {BLUETOOTH_SCAN, BLUETOOTH_CONNECT} = PERMISSIONS;
      const answers = await requestOnAndroid(BLUETOOTH_SCAN, BLUETOOTH_CONNECT);
      return androidAnswer(answers.find(answer => answer !== 'granted') ?? 'granted');
    }
    case 'calendar':
      // The calendar's own dialog adds the event.
      return 'granted';
  }
}

async function askOnIOS(right: Right): Promise<PermissionAnswer> {
  switch (right) {
    case 'location':
      return iosLocationAnswer(await (await import('expo-location')).requestForegroundPermissionsAsync());
    case 'backgroundLocation':
      return answerOf(await (await import('expo-location')).requestBackgroundPermissionsAsync());
    case 'notifications':
      // Nothing here sends any.
      return 'granted';
    case 'album':
      return answerOf(await (await import('expo-media-library')).requestPermissionsAsync(true));
    case 'bluetooth':
      // The system asks by itself when Bluetooth is first used.
      return 'granted';
    case 'calendar':
      return answerOf(await (await import('expo-calendar/legacy')).requestCalendarPermissionsAsync());
  }
}

/**
 * Asks the user, unless the answer is known, and after the questions before it. Ask for `location` before
 * `backgroundLocation`: iOS refuses the second without the first. Never throws: a request that fails is a refusal.
 */
export const askPermission = (right: Right): Promise<PermissionAnswer> =>
  ask(() => (Platform.OS === 'android' ? askOnAndroid(right) : askOnIOS(right))).catch(() => 'refused');

/** The answer about the location as it stands, without a question. */
async function locationAnswer(): Promise<PermissionAnswer> {
  if (Platform.OS !== 'android') {
    return iosLocationAnswer(await (await import('expo-location')).getForegroundPermissionsAsync());
  }
  if (await PermissionsAndroid.check(PERMISSIONS.ACCESS_FINE_LOCATION)) return 'granted';
  return (await PermissionsAndroid.check(PERMISSIONS.ACCESS_COARSE_LOCATION)) ? 'approximate' : 'refused';
}

/** Whether the right to Bluetooth, once refused, has been given meanwhile. */
export const mayUseBluetooth = (): Promise<boolean> =>
  PermissionsAndroid.check(PERMISSIONS.BLUETOOTH_CONNECT);

/** Tells the answer about the location whenever the user comes back and may have changed it in the system's settings. */
export function watchLocationRight(tell: (answer: PermissionAnswer) => void): () => void {
  const subscription = AppState.addEventListener('change', state => {
    if (state === 'active') locationAnswer().then(tell, () => {});
  });
  return () => subscription.remove();
}

/** The app's page in the system's settings; null where there is none. */
export const openRights: (() => void) | null = () => {
  Linking.openSettings().catch(() => {});
};

/** For who allowed only an approximate location. Android asks once more, iOS has a switch on the app's settings page. */
export async function askForPreciseLocation(): Promise<PermissionAnswer> {
  if (Platform.OS === 'ios') {
    const isBack = nextReturn();
    await Linking.openSettings();
    await isBack;
  }
  return askPermission('location');
}
