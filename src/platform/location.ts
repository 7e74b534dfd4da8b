import * as Location from 'expo-location';
import * as TaskManager from 'expo-task-manager';
import {inTurn} from './inTurn';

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
const change = inTurn();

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

/** A filter of a metre would only hold back fixes of the slow. */
const start = (distanceFilter: number) =>
  Location.startLocationUpdatesAsync(TASK, {
    accuracy: Location.Accuracy.BestForNavigation,
    activityType: Location.ActivityType.Fitness,
    distanceInterval: distanceFilter > 1 ? distanceFilter : undefined,
    pausesUpdatesAutomatically: false,
    showsBackgroundLocationIndicator: true,
  });

/** Tells every position, also with the screen off, until the returned function is called. One watcher at a time. */
export function watchPositions(newWatcher: Watcher): () => void {
  watcher = newWatcher;
  change(() => start(newWatcher.distanceFilter)).catch(error => newWatcher.onError(String(error)));
  return () => {
    if (watcher === newWatcher) stopLocating();
  };
}

/** Ends also what an earlier life of the app left behind: iOS goes on locating for it at each start. */
export function stopLocating() {
  watcher = undefined;
  change(() => Location.stopLocationUpdatesAsync(TASK)).catch(() => {});
}

/** Where the phone is now, for who only looks: it takes nothing away from a watcher. Throws after `limit` ms. */
export async function findPosition(limit: number): Promise<Pick<Position, 'latitude' | 'longitude'>> {
  const tooLate = new Promise<never>((_, reject) => {
    setTimeout(() => reject(new Error('Timeout expired')), limit);
  });
  const {coords} = await Promise.race([Location.getCurrentPositionAsync(), tooLate]);
  return coords;
}
