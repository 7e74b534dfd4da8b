import * as Location from 'expo-location';
import * as TaskManager from 'expo-task-manager';
import {makeQueue} from './queue';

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
/** The last position that it was told. */
let last: Position | undefined;
const change = makeQueue();

/** iOS writes a negative number for what it doesn't know. */
const known = (value: number | null) => (value === null || value < 0 ? null : value);

TaskManager.defineTask<{locations?: Location.LocationObject[]}>(TASK, async ({data, error}) => {
  if (error) watcher?.onError(error.message);
  for (const {coords, timestamp} of data?.locations ?? []) {
    const {latitude, longitude, altitude, accuracy, speed} = coords;
    tell({
      latitude,
      longitude,
      altitude,
      accuracy: known(accuracy),
      speed: known(speed),
      time: Math.trunc(timestamp),
    });
  }
});

const METRES_PER_DEGREE = 111_195;

const metresBetween = (from: Position, to: Position) =>
  METRES_PER_DEGREE *
  Math.hypot(
    to.latitude - from.latitude,
    (to.longitude - from.longitude) * Math.cos((from.latitude * Math.PI) / 180),
  );

/** A filter of a metre would only hold back fixes of the slow. */
function tell(position: Position) {
  const {distanceFilter = 0, onPosition} = watcher ?? {};
  if (distanceFilter > 1 && last && metresBetween(last, position) < distanceFilter) return;
  last = position;
  onPosition?.(position);
}

/** From iOS 16.4 on, an app that lets the system filter by distance may be put to sleep with the screen off. */
const start = () =>
  Location.startLocationUpdatesAsync(TASK, {
    accuracy: Location.Accuracy.BestForNavigation,
    activityType: Location.ActivityType.Fitness,
    pausesUpdatesAutomatically: false,
    showsBackgroundLocationIndicator: true,
  });

/** Tells every position, also with the screen off, until the returned function is called. One watcher at a time. */
export function watchPositions(newWatcher: Watcher): () => void {
  watcher = newWatcher;
  last = undefined;
  change(start).catch(error => newWatcher.onError(String(error)));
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

/** Where a map may open. Android has a way of its own. */
export const findArea = findPosition;
