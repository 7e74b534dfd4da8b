import type {Config} from '@/types/config';

type Limits = Pick<Config, 'heartRate_percent' | 'maxHR' | 'restHR'>;

/** A heart rate as a share of the reserve between rest and maximum, "69%"; the plain rate where nobody wants that or can. */
export function effortOf(bpm: number, {heartRate_percent, maxHR, restHR}: Limits): string {
  const effort = ((bpm - Number(restHR)) / (Number(maxHR) - Number(restHR))) * 100;
  if (!heartRate_percent || bpm === 0 || maxHR === '' || restHR === '' || !Number.isFinite(effort)) {
    return String(bpm);
  }
  return `${Math.sign(effort) * Math.round(Math.abs(effort))}%`;
}
