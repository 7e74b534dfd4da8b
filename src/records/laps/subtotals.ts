import {GlobalState} from '@/shell/GlobalState';
import type {Config} from '@/types/config';
import type {Lap} from '@/types/run';

/** Whether the laps add up to full 5 km again and again, so that each 5 km can have a subtotal. */
function fallsIntoFiveK(distances: (number | undefined)[]): boolean {
  let metres = 0;
  let laps = 0;
  for (const distance of distances) {
    // Old runs hold it as a text.
    metres += Number(distance) || 0;
    laps++;
    if (metres > 5000) return false;
    if (metres === 5000 && laps > 1) {
      metres = 0;
      laps = 0;
    }
  }
  return true;
}

export function canDisFiveK(laps: Lap[], {result_5k}: Pick<Config, 'result_5k'> = GlobalState.config) {
  return result_5k && fallsIntoFiveK(laps.map(lap => lap.realDistance));
}

/** The same for runs without a plan. */
export function canDisFiveK_NoPace(laps: Lap[], {result_5k}: Pick<Config, 'result_5k'> = GlobalState.config) {
  return result_5k && fallsIntoFiveK(laps.map(lap => lap.realDistanceGPS));
}

/** Whether a subtotal for each row of the workout would say more than the laps themselves. */
export function canDispGroup(laps: Lap[], {result_group}: Pick<Config, 'result_group'> = GlobalState.config) {
  return result_group && laps.length > 0 && laps.at(-1)?.group !== 0 && laps.some(lap => lap.no !== '1/1');
}
