import type {TrackLine, WayPoint} from '@/types/track';

export const reverseLine = (line: TrackLine): TrackLine =>
  line.map(segment => [...segment].reverse()).reverse();

/** A route the other way round; its named points keep their places on it. */
export const reverseRoute = (line: TrackLine, wayPoints: readonly WayPoint[]) => ({
  polylines: reverseLine(line),
  wayPoints: wayPoints
    .map(point => {
      const {i = 0, j = 0} = point;
      return {...point, i: line.length - 1 - i, j: (line[i]?.length ?? 0) - 1 - j};
    })
    .reverse(),
});
