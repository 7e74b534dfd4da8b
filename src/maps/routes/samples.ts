import {addSampleRoutes} from '@/records/RunDataUtil';
import type {RouteRow} from '@/types/track';

/** Adds the routes that come with the app, but none whose name is in the list already. Answers the store's code. */
export async function loadSample(rows: readonly RouteRow[]) {
  const {SAMPLES} = await import('./sampleLines');
  const known = new Set(rows.map(({name}) => name));
  const routes = SAMPLES.map(({trackName, totalDistance, polylines}, index) => ({
    key: `${Date.now()}_${index}`,
    name: trackName,
    totalDistance,
    polylines: polylines.map(segment => segment.map(([latitude, longitude]) => ({latitude, longitude}))),
    shareStr: '',
    trackId: '',
  }));
  return addSampleRoutes(routes.filter(({name}) => !known.has(name)));
}
