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

/** Tells the answer about the location whenever the user changes it in the browser's settings. */
export function watchLocationRight(tell: (answer: PermissionAnswer) => void): () => void {
  const watch = new AbortController();
  navigator.permissions
    .query({name: 'geolocation'})
    .then(permission =>
      permission.addEventListener('change', () => tell(answers[permission.state]), {signal: watch.signal}),
    )
    .catch(() => {});
  return () => watch.abort();
}

/** A browser asks for each device anew. */
export const mayUseBluetooth = async (): Promise<boolean> => true;

/** A page can't open the browser's settings. */
export const openRights: (() => void) | null = null;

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
