import {getHeartRateSeries, type Reading} from '../formats/heartRateSeries';
import type {ImportSettings} from '../formats/importSettings';

/** Short gaps are bridged, as long as packing the series would join both of their ends. */
export function getHeartRates(
  readings: Reading[],
  runSeconds: number,
  {rules, longestSeries}: ImportSettings,
): number[] {
  const longestGap = Math.min(Math.trunc((runSeconds / longestSeries) * 3), Math.trunc(rules.pause) - 1);
  return getHeartRateSeries(readings, longestGap);
}
