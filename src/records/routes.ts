import {showMessage} from '@/platform/message';
import {makeQueue} from '@/platform/queue';
import {DamagedDocumentError, GetTrackDetail, type SaveCode, saveRoutes} from '@/shell/LocalStore';
import {inJson, isRecord, key as keyKind, record} from '@/shell/shapes';
import {route as storedRoute, trackLine} from '@/shell/tables/track';
import type {Route, RouteRow, StoredRoute, TrackLine, WayPoint} from '@/types/track';
import {named, routeList} from './lists';
import {
  CompressGPSLine_save_Array2Array,
  CompressGPSLine_save_Json2Array,
  DecompressGPSLine_Array2Json,
} from './track/line';

/*
 * Routes to look at and to follow. Each lies in a document of its own; the list holds what its rows show. A change names
 * the route by its key and is applied to what is stored by then; row and document are stored together or not at all.
 * Changes answer the store's code, which has been explained to the user unless it is 0.
 */

export const isSameKey = (a: RouteRow['key'], b: RouteRow['key']) => String(a) === String(b);

/** The text under which a route is stored, its line in either form. */
function textOf(route: Route | StoredRoute): string {
  const {polylines: line} = route;
  const polylines = line && CompressGPSLine_save_Array2Array(CompressGPSLine_save_Json2Array(line));
  return JSON.stringify({...route, polylines});
}

/** The route with its line as points; an empty record when there is none. */
export async function GetTrackDetailJson(key: RouteRow['key']): Promise<Partial<Route>> {
  const text = await GetTrackDetail(key);
  if (!text) return {};
  const stored = inJson(value => isRecord(value) && storedRoute({...value, key: keyKind(value.key) ?? key}))(
    text,
  );
  if (!stored) throw new DamagedDocumentError(`TRACK_DETAIL_${key}`);
  const {polylines, ...route} = stored;
  return {...route, ...(polylines && {polylines: DecompressGPSLine_Array2Json(polylines)})};
}

const drawn = inJson(record({polylines: trackLine}));
const lineOf = (text: string) => JSON.stringify(drawn(text)?.polylines);

/** Whether a stored route has the very line of this one. */
export async function isKnownRoute(route: Route): Promise<boolean> {
  const line = lineOf(textOf(route));
  await routeList.load();
  for (const {key, totalDistance} of routeList.rows()) {
    if (Number(totalDistance) !== Number(route.totalDistance)) continue;
    const text = await GetTrackDetail(key);
    if (text && lineOf(text) === line) return true;
  }
  return false;
}

const inTurn = makeQueue();

const rowOf = ({key, name, totalDistance, isSample}: Route): RouteRow => ({
  key,
  name,
  totalDistance,
  shareStr: '',
  trackId: '',
  ...(isSample && {isSample}),
});

/** Stores new routes, which nobody has shared yet, and lets `place` put their rows into the list. */
const addRoutes = (given: Route[], place: (rows: readonly RouteRow[], added: RouteRow[]) => RouteRow[]) => {
  const routes = given.map(named);
  return inTurn(() =>
    routeList.change(
      rows => place(rows, routes.map(rowOf)),
      rows => {
        const placed = new Set(rows.map(({key}) => key));
        return saveRoutes(
          rows,
          routes
            .filter(({key}) => placed.has(key))
            .map(({isSample, ...route}) => [
              String(route.key),
              textOf({...route, shareStr: '', trackId: ''}),
            ]),
        );
      },
    ),
  );
};

/** Puts a new route first in the list. */
export const AddNewTrack = (route: Route): Promise<SaveCode> =>
  addRoutes([route], (rows, added) => [...added, ...rows]);

/** Puts the routes that come with the app behind those of the runner, but none whose name is in the list already. */
export const addSampleRoutes = (routes: Route[]): Promise<SaveCode> =>
  addRoutes(
    routes.map(route => ({...route, isSample: true})),
    (rows, added) => {
      const known = new Set(rows.map(({name}) => name));
      return [...rows, ...added.filter(({name}) => !known.has(name))];
    },
  );

type Edit = {route: Partial<Route>; row?: Partial<RouteRow>};

/** Changes a stored route; its row takes over what it shows of it. */
const changeRoute = (key: RouteRow['key'], edit: Edit) =>
  inTurn(async (): Promise<SaveCode> => {
    const stored = await GetTrackDetailJson(key).catch(() => null);
    if (stored?.key === undefined) {
      showMessage(`\r\n路线的数据${stored ? '不存在' : '读取失败'}，没有保存\r\n`);
      return -1;
    }
    const {name, totalDistance, shareStr, trackId} = edit.route;
    const shown = {name, totalDistance, shareStr, trackId, ...edit.row};
    const known = Object.fromEntries(Object.entries(shown).filter(([, value]) => value !== undefined));
    return routeList.change(
      rows => rows.map(row => (isSameKey(row.key, key) ? {...row, ...known} : row)),
      rows => saveRoutes(rows, [[String(key), textOf({...stored, ...edit.route} as Route)]]),
    );
  });

/** An empty name changes nothing. */
export const renameRoute = async (key: RouteRow['key'], name: string): Promise<SaveCode> =>
  name ? changeRoute(key, {route: {name}}) : 0;

/** What an editor made of the route. */
export const redrawRoute = (
  key: RouteRow['key'],
  route: {name: string; totalDistance: number; polylines: TrackLine; wayPoints: WayPoint[]},
) => changeRoute(key, {route});

export const nameWayPoints = (key: RouteRow['key'], wayPoints: WayPoint[]) =>
  changeRoute(key, {route: {wayPoints}});

/** The same points in another order. The row takes the length that is shown, the route keeps the one that it was made with. */
export const reorderRoute = (
  key: RouteRow['key'],
  route: {polylines: TrackLine; wayPoints: WayPoint[]},
  totalDistance: number,
) => changeRoute(key, {route, row: {totalDistance}});

/** Where the route lies in the cloud and the code for it; two empty texts when it isn't shared any more. */
export const markShared = (key: RouteRow['key'], share: Pick<RouteRow, 'trackId' | 'shareStr'>) =>
  changeRoute(key, {route: share});

export const removeRoute = (key: RouteRow['key']): Promise<SaveCode> =>
  inTurn(() =>
    routeList.change(
      rows => rows.filter(row => !isSameKey(row.key, key)),
      rows => saveRoutes(rows, [[String(key), '']]),
    ),
  );

/** Puts a row at another place; routes that were added meanwhile keep theirs. */
export const moveRoute = (key: RouteRow['key'], before: RouteRow['key'] | undefined): Promise<SaveCode> =>
  routeList.change(rows => {
    const moved = rows.find(row => isSameKey(row.key, key));
    if (!moved) return [...rows];
    const others = rows.filter(row => row !== moved);
    const place = before === undefined ? -1 : others.findIndex(row => isSameKey(row.key, before));
    others.splice(place < 0 ? others.length : place, 0, moved);
    return others;
  });
