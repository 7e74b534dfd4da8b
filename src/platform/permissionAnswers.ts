import type {LocationPermissionResponse, PermissionResponse} from 'expo-location';
import type {PermissionStatus} from 'react-native';

/**
 * Blocked: the system won't ask again; only its own settings can change the answer. Approximate: a location that may be
 * kilometres off, which serves no run.
 */
export type PermissionAnswer = 'granted' | 'approximate' | 'refused' | 'blocked';

export const answerOf = ({granted, canAskAgain}: PermissionResponse): PermissionAnswer =>
  granted ? 'granted' : canAskAgain ? 'refused' : 'blocked';

/** iOS counts a location as granted, however vague the user wants it. */
export const iosLocationAnswer = (response: LocationPermissionResponse): PermissionAnswer =>
  response.granted && response.ios?.accuracy === 'reduced' ? 'approximate' : answerOf(response);

export const androidAnswer = (status: PermissionStatus): PermissionAnswer =>
  status === 'granted' ? 'granted' : status === 'denied' ? 'refused' : 'blocked';

/** Android asks for both locations at once, and the user may grant the approximate one alone. */
export const androidLocationAnswer = (
  precise: PermissionStatus,
  approximate: PermissionStatus,
): PermissionAnswer =>
  precise !== 'granted' && approximate === 'granted' ? 'approximate' : androidAnswer(precise);
