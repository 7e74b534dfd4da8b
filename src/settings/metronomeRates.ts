import {toBeat} from '@/shell/beat';
import type {Config} from '@/types/config';

export type Rate = 'metronomeFix' | 'metronomeMin' | 'metronomeMax';
export type Rates = Pick<Config, Rate>;

export const USUAL_RATES = [170, 180, 190, 200, 210, 220];

/** Tens above the lowest rate, as far as the metronome can beat. */
export function highestRates(metronomeMin: number): number[] {
  const first = (Math.floor(metronomeMin / 10) + 1) * 10;
  const last = toBeat(Math.max(220, metronomeMin + 20));
  return Array.from(
    {length: Math.max(0, Math.floor((last - first) / 10) + 1)},
    (_, place) => first + place * 10,
  );
}

/** A rate out of a list. The highest one is never below the lowest. */
export const pickRate = (rates: Rates, rate: Rate, value: number): Partial<Rates> => ({
  [rate]: value,
  ...(rate === 'metronomeMin' && rates.metronomeMax < value && {metronomeMax: value}),
});

/** One more or less; null where lowest and highest rate would pass each other, or the metronome can't follow. */
export function stepRate(rates: Rates, rate: Rate, step: 1 | -1): Partial<Rates> | null {
  const {metronomeMin, metronomeMax} = rates;
  const narrows = (rate === 'metronomeMin' && step > 0) || (rate === 'metronomeMax' && step < 0);
  if (narrows && metronomeMax <= metronomeMin) return null;
  const before = Number(rates[rate]);
  const value = toBeat(before + step);
  return value === before ? null : {[rate]: value};
}
