import {type ScaleLinear, scaleLinear} from 'd3-scale';
import {evenTicks, roundTicks} from './ticks';

export type ChartAxis = {
  /** The ends; as far as the chart's values reach when left out. */
  min?: number;
  max?: number;
  /** So many equal steps from end to end. Without them and `ticks`, ticks stand at round values, as many as fit. */
  steps?: number;
  /** Ticks at these values and nowhere else. */
  ticks?: readonly number[];
  /** Round values are whole numbers, too: for days and others without parts. */
  whole?: boolean;
  /** About so many round values at most. */
  most?: number;
  /** What stands at a tick; the plain number when left out. */
  text?: (value: number) => string;
  color?: string;
};

type Scale = ScaleLinear<number, number>;

/** Places the values between two points of the screen, in a range that takes in all of them and the given ticks. */
export function scaleOf(
  {min, max, ticks = []}: ChartAxis,
  values: readonly number[],
  from: number,
  to: number,
) {
  const all = values.length + ticks.length > 0 ? [...values, ...ticks] : [0];
  const low = min ?? Math.min(...all);
  const high = max ?? Math.max(...all);
  return scaleLinear(low < high ? [low, high] : [min ?? low - 1, low + 1], [from, to]);
}

/** Where the ticks are; `room(value)` tells how many points the text at a value needs. */
export function ticksOf(
  {steps, ticks, whole, most}: ChartAxis,
  scale: Scale,
  room: (value: number) => number,
) {
  const [min, max] = scale.domain();
  if (ticks) return [...new Set(ticks)].filter(value => value >= min && value <= max);
  if (steps) return evenTicks(min, max, steps);
  const length = Math.abs(scale(max) - scale(min));
  return roundTicks(min, max, length, room, {whole, most});
}
