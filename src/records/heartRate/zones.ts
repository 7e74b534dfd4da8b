import {isEmpty} from '@/shell/CommonUtil/values';
import {GlobalState} from '@/shell/GlobalState';
import type {Config} from '@/types/config';
import type {HeartRateZone} from '@/types/heartRate';

type Bpm = number | string;

/**
 * Fills the bounds in beats of the given zones, which are percentages of the heart-rate reserve: what lies between
 * resting and maximum heart rate.
 */
export function setZoneBpm(maxHR: Bpm, restHR: Bpm, zones: HeartRateZone[]): HeartRateZone[] {
  const rest = Number(restHR);
  const reserve = Number(maxHR) - rest;
  const beats = (percent: string) => Math.round(rest + (reserve * Number(percent)) / 100);
  /** The zone above ends here, so that no beat falls between two zones. */
  let above = 0;
  for (const zone of zones) {
    const from = beats(zone.from_percent);
    zone.from_bpm = from === 0 ? '' : String(from);
    const to = Math.max(beats(zone.to_percent), above - 1);
    zone.to_bpm = to === 0 ? '' : String(to);
    above = from;
  }
  return zones;
}

/** The row of the zone table that holds a heart rate, -1 when none does. */
export function zoneOf(bpm: number, zones: HeartRateZone[]): number {
  return zones.findIndex(({name, from_bpm, to_bpm}) => {
    const isAbove = !isEmpty(from_bpm) && bpm >= Number(from_bpm);
    const isBelow = !isEmpty(to_bpm) && bpm <= Number(to_bpm);
    if (name === '5') return isAbove;
    return name === '1' ? isBelow : isAbove && isBelow;
  });
}

/** The colour of the zone that holds a heart rate; that of the lowest zone when none does. */
export function getHeartRateColor(
  bpm: number,
  {zone, heartRate_result_calendar}: Pick<Config, 'zone' | 'heartRate_result_calendar'> = GlobalState.config,
): string {
  const holding = heartRate_result_calendar && bpm > 0 ? zone[zoneOf(bpm, zone)] : undefined;
  return (holding ?? zone[4]).color;
}
