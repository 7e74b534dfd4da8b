import {setZoneBpm} from '@/records/heartRate/zones';
import {copyJson} from '@/shell/CommonUtil';
import type {Config} from '@/types/config';
import type {HeartRateZone} from '@/types/heartRate';

/** What the runner sets about heart rates, as far as it has been typed. */
export type ZoneSettings = Pick<Config, 'maxHR' | 'restHR' | 'zone' | 'warnHR'>;

export type Limit = 'maxHR' | 'minHR';

/** The percentages that may end a zone: the one above keeps two of its own. The highest zone has no choice. */
export function endsOf(zones: readonly HeartRateZone[], row: number): number[] {
  const first = Number(zones[row].from_percent) + 1;
  const last = row === 1 ? 98 : Number(zones[row - 1].to_percent) - 2;
  return Array.from({length: Math.max(0, last - first + 1)}, (_, step) => first + step);
}

/** Ends a zone at that percentage; the one above begins behind it. */
export const withEnd = (zones: readonly HeartRateZone[], row: number, percent: number): HeartRateZone[] =>
  zones.map((zone, index) => {
    if (index === row) return {...zone, to_percent: String(percent)};
    return index === row - 1 ? {...zone, from_percent: String(percent + 1)} : zone;
  });

/** The zones with their bounds in beats; null when the highest heart rate is missing. */
export const counted = ({maxHR, restHR, zone}: ZoneSettings): HeartRateZone[] | null =>
  maxHR === '' && restHR !== '' ? null : setZoneBpm(maxHR, restHR, copyJson(zone));

/** Whether the limits leave nothing between them. */
export const areContradictory = ({maxHR, minHR}: Config['warnHR']): boolean =>
  maxHR.value !== '' && minHR.value !== '' && Number(maxHR.value) <= Number(minHR.value);
