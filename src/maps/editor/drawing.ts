import {GetDistance, lineLength} from '@/records/GeoUtil';
import {isAt, settleWayPoints} from '@/records/track/wayPoints';
import {parseInt as toWholeNumber} from '@/shell/CommonUtil';
import type {Place, TrackLine, WayPoint} from '@/types/track';
import {type PointAt, pointAt, stepOf} from './points';

/** A route on the drawing board. Places are stored ones. */
export type Drawing = {
  polylines: Place[][];
  /** The segment under construction. */
  curLine: Place[];
  /** Metres. */
  totalDistance: number;
  wayPoints: WayPoint[];
  /** What lies under the cross-hair; null until it is known where that is. */
  center: Place | null;
  /** Points are being moved, and this is the one that follows the map. */
  moving: PointAt | null;
  /** The cross-hair lies on a point, which can be given a name. */
  canEditName: boolean;
  /** There is something to lose. */
  modified: boolean;
};

export function openDrawing(
  {
    polylines,
    totalDistance,
    wayPoints = [],
  }: {polylines: TrackLine; totalDistance: number; wayPoints?: WayPoint[]},
  center: Place | null,
  modified: boolean,
): Drawing {
  const line = polylines.filter(({length}) => length > 0);
  return {
    polylines: line,
    curLine: [],
    totalDistance,
    // Their segments may have been counted with empty ones.
    wayPoints: [...wayPoints],
    center,
    moving: null,
    canEditName: false,
    modified,
  };
}

export const pointCount = ({polylines, curLine}: Drawing) =>
  polylines.reduce((sum, {length}) => sum + length, curLine.length);
export const hasRoute = ({polylines, curLine}: Drawing) => polylines.length > 0 || curLine.length > 1;
export const canUndo = ({polylines, curLine}: Drawing) => polylines.length + curLine.length > 0;
export const currentStep = ({polylines, moving}: Drawing) => (moving ? stepOf(polylines, moving) : 1);

/** Metres from the cross-hair to the end of the open segment. */
export const pendingLeg = ({curLine, center, moving}: Drawing) => {
  const last = curLine.at(-1);
  return last && center && !moving ? GetDistance(center, last) : 0;
};

export function addPoint(drawing: Drawing): Drawing {
  const {center, curLine, totalDistance} = drawing;
  const last = curLine.at(-1);
  if (!center || isAt(last, center)) return drawing;
  return {
    ...drawing,
    curLine: [...curLine, {latitude: center.latitude, longitude: center.longitude}],
    totalDistance: totalDistance + (last ? GetDistance(last, center) : 0),
    canEditName: true,
    modified: true,
  };
}

/** Ends the open segment; a single point is none. */
export const confirmLap = (drawing: Drawing): Drawing => ({
  ...drawing,
  polylines: withOpenSegment(drawing),
  curLine: [],
  canEditName: false,
  modified: true,
});

const withOpenSegment = ({polylines, curLine}: Drawing) =>
  curLine.length > 1 ? [...polylines, curLine] : polylines;

/** Takes back the last point, or reopens the last segment. */
export function rollback(drawing: Drawing): Drawing {
  const {polylines, curLine, totalDistance} = drawing;
  const undone = {...drawing, canEditName: false, modified: true};
  if (curLine.length === 0) {
    return {...undone, polylines: polylines.slice(0, -1), curLine: polylines.at(-1) ?? []};
  }
  const [before, last] = curLine.slice(-2);
  const metres = last ? GetDistance(before, last) : 0;
  return {...undone, curLine: curLine.slice(0, -1), totalDistance: totalDistance - metres};
}

/** The map has come to rest: in move mode its point comes along, with its name. */
export function setCenter(drawing: Drawing, center: Place): Drawing {
  const {moving, polylines, wayPoints} = drawing;
  if (!moving) return {...drawing, center, canEditName: drawing.canEditName && isAt(drawing.center, center)};
  const current = polylines[moving.i][moving.j];
  const named = wayPoints.findIndex(wayPoint => isAt(wayPoint, current));
  return remeasured({
    ...drawing,
    center,
    polylines: changeSegment(drawing, moving.i, segment => exchange(segment, moving.j, center)),
    wayPoints: named < 0 ? wayPoints : exchange(wayPoints, named, {...wayPoints[named], ...center}),
    modified: true,
  });
}

const exchange = <Item>(items: Item[], place: number, item: Item) =>
  items.map((other, index) => (index === place ? item : other));

const changeSegment = ({polylines}: Drawing, i: number, change: (segment: Place[]) => Place[]) =>
  polylines.map((segment, index) => (index === i ? change(segment) : segment));

const remeasured = (drawing: Drawing): Drawing => ({
  ...drawing,
  totalDistance: lineLength(drawing.polylines),
});

const goTo = (drawing: Drawing, moving: PointAt): Drawing => ({
  ...drawing,
  moving,
  center: drawing.polylines[moving.i][moving.j],
  canEditName: true,
});

/** Begins to move points, with the first one. */
export const movePoint = (drawing: Drawing): Drawing => goTo(confirmLap(drawing), {i: 0, j: 0});
export const stopMoving = (drawing: Drawing): Drawing => ({...drawing, moving: null, canEditName: true});

export const handleStepChange = (drawing: Drawing, step: number): Drawing =>
  step < 1 || step > pointCount(drawing) ? drawing : goTo(drawing, pointAt(drawing.polylines, step));

/** Null where nothing would be left. */
export function deletePoint(drawing: Drawing): Drawing | null {
  const {polylines, moving} = drawing;
  if (!moving) return drawing;
  const {i, j} = moving;
  if (polylines[i].length > 2) {
    const left = changeSegment(drawing, i, segment => segment.filter((_, index) => index !== j));
    return changed(drawing, left, {i, j: Math.max(0, j - 1)});
  }
  if (polylines.length === 1) return null;
  const left = polylines.filter((_, index) => index !== i);
  const next = Math.max(0, i - 1);
  return changed(drawing, left, {i: next, j: left[next].length - 1});
}

const changed = (drawing: Drawing, polylines: Place[][], moving: PointAt) =>
  remeasured(goTo({...drawing, polylines, modified: true}, moving));

/** One more point at the same place, which can be moved away. */
export function copyPoint(drawing: Drawing): Drawing {
  const {moving} = drawing;
  if (!moving) return drawing;
  const {i, j} = moving;
  const copied = changeSegment(drawing, i, segment => [
    ...segment.slice(0, j),
    {latitude: segment[j].latitude, longitude: segment[j].longitude},
    ...segment.slice(j),
  ]);
  return {...drawing, polylines: copied, modified: true};
}

export const nameAtCenter = ({wayPoints, center}: Drawing) =>
  wayPoints.find(wayPoint => isAt(wayPoint, center))?.name ?? '';

export function editWayPointName(drawing: Drawing, name: string): Drawing {
  const {wayPoints, center} = drawing;
  if (!center) return drawing;
  const known = wayPoints.findIndex(wayPoint => isAt(wayPoint, center));
  return {
    ...drawing,
    wayPoints:
      known < 0
        ? [...wayPoints, {name, latitude: center.latitude, longitude: center.longitude}]
        : exchange(wayPoints, known, {...wayPoints[known], name}),
    modified: true,
  };
}

/** The route as it is stored: places and names only. */
export function finishDrawing(drawing: Drawing) {
  const polylines = withOpenSegment(drawing).map(segment =>
    segment.map(({latitude, longitude}) => ({latitude, longitude})),
  );
  return {
    polylines,
    totalDistance: toWholeNumber(drawing.totalDistance),
    wayPoints: settleWayPoints(polylines, drawing.wayPoints),
  };
}
