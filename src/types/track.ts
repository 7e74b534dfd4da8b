export type Place = {latitude: number; longitude: number};

/** A point of a GPS line as screens and builders use it. Stored coordinates: GCJ-02 in mainland China, else WGS-84. */
export type TrackPoint = Place & {
  /** Milliseconds since 1970; absent in drawn routes. */
  time?: number | null;
  /** Metres; null when none was measured. */
  ele?: number | null;
  hr?: number | null;
  /** Only on route points: the name of a way point. */
  name?: string;
};

/** [latitude, longitude, time, ele, hr] as stored and uploaded; trailing parts are left out when absent. */
export type PackedPoint = [number, number, ...(number | null)[]];

/** A GPS line is a list of segments; the gap between two segments was not run. */
export type TrackLine = TrackPoint[][];
export type PackedLine = PackedPoint[][];

/** [latitude, longitude] */
export type LatLng = [number, number];
/** [longitude, latitude], as maps take it. */
export type LngLat = [number, number];

/** Elevation summary in metres, texts with one decimal; empty when nothing was measured. */
export type ElevationSummary = {
  max?: string;
  min?: string;
  average?: string;
  asc?: string;
  desc?: string;
};

/** A named point of a route: its place in the line and its coordinates. */
export type WayPoint = {i?: number; j?: number; name: string; latitude: number; longitude: number};

/** One row of the route list. */
export type RouteRow = {
  /** When it was made, in milliseconds. Routes from GPX files hold the number, all others its digits as text. */
  key: string | number;
  name: string;
  /** Metres. */
  totalDistance: number;
  shareStr: string;
  trackId: string;
  isSample?: boolean;
};

export type Route = RouteRow & {polylines?: TrackLine; wayPoints?: WayPoint[]};
export type StoredRoute = RouteRow & {polylines?: PackedLine; wayPoints?: WayPoint[]};
