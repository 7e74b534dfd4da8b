import {
  DamagedDocumentError,
  GetTrackDetail,
  RemoveTrackDetail,
  type SaveCode,
  SetTrackDetail,
} from '@/shell/LocalStore';
import type {Route, RouteRow, StoredRoute} from '@/types/track';
import {routeList} from './lists';
import {
  CompressGPSLine_save_Array2Array,
  CompressGPSLine_save_Json2Array,
  DecompressGPSLine_Array2Json,
} from './track/line';

/*
 * Routes to look at and to follow. Each lies in a document of its own; the list holds what its rows show. Both answer
 * the store's code, which has been explained to the user unless it is 0.
 */

/** Stores a route whole, its line in either form. */
export async function SetTrackDetailJson(route: Route | StoredRoute): Promise<SaveCode> {
  const {polylines: line} = route;
  const polylines = line && CompressGPSLine_save_Array2Array(CompressGPSLine_save_Json2Array(line));
  return SetTrackDetail(route.key, JSON.stringify({...route, polylines}));
}

/** The route with its line as points; an empty record when there is none. */
export async function GetTrackDetailJson(key: RouteRow['key']): Promise<Partial<Route>> {
  const text = await GetTrackDetail(key);
  if (!text) return {};
  try {
    const {polylines, ...route}: StoredRoute = JSON.parse(text);
    return {...route, ...(polylines && {polylines: DecompressGPSLine_Array2Json(polylines)})};
  } catch (error) {
    throw new DamagedDocumentError(`TRACK_DETAIL_${key}`, {cause: error});
  }
}

/** Puts a new route first in the list. When the list can't be stored, the route isn't kept either. */
export async function AddNewTrack(route: Route): Promise<SaveCode> {
  const {key, name, totalDistance} = route;
  const code = await SetTrackDetailJson(route);
  if (code !== 0) return code;
  const row = {key, name, totalDistance, shareStr: '', trackId: ''};
  const listed = await routeList.change(list => [row, ...list]);
  if (listed !== 0) await RemoveTrackDetail(key);
  return listed;
}
