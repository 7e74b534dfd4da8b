import type {HeartRateStats} from '@/types/heartRate';
import type {RunDetail} from '@/types/run';

type Counted = NonNullable<RunDetail['maxHRList']>;

/** The five highest values of a series, each with the number of its samples. */
export function getMaxHRList(series: readonly number[] = []): Counted {
  const samples = new Map<number, number>();
  for (const value of series) samples.set(value, (samples.get(value) ?? 0) + 1);
  const highest = [...samples.keys()].sort((a, b) => b - a).slice(0, 5);
  return highest.map(val => ({val, sec: samples.get(val) ?? 0}));
}

/** One summary of two sets of seconds. */
export function addHeartrate(
  a: HeartRateStats | null | undefined,
  b: HeartRateStats | null | undefined,
): HeartRateStats | null {
  return a && b ? joinStats(a, b) : (a ?? b ?? null);
}

export function joinStats(a: HeartRateStats, b: HeartRateStats): HeartRateStats {
  const total = (a.total || 0) + (b.total || 0);
  const count = (a.count || 0) + (b.count || 0);
  const max = Math.max(reading(a.max), reading(b.max));
  const min = Math.min(reading(a.min) || NO_MINIMUM, reading(b.min) || NO_MINIMUM);
  return {total, count, average: count > 0 ? Math.round(total / count) : '---', max, min};
}

/** What stands for the lowest reading while there is none. */
export const NO_MINIMUM = 999;

/** 0 stands for no reading, which summaries write as "---". */
export const reading = (value: number | '---' | undefined) => (typeof value === 'number' ? value : 0);

/** Adds the seconds in each of the five zones. */
export function addZoneCount(a: number[] | undefined, b: number[] | undefined): number[] | undefined {
  return b ? [0, 1, 2, 3, 4].map(zone => (a?.[zone] ?? 0) + (b[zone] ?? 0)) : a;
}
