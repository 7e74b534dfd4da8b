import {copyJson, isEmpty, ToPaceFormat} from '@/shell/CommonUtil';
import {DEFAULT_PACE_ZONE} from '@/shell/presets/zones';
import type {PaceZone} from '@/types/plan';

/** Seconds per km of the fastest and the slowest pace that a zone can hold. */
const [FASTEST, SLOWEST] = [120, 599];

/** Every pace from "2:00" to "9:59". */
const allPace = Array.from({length: SLOWEST - FASTEST + 1}, (_, second) => ToPaceFormat(FASTEST + second));

export const getPaceIndex = (pace: string) => allPace.indexOf(pace);

export const defaultZones = (): PaceZone[] => copyJson(DEFAULT_PACE_ZONE);

export const toZones = (stored: PaceZone[] | undefined): PaceZone[] =>
  isEmpty(stored) ? defaultZones() : copyJson(stored);

/** Where a zone may end, so that it and the next one keep at least two paces each. The last zone ends nowhere else. */
export function endsOf(zones: readonly PaceZone[], zone: number): string[] {
  const next = zones[zone + 1];
  if (!next) return [];
  const isBeforeLast = zone + 2 === zones.length;
  const last = isBeforeLast ? allPace.length - 2 : getPaceIndex(next.to) - 2;
  return allPace.slice(getPaceIndex(zones[zone].from) + 1, last + 1);
}

/** The next zone begins a second later. */
export const withEnd = (zones: readonly PaceZone[], zone: number, pace: string): PaceZone[] =>
  zones.map((row, index) => {
    if (index === zone) return {...row, to: pace};
    return index === zone + 1 ? {...row, from: allPace[getPaceIndex(pace) + 1]} : row;
  });
