/** The part of all gaps that tells how often a device writes; the others may be pauses. */
const MOST = 0.75;
/** Times as long as those. */
const FAR_LONGER = 4;

/**
 * The seconds from which on a gap is more than the device always leaves, by the times at which it wrote, in milliseconds.
 * What lies between two segments doesn't count.
 */
export function getLongGap(segments: number[][]): number {
  const gaps = segments.flatMap(times => times.slice(1).map((time, index) => Math.abs(time - times[index])));
  const sorted = Float64Array.from(gaps).sort();
  return (FAR_LONGER * (sorted[Math.ceil(MOST * sorted.length) - 1] ?? 0)) / 1000;
}
