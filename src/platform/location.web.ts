import type {Position, Watcher} from './location';

export type {Position, Watcher};

/** Tells every position, while the page is in front, until the returned function is called. */
export function watchPositions({onPosition, onError}: Watcher): () => void {
  const watch = navigator.geolocation.watchPosition(
    ({coords, timestamp}) =>
      onPosition({
        latitude: coords.latitude,
        longitude: coords.longitude,
        altitude: coords.altitude,
        accuracy: coords.accuracy,
        speed: coords.speed,
        time: Math.trunc(timestamp),
      }),
    error => onError(error.message),
    {enableHighAccuracy: true, maximumAge: 0, timeout: 30_000},
  );
  return () => navigator.geolocation.clearWatch(watch);
}

/** Nothing outlives the app here. */
export function stopLocating() {}

/** Where the phone is now, for who only looks: it takes nothing away from a watcher. Throws after `limit` ms. */
export const findPosition = (limit: number) =>
  new Promise<Pick<Position, 'latitude' | 'longitude'>>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({coords: {latitude, longitude}}) => resolve({latitude, longitude}),
      error => reject(new Error(error.message)),
      {enableHighAccuracy: true, maximumAge: 10_000, timeout: limit},
    ),
  );

/** Where a map may open. Android has a way of its own. */
export const findArea = findPosition;
