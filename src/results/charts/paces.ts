import {GetPaceBySpeed, GetSecond} from '@/shell/CommonUtil';
import type {ChartAxis} from '@/ui/chart';

/** A lap without time or distance has none. */
export const hasPace = (pace: string) => pace.trim() !== '' && pace !== '0:00';

/** km/h to the last digit: tenths turn the line of a long run into stairs. 0 without time or distance. */
export const speedOf = (seconds: number, metres: number) =>
  seconds > 0 && metres > 0 ? (3.6 * metres) / seconds : 0;

export const speedOfPace = (pace: string) => speedOf(GetSecond(pace), 1000);

/** An axis for speeds in km/h that reads as paces, with some room below the slowest. */
export function paceAxis(speeds: readonly number[]): ChartAxis {
  const min = Math.min(...speeds) - 0.2;
  const max = Math.max(...speeds) + 0.001;
  return {min, max: max - min < 0.4 ? max + 0.2 : max, steps: 4, text: GetPaceBySpeed};
}

/** Metres at which a line over the distance starts, so that the first lap's level is seen from near zero. */
export const startOfLine = (firstDistance: number, totalDistance: number) =>
  Math.min(100, firstDistance / 10, totalDistance / 50);

/** A value that goes on is written once. */
export const withoutRepeats = (labels: readonly string[]) =>
  labels.map((label, index) => (label === labels[index - 1] ? '' : label));
