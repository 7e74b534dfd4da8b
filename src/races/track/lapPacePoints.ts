import type {TrackAthlete, TrackLap} from '@/types/races';
import type {ChartPoint} from '@/ui/chart';

/** km/h at each recorded lap. Of laps at the same pace only the first and the last are drawn. */
export function lapPacePoints(laps: readonly TrackLap[]): ChartPoint[] {
  let metres = 0;
  const points: ChartPoint[] = [];
  for (const {lapNo, realRunLap, lapSecond, lapPace} of laps) {
    metres += realRunLap;
    if (lapSecond <= 0) continue;
    points.push({x: lapNo, y: (3.6 * metres) / lapSecond, label: lapPace});
    metres = 0;
  }
  return points.filter(
    ({label}, index) => label !== points[index - 1]?.label || label !== points[index + 1]?.label,
  );
}

export const averageLine = (
  {totalSecond, totalDistance}: TrackAthlete,
  label: string,
  end: number,
): ChartPoint[] =>
  totalSecond > 0 ? [1, end].map(x => ({x, y: (3.6 * totalDistance) / totalSecond, label})) : [];
