import {addSampleRoutes} from '@/records/RunDataUtil';

/** Adds the routes that come with the app, however often it is asked to. Answers the store's code. */
export async function loadSample() {
  const {SAMPLES} = await import('./sampleLines');
  const routes = SAMPLES.map(({trackName, totalDistance, polylines}, index) => ({
    key: `${Date.now()}_${index}`,
    name: trackName,
    totalDistance,
    polylines: polylines.map(segment => segment.map(([latitude, longitude]) => ({latitude, longitude}))),
    shareStr: '',
    trackId: '',
  }));
  return addSampleRoutes(routes);
}
