import Geolocation, {type GeolocationError} from '@react-native-community/geolocation';
import type {Position, Watcher} from './location';

export type {Position, Watcher};

// Many phones in China lack Google's services. While a background timer runs, its service keeps the positions coming.
Geolocation.setRNConfiguration({skipPermissionRequests: true, locationProvider: 'android'});

/** This source writes 0 for what it doesn't know. */
const known = (value: number | null) => value || null;

/** What can't locate at all is most often switched off. */
const UNAVAILABLE = 2;
const reasonOf = ({code, message}: GeolocationError) =>
  code === UNAVAILABLE ? '请打开手机的定位服务(GPS)' : message;

/** Milliseconds after which a failed watch begins anew: one that finds the GPS switched off never hears of it again. */
const RETRY = 5000;

/** Tells every position until the returned function is called. One watcher at a time. */
export function watchPositions({onPosition, onError, distanceFilter}: Watcher): () => void {
  let retry: ReturnType<typeof setTimeout> | undefined;
  const start = () =>
    Geolocation.watchPosition(
      ({coords, timestamp}) => {
        // Older phones complain about a GPS that is only just finding its satellites: a new start would lose them.
        clearTimeout(retry);
        onPosition({
          latitude: coords.latitude,
          longitude: coords.longitude,
          altitude: known(coords.altitude),
          accuracy: known(coords.accuracy),
          speed: known(coords.speed),
          time: Math.trunc(timestamp),
        });
      },
      error => {
        onError(reasonOf(error));
        clearTimeout(retry);
        retry = setTimeout(() => {
          Geolocation.clearWatch(watch);
          watch = start();
        }, RETRY);
      },
      {enableHighAccuracy: true, distanceFilter},
    );
  let watch = start();
  return () => {
    clearTimeout(retry);
    Geolocation.clearWatch(watch);
  };
}

/** Nothing outlives the app here. */
export function stopLocating() {}

const ask = (enableHighAccuracy: boolean, maximumAge: number, timeout: number) =>
  new Promise<Pick<Position, 'latitude' | 'longitude'>>((resolve, reject) =>
    Geolocation.getCurrentPosition(
      ({coords: {latitude, longitude}}) => resolve({latitude, longitude}),
      error => reject(new Error(reasonOf(error))),
      {enableHighAccuracy, maximumAge, timeout},
    ),
  );

/** Where the phone is now, for who only looks: it takes nothing away from a watcher. Throws after `limit` ms. */
export const findPosition = (limit: number) => ask(true, 10_000, limit);

/**
 * Where a map may open: as `findPosition`, but what the phone knows of an earlier place will do. Indoors only the network
 * knows, which is also all that an approximate location allows; some phones have the GPS alone.
 */
export function findArea(limit: number) {
  const gps = ask(true, Number.MAX_SAFE_INTEGER, limit);
  const network = ask(false, Number.MAX_SAFE_INTEGER, limit);
  return Promise.race([gps.catch(() => network), network.catch(() => gps)]);
}
