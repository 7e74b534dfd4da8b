import {isEmpty} from '@/shell/CommonUtil/values';
import type {Lap} from '@/types/run';

/** The oldest runs have no `ver`. */
type Recorded = {gpsMode?: boolean; ver?: number | string};

/** Without GPS a lap of a workout went as far as planned, unless something else is known. */
export function withPlannedDistances(laps: readonly Lap[], {gpsMode, ver}: Recorded): Lap[] {
  const isPlanned = (lap: Lap) => isEmpty(lap.realDistance) && (!gpsMode || isEmpty(ver));
  return laps.map(lap => (isPlanned(lap) ? {...lap, realDistance: lap.distance} : lap));
}
