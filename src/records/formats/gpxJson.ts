import dayjs from 'dayjs';
import type {StoredRunDetail} from '@/types/run';
import type {PackedLine, PackedPoint, Place, Route, TrackLine, TrackPoint, WayPoint} from '@/types/track';

export type GpxPoint = Place & {
  /** Milliseconds, or a date-time as text. */
  time?: number | string | null;
  ele?: number | null;
  hr?: number | null;
  cad?: number | null;
  name?: string;
};

/** A GPX document, with places in the app's own datum. */
export type GpxJson = {
  header: {version?: string; creator?: string; name?: string; author?: string; time?: string};
  /** What the first track says that it is, in the words of its maker. */
  sport?: string;
  wayPoint?: (Place & {name: string; ele?: string; magvar?: string})[];
  /** The segments of all tracks, and the routes, each as its points. */
  track?: GpxPoint[][];
  route?: GpxPoint[][];
};

export const CREATOR = 'Stridon App';

/** Local date-time with its offset: 2021-05-01T07:30:00+08:00. */
const localTime = (milliseconds: number) => dayjs(milliseconds).format();

export type GpxRun = Pick<StoredRunDetail, 'ver' | 'name' | 'startTimeMilliSecond'> & {
  polylines?: PackedLine | TrackLine;
};

export function getGpxJsonByDetail(run: GpxRun, nickName: string): GpxJson {
  const {name, startTimeMilliSecond: start, polylines} = run;
  return {
    header: {
      version: '1.1',
      creator: CREATOR,
      name,
      author: nickName,
      time: start ? localTime(start) : undefined,
    },
    track: getGpxJsonByPolylines(polylines),
  };
}

export type GpxRoute = Pick<Route, 'polylines'> & {
  author?: string;
  trackName?: string;
  wayPoint?: WayPoint[];
};

export function getGpxJsonByRoute({author, trackName, polylines, wayPoint}: GpxRoute): GpxJson {
  return {
    header: {version: '1.1', creator: CREATOR, name: trackName, author},
    route: getGpxJsonByPolylines(polylines),
    wayPoint: wayPoint?.map(({name, latitude, longitude}) => ({name, latitude, longitude})),
  };
}

export function getGpxJsonByPolylines(line: PackedLine | TrackLine = []): GpxPoint[][] {
  return line.map(segment => segment.map(toGpxPoint));
}

function toGpxPoint(point: PackedPoint | TrackPoint): GpxPoint {
  if (!Array.isArray(point)) return point;
  const [latitude, longitude, time, ele, hr, cad] = point;
  return {latitude, longitude, time: typeof time === 'number' ? localTime(time) : undefined, ele, hr, cad};
}
