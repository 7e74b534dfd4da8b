import type {PermissionAnswer} from './permissionAnswers';
import type {Right} from './permissions';

export type {PermissionAnswer, Right};

const answers: Record<PermissionState, PermissionAnswer> = {
  granted: 'granted',
  prompt: 'refused',
  denied: 'blocked',
};

/** The browser asks when a position is wanted; its answer is known before the position is. */
async function askForLocation(): Promise<PermissionAnswer> {
  const permission = await navigator.permissions.query({name: 'geolocation'});
  if (permission.state === 'prompt') {
    await new Promise<void>(answered => {
      permission.addEventListener('change', () => answered(), {once: true});
      navigator.geolocation.getCurrentPosition(
        () => answered(),
        () => answered(),
      );
    });
  }
  return answers[permission.state];
}

/** A browser asks only for the location: the rest it grants or has no notion of. */
export async function askPermission(right: Right): Promise<PermissionAnswer> {
  try {
    return right === 'location' ? await askForLocation() : 'granted';
  } catch {
    return 'refused';
  }
}

/** Browsers know no approximate location. */
export const askForPreciseLocation = (): Promise<PermissionAnswer> => askPermission('location');
