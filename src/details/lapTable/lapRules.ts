import {isEmpty} from '@/shell/CommonUtil';
import {FULL_METRES, HALF_METRES} from '@/shell/marathon';
import type {HeartRateStats} from '@/types/heartRate';
import type {Lap} from '@/types/run';
import type {LapKind} from './types';

/** Old runs hold some numbers as texts. */
export const toNumber = (value: number | undefined) => Number(value) || 0;

const hasReadings = (stats: HeartRateStats | undefined) => toNumber(stats?.count) > 0;

/** What is meant to differ between the two kinds of table. */
type LapRules = {
  /** Metres of a lap; 0 makes all of it a rest. */
  distanceOf: (lap: Lap, gpsMode: boolean) => number;
  /** Whether the seconds of laps without distance count on the way to a half or full marathon. */
  marathonCountsRests: boolean;
  isHalf: (totalDistance: number) => boolean;
  reachesFull: (metres: number) => boolean;
  /** Whether the run seconds of a lap without distance end a stretch between rests, as a rest does. */
  emptyLapsAreRests: boolean;
  showsHeartRate: (lap: Lap) => boolean;
};

/** Measured metres come first. */
export const measuredDistance = ({realDistanceGPS, realDistance}: Lap, gpsMode: boolean) => {
  const isMeasured = gpsMode && !isEmpty(realDistanceGPS);
  return Math.trunc(toNumber(realDistanceGPS) || (isMeasured ? 0 : toNumber(realDistance)));
};

export const lapRules: Record<LapKind, LapRules> = {
  workout: {
    distanceOf: lap => toNumber(lap.realDistance),
    marathonCountsRests: true,
    isHalf: totalDistance => totalDistance >= HALF_METRES,
    reachesFull: metres => metres > FULL_METRES,
    emptyLapsAreRests: false,
    showsHeartRate: lap =>
      !!lap.heartRate_run && (hasReadings(lap.heartRate_run) || hasReadings(lap.heartRate_rest)),
  },
  free: {
    distanceOf: measuredDistance,
    marathonCountsRests: false,
    isHalf: totalDistance => totalDistance > 21100,
    reachesFull: metres => metres >= FULL_METRES,
    emptyLapsAreRests: true,
    showsHeartRate: lap => hasReadings(lap.heartRate_run),
  },
};
