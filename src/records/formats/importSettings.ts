import {GlobalState} from '@/shell/GlobalState';
import type {Config} from '@/types/config';
import {getLapRules, type LapRules} from './lapRules';

/** What decides, besides the file, which run comes out of it. */
export type ImportSettings = Pick<Config, 'gpsDistanceAccuracy' | 'zone' | 'brokenLine'> & {
  rules: LapRules;
};

export function getImportSettings(): ImportSettings {
  const {config, ZiRorEdedo} = GlobalState;
  const {gpsDistanceAccuracy, zone, brokenLine} = config;
  return {
    gpsDistanceAccuracy,
    zone,
    brokenLine,
    rules: getLapRules(ZiRorEdedo),
  };
}
