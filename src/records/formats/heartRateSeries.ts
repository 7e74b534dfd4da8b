import {getLongGap} from './longGap';

/** Ten days. A broken clock in a file would ask for billions of seconds. */
const MOST_SECONDS = 864_000;

/** Seconds for which a sensor may always be silent. */
const SHORT_GAP = 14;

/** A point without a heart rate has none; 0 is a reading, of a sensor that felt nothing. */
export type Reading = {time: number; bpm?: number | null};

/**
 * One heart rate a second, each at its own time; empty when there is none at all. What lies between two readings is
 * bridged, unless the sensor was silent for far longer than it usually is: then it is 0.
 */
export function getHeartRateSeries(points: Reading[]): number[] {
  const series: number[] = [];
  if (!points.some(({bpm}) => bpm)) return series;
  const times = points.flatMap(({time, bpm}) => (typeof bpm === 'number' ? time : []));
  const longest = Math.max(SHORT_GAP, getLongGap([times]));
  const start = points[0].time;
  let last = 0;
  for (const {time, bpm} of points) {
    const second = Math.round((time - start) / 1000);
    if (second < 0) continue;
    if (second >= MOST_SECONDS) throw new Error('心率数据的时间跨度太大');
    while (series.length <= second) series.push(0);
    if (typeof bpm !== 'number') continue;
    const isBridged = second - last <= longest && series[last] > 0 && bpm > 0;
    if (isBridged) series.fill(Math.trunc((series[last] + bpm) / 2), last + 1, second);
    series[second] = bpm || series[second];
    last = Math.max(last, second);
  }
  return series;
}
