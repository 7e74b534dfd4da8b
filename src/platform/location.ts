import * as Location from 'expo-location';
import * as TaskManager from 'expo-task-manager';

/** A position in WGS-84, in metres and metres per second; null is unknown. */
export type Position = {
  latitude: number;
  longitude: number;
  altitude: number | null;
  accuracy: number | null;
  speed: number | null;
  /** Milliseconds since 1970, by the clock of whoever measured it. */
  time: number;
};

export type Watcher = {
  onPosition: (position: Position) => void;
  onError: (reason: string) => void;
  /** Metres that a position has to lie from the one before. */
  distanceFilter: number;
};

const TASK = 'run';

let watcher: Watcher | undefined;
let lastChange: Promise<unknown> = Promise.resolve();

/** iOS writes a negative number for what it doesn't know. */
const known = (value: number | null) => (value === null || value < 0 ? null : value);

TaskManager.defineTask<{locations?: Location.LocationObject[]}>(TASK, async ({data, error}) => {
  if (error) watcher?.onError(error.message);
  for (const {coords, timestamp} of data?.locations ?? []) {
    const {latitude, longitude, altitude, accuracy, speed} = coords;
    const time = Math.trunc(timestamp);
    watcher?.onPosition({
      latitude,
      longitude,
      altitude,
      accuracy: known(accuracy),
      speed: known(speed),
      time,
    });
  }
});

const start = (distanceInterval: number) =>
  Location.startLocationUpdatesAsync(TASK, {
    accuracy: Location.Accuracy.BestForNavigation,
    activityType: Location.ActivityType.Fitness,
    distanceInterval,
    pausesUpdatesAutomatically: false,
    showsBackgroundLocationIndicator: true,
  });

/** Tells every position, also with the screen off, until the returned function is called. One watcher at a time. */
export function watchPositions(newWatcher: Watcher): () => void {
  watcher = newWatcher;
  lastChange = lastChange
    .then(() => start(newWatcher.distanceFilter))
    .catch(error => newWatcher.onError(String(error)));
  return () => {
    if (watcher !== newWatcher) return;
    watcher = undefined;
    lastChange = lastChange.then(() => Location.stopLocationUpdatesAsync(TASK)).catch(() => {});
  };
}
