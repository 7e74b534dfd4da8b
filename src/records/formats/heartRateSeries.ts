/** Ten days. A broken clock in a file would ask for billions of seconds. */
const MOST_SECONDS = 864_000;

export type Reading = {time: number; bpm: number};

/**
 * One heart rate a second, each at its own time, 0 where there is none; empty when there is none at all. Gaps of at most
 * `longestGap` seconds are bridged.
 */
export function getHeartRateSeries(readings: Reading[], longestGap = 0): number[] {
  const series: number[] = [];
  if (!readings.some(({bpm}) => bpm > 0)) return series;
  const start = readings[0].time;
  for (const {time, bpm} of readings) {
    const second = Math.round((time - start) / 1000);
    if (second < 0) continue;
    if (second >= MOST_SECONDS) throw new Error('心率数据的时间跨度太大');
    const last = series.length - 1;
    const isBridged = second - last <= longestGap && series[last] > 0 && bpm > 0;
    const between = isBridged ? Math.trunc((series[last] + bpm) / 2) : 0;
    while (series.length < second) series.push(between);
    series[second] = bpm || series[second] || 0;
  }
  return series;
}
