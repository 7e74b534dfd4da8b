import {GetPace, parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import type {HandmadeRow, Lap} from '@/types/run';
import type {ChartAxis, ChartPoint} from '@/ui/chart';
import {hasPace, paceAxis, speedOf, speedOfPace, startOfLine, withoutRepeats} from './paces';

/** 5 km, or what was run between two rests. */
export type LapGroup = {no: number; distance: number; realPace: string; realSpeed: number};

export type LapRows =
  | {kbn: 'time'; gpsMode?: boolean; resultList: readonly Lap[]}
  /** The older typed-in runs. */
  | {kbn?: undefined; resultList: readonly HandmadeRow[]};

/** A lap or a group on its way into the chart. */
type PacePoint = {no: number; distance: number; pace: string; speed: number; label: string};

/** Metres of a lap: by GPS where there was one. */
export const lapDistance = ({realDistance = 0, realDistanceGPS = 0}: Lap, gpsMode = false) =>
  gpsMode ? realDistanceGPS : realDistanceGPS || realDistance;

export const hasDistance = ({distance, realDistance, realDistanceGPS}: Lap) =>
  [distance, realDistance, realDistanceGPS].some(metres => parseWholeNumber(metres) !== 0);

function pacesOf(run: LapRows) {
  if (run.kbn !== 'time') {
    return run.resultList.filter(hasDistance).map(row => ({...row, speed: speedOfPace(row.pace)}));
  }
  return run.resultList.filter(hasDistance).map(lap => {
    const distance = lapDistance(lap, run.gpsMode);
    const seconds = lap.realRunSecond ?? 0;
    return {distance, pace: GetPace(seconds, distance), speed: speedOf(seconds, distance)};
  });
}

/** The laps that have a pace. Rests have no number; a lap without time leaves a gap in the numbers. */
export function lapPoints(run: LapRows): PacePoint[] {
  const points = pacesOf(run)
    .map(({distance, pace, speed}, index) => ({
      no: index + 1,
      distance: parseWholeNumber(distance),
      pace,
      speed,
    }))
    .filter(({pace}) => hasPace(pace));
  const labels = withoutRepeats(points.map(({pace}) => pace));
  return points.map((point, index) => ({...point, label: labels[index]}));
}

export const groupPoints = (groups: readonly LapGroup[]): PacePoint[] =>
  groups
    .filter(({realPace}) => hasPace(realPace))
    .map(({no, distance, realPace, realSpeed}) => ({
      no,
      distance,
      pace: realPace,
      speed: realSpeed,
      label: realPace,
    }));

/** The paces as a line over the run, and a level one at the average; null when there is too little to see. */
export function lapPaceLines(
  points: readonly PacePoint[],
  {averagePace = '', byDistance}: {averagePace?: string; byDistance: boolean},
): {real: ChartPoint[]; average: ChartPoint[]; axis: ChartAxis} | null {
  if (points.length < 2) return null;
  let total = 0;
  const real: ChartPoint[] = points.map(({no, distance, speed, label}) => {
    total += distance;
    return {x: byDistance ? total : no, y: speed, label};
  });
  const start = byDistance ? startOfLine(points[0].distance, total) : 1;
  if (byDistance) real.unshift({x: start, y: real[0].y});

  const ends = hasPace(averagePace) ? [start, byDistance ? total : points.length] : [];
  return {
    real,
    average: ends.map(x => ({x, y: speedOfPace(averagePace), label: averagePace})),
    axis: paceAxis(real.map(({y}) => y)),
  };
}
