import type {PlanToMake} from '@/types/routes';
import type {Place, Route, TrackLine, WayPoint} from '@/types/track';
import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';
import type {BigMapParams} from './result/BigMapPage';

export type DrawnRoute = {name: string; totalDistance: number; polylines: TrackLine; wayPoints: WayPoint[]};

/** A route to be changed, or to be drawn. */
type RouteToDraw = {
  mode: 'ADD' | 'UPDATE';
  /** "LOAD_GPX": out of a file shared into the app. "COPY_SHARE": out of the cloud, by a friend's code. */
  from?: 'LOAD_GPX' | 'COPY_SHARE';
  /** Who made it. */
  shareName?: string;
  name?: string;
  /** Metres. */
  totalDistance: number;
  polylines: TrackLine;
  wayPoints?: WayPoint[];
  /** Where a new route begins. */
  center?: Place;
  /** Stores a route that exists already, and answers whether that worked. */
  callbackRefresh?: (route: DrawnRoute) => Promise<boolean>;
};

type RouteToWalk = {
  mode: 'MODIFY_WAY_POINT' | 'RESET_START_POINT';
  polylines: TrackLine;
  wayPoints?: WayPoint[];
  /** Both store what came out, and answer whether that worked. */
  callbackSaveWayPoints?: (wayPoints: WayPoint[]) => Promise<boolean>;
  callbackSaveStartPoints?: (polylines: TrackLine, wayPoints: WayPoint[]) => Promise<boolean>;
};

type RouteToShow = Partial<Omit<Route, 'key'>> &
  Pick<Route, 'key'> & {
    from: 'TRACK_LIST' | 'CREATE_MY_PLAN' | 'CLICK_MY_PLAN';
    planDay?: string;
    planKind?: string;
  };

declare module '@/types/routes' {
  interface Routes {
    TrackList: Pick<PlanToMake, 'from' | 'planDay'> | undefined;
    Track_Detail: RouteToShow;
    Track_Add: RouteToDraw;
    MapBox_Track_Add: RouteToDraw;
    Track_WayPoint: RouteToWalk;
    MapBox_Track_WayPoint: RouteToWalk;
    MapBox_BigMapPage: BigMapParams;
    MapGaode_BigMapPage: BigMapParams;
  }
}

const TrackList = lazyScreen(async () => (await import('./routes/TrackList')).TrackList);
const TrackDetail = lazyScreen(async () => (await import('./routes/TrackDetail')).TrackDetail);
const TrackAdd = lazyScreen(async () => (await import('./editor/TrackAdd')).TrackAdd);
const TrackWayPoint = lazyScreen(async () => (await import('./editor/TrackWayPoint')).TrackWayPoint);
const BigMapPage = lazyScreen(async () => (await import('./result/BigMapPage')).BigMapPage);

/** A swipe from the edge would leave a map that is being moved. */
const options = {gestureEnabled: false};

export const mapScreens = (
  <>
    <Stack.Screen name="TrackList" component={TrackList} />
    <Stack.Screen name="Track_Detail" component={TrackDetail} />
    <Stack.Screen name="Track_Add" component={TrackAdd} options={options} />
    <Stack.Screen name="MapBox_Track_Add" component={TrackAdd} options={options} />
    <Stack.Screen name="Track_WayPoint" component={TrackWayPoint} options={options} />
    <Stack.Screen name="MapBox_Track_WayPoint" component={TrackWayPoint} options={options} />
    <Stack.Screen name="MapBox_BigMapPage" component={BigMapPage} options={options} />
    <Stack.Screen name="MapGaode_BigMapPage" component={BigMapPage} options={options} />
  </>
);
