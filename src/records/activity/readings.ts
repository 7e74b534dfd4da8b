import {addReading} from '../formats/heartRateSeries';
import type {ImportSettings} from '../formats/importSettings';

type Reading = {time: number; bpm: number};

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
