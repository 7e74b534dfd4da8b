import type {Lap} from '../../types/run';
import {addReading} from '../formats/heartRateSeries';
import type {ImportSettings} from '../formats/importSettings';

type Reading = {time: number; bpm: number; cadence?: number};

/**
 * One heart rate a second; empty when there is none. Short gaps are bridged, as long as packing the series would join
 * both of their ends.
 */
export function getHeartRates(
  readings: Reading[],
  runSeconds: number,
  {rules, longestSeries}: ImportSettings,
): number[] {
  const series: number[] = [];
  if (!readings.some(({bpm}) => bpm > 0)) return series;
  const longestGap = Math.min(Math.trunc((runSeconds / longestSeries) * 3), Math.trunc(rules.pause) - 1);
  let last = readings[0];
  for (const reading of readings) {
    const gap = Math.trunc((reading.time - last.time) / 1000);
    addReading(series, gap, gap <= longestGap ? Math.trunc((last.bpm + reading.bpm) / 2) : 0, reading.bpm);
    last = reading;
  }
  return series;
}

/** Steps per minute below which nobody runs. */
const WALKING = 60;

/** The mean cadence of each lap, where the watch knows one. */
export function withCadence(laps: Lap[], readings: Reading[]): Lap[] {
  const sums = laps.map(() => ({total: 0, count: 0}));
  let index = 0;
  let start = readings[0]?.time;
  for (const {time, cadence} of readings) {
    if (cadence === undefined) continue;
    const endOf = ({realRunSecond = 0, realRestSecond = 0}: Lap) =>
      start + (realRunSecond + realRestSecond) * 1000;
    while (index < laps.length && time >= endOf(laps[index])) {
      start = time - 1000;
      index++;
    }
    const lap = laps[index];
    if (!lap) break;
    if (cadence <= WALKING || time >= start + (lap.realRunSecond ?? 0) * 1000) continue;
    sums[index].total += cadence;
    sums[index].count++;
  }
  return laps.map((lap, at) => {
    const {total, count} = sums[at];
    return count > 0 ? {...lap, cadence: Math.trunc(total / count)} : lap;
  });
}
