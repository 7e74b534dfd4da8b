import Geolocation from '@react-native-community/geolocation';
import type {Position, Watcher} from './location';

export type {Position, Watcher};

// Many phones in China lack Google's services. While a background timer runs, its service keeps the positions coming.
Geolocation.setRNConfiguration({skipPermissionRequests: true, locationProvider: 'android'});

/** This source writes 0 for what it doesn't know. */
const known = (value: number | null) => value || null;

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
        onError(error.message);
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

/** Where the phone is now, for who only looks: it takes nothing away from a watcher. Throws after `limit` ms. */
export const findPosition = (limit: number) =>
  new Promise<Pick<Position, 'latitude' | 'longitude'>>((resolve, reject) =>
    Geolocation.getCurrentPosition(
      ({coords: {latitude, longitude}}) => resolve({latitude, longitude}),
      error => reject(new Error(error.message)),
      {enableHighAccuracy: true, maximumAge: 10_000, timeout: limit},
    ),
  );
