import type {PermissionResponse} from 'expo-location';
// biome-ignore lint/correctness/useReactNativePlatformComponents: it is called on Android alone
import {PermissionsAndroid, Platform} from 'react-native';

export type Right = 'location' | 'backgroundLocation' | 'notifications' | 'album';

/** Blocked: the system won't ask again; only its own settings can change the answer. */
export type PermissionAnswer = 'granted' | 'refused' | 'blocked';

const answerOf = ({granted, canAskAgain}: PermissionResponse): PermissionAnswer =>
  granted ? 'granted' : canAskAgain ? 'refused' : 'blocked';

/** Only Android from 13 on asks; on iOS nothing here sends notifications. */
async function askForNotifications(): Promise<PermissionAnswer> {
  if (Platform.OS !== 'android' || Platform.Version < 33) return 'granted';
  const answer = await PermissionsAndroid.request(PermissionsAndroid.PERMISSIONS.POST_NOTIFICATIONS);
  if (answer === PermissionsAndroid.RESULTS.GRANTED) return 'granted';
  return answer === PermissionsAndroid.RESULTS.NEVER_ASK_AGAIN ? 'blocked' : 'refused';
}

/**
 * Asks the user, unless the answer is known. Ask for `location` before `backgroundLocation`: systems refuse the
 * second without the first. Never throws: a request that fails is a refusal.
 */
export async function askPermission(right: Right): Promise<PermissionAnswer> {
  try {
    switch (right) {
      case 'location':
        return answerOf(await (await import('expo-location')).requestForegroundPermissionsAsync());
      case 'backgroundLocation':
        return answerOf(await (await import('expo-location')).requestBackgroundPermissionsAsync());
      case 'album':
        return answerOf(await (await import('expo-media-library')).requestPermissionsAsync(false, ['photo']));
      case 'notifications':
        return await askForNotifications();
    }
  } catch {
    return 'refused';
  }
}
