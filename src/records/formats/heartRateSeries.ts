import type {PackedLine} from '@/types/track';

/** Ten days. A broken clock in a file would ask for billions of seconds. */
const MOST_SECONDS = 864_000;

/** Adds a reading to a series of one value a second; the seconds since the last one get the value `between`. */
export function addReading(series: number[], secondsSince: number, between: number, bpm: number) {
  if (series.length + secondsSince > MOST_SECONDS) throw new Error('心率数据的时间跨度太大');
  for (let second = 1; second < secondsSince; second++) series.push(between);
  series.push(bpm);
}

/** The heart rate of every second from the first point on, 0 without a reading; empty when no point has one. */
export function getHeartRateSeries(segments: PackedLine): number[] {
  const points = segments.flat();
  const series: number[] = [];
  if (!points.some(([, , , , bpm]) => bpm)) return series;
  let last = points[0][2] ?? 0;
  for (const [, , time, , bpm] of points) {
    const now = time ?? last;
    addReading(series, Math.trunc((now - last) / 1000), 0, bpm ?? 0);
    last = now;
  }
  return series;
}
