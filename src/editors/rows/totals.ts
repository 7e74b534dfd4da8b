import {parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import {FULL_METRES, HALF_METRES} from '@/shell/marathon';
import type {PlanItem} from '@/types/plan';

export type Totals = {
  /** Rows, those of a repeat block once for each pass. */
  groups: number;
  /** Metres. */
  distance: number;
  /** Seconds, not rounded. */
  run: number;
  rest: number;
  /** Running seconds of the two halves of a marathon, 0 in shorter workouts. */
  firstHalf: number;
  secondHalf: number;
};

export function totalsOf(rows: readonly PlanItem[]): Totals {
  let passes = 1;
  const total = {groups: 0, distance: 0, run: 0, rest: 0, firstHalf: 0, secondHalf: 0};
  for (const row of rows) {
    if (row.repeatStart || row.repeatEnd) {
      passes = row.repeatStart ? parseWholeNumber(row.count) : 1;
      continue;
    }
    const count = parseWholeNumber(row.count);
    const secondsPerMetre = Number(row.second1k ?? 0) / 1000;
    const before = total.distance;
    const distance = before + passes * count * parseWholeNumber(row.distance);
    const secondsAt = (mark: number) => total.run + Math.trunc((mark - before) * secondsPerMetre);
    if (before < HALF_METRES && distance >= HALF_METRES) total.firstHalf = secondsAt(HALF_METRES);
    if (before < FULL_METRES && distance >= FULL_METRES)
      total.secondHalf = secondsAt(FULL_METRES) - total.firstHalf;
    total.groups += passes;
    total.distance = distance;
    total.run += (distance - before) * secondsPerMetre;
    // Without a distance a row is one long rest, whatever count it had before.
    total.rest += passes * (row.distance ? count : 1) * parseWholeNumber(row.rest);
  }
  return total;
}
