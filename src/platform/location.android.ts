import Geolocation from '@react-native-community/geolocation';
import type {Position, Watcher} from './location';

export type {Position, Watcher};

// Many phones in China lack Google's services. While a background timer runs, its service keeps the positions coming.
Geolocation.setRNConfiguration({skipPermissionRequests: true, locationProvider: 'android'});

/** This source writes 0 for what it doesn't know. */
const known = (value: number | null) => value || null;

/** Tells every position until the returned function is called. One watcher at a time. */
export function watchPositions({onPosition, onError, distanceFilter}: Watcher): () => void {
  const watch = Geolocation.watchPosition(
    ({coords, timestamp}) =>
      onPosition({
        latitude: coords.latitude,
        longitude: coords.longitude,
        altitude: known(coords.altitude),
        accuracy: known(coords.accuracy),
        speed: known(coords.speed),
        time: Math.trunc(timestamp),
      }),
    error => onError(error.message),
    {enableHighAccuracy: true, distanceFilter},
  );
  return () => Geolocation.clearWatch(watch);
}
