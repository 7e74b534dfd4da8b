import {scaleLinear} from 'd3-scale';

/** `steps` + 1 values in equal steps: for paces and others that know no round numbers. */
export const evenTicks = (min: number, max: number, steps: number) =>
  Array.from({length: steps + 1}, (_, step) => min + (step / steps) * (max - min));

type Wish = {whole?: boolean; most?: number};

/** As many round values between `min` and `max` as find room side by side, `room(value)` points for each. */
export function roundTicks(
  min: number,
  max: number,
  length: number,
  room: (value: number) => number,
  {whole = false, most = 10}: Wish = {},
) {
  const scale = scaleLinear([min, max], [0, length]);
  const ticksFor = (wanted: number) => scale.ticks(wanted).filter(value => !whole || Number.isInteger(value));
  for (let wanted = most; wanted > 1; wanted--) {
    const ticks = ticksFor(wanted);
    const step = ticks.length > 1 ? scale(ticks[1]) - scale(ticks[0]) : length;
    if (Math.max(...ticks.map(room)) <= step) return ticks;
  }
  return ticksFor(1);
}
