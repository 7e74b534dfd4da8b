import {GlobalState} from '@/shell/GlobalState';
import type {Config} from '@/types/config';
import {getLapRules, type LapRules} from './lapRules';

/** What decides, besides the file, which run comes out of it. */
export type ImportSettings = Pick<Config, 'gpsDistanceAccuracy' | 'zone' | 'brokenLine'> & {
  rules: LapRules;
  /** Values of a heart-rate series that charts can show. */
  longestSeries: number;
};

export function getImportSettings(): ImportSettings {
  const {config, ZiRorEdedo, MAX_HEART_RATE_DATA_COUNT} = GlobalState;
  const {gpsDistanceAccuracy, zone, brokenLine} = config;
  return {
    gpsDistanceAccuracy,
    zone,
    brokenLine,
    rules: getLapRules(ZiRorEdedo),
    longestSeries: MAX_HEART_RATE_DATA_COUNT,
  };
}
