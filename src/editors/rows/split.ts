import {
  isMarker,
  isSamePace,
  joinLaps,
  lapCount,
  MOST_LAPS,
  toLaps,
  withoutOverrides,
} from '@/records/workout';
import {parseInt as parseWholeNumber, ToPaceFormat} from '@/shell/CommonUtil';
import type {PlanItem} from '@/types/plan';

/** What becomes of a remainder shorter than a lap: one more lap, one more from half a lap on, nothing, or a row of its own. */
export type Remainder = 'CEIL' | 'ROUND' | 'TRUNC' | 'NONE';

export type SplitSettings = {
  /** Metres; 0 splits nothing. */
  lapLength: number;
  /** A stretch of exactly this length stays whole. */
  exceptDistance: number;
  remainder: Remainder;
};

/** One long stretch as laps, with the rest behind it in a row of its own. */
function splitStretch(stretch: PlanItem, {lapLength, remainder}: SplitSettings): PlanItem[] {
  const distance = stretch.distance ?? 0;
  const laps = Math.trunc(distance / lapLength);
  const left = distance - laps * lapLength;
  const {pace, second1k, time1k, plusMinus} = stretch;
  const row = (count: number, metres: number, rest: PlanItem['rest']): PlanItem => ({
    count,
    distance: metres,
    pace,
    second1k,
    time1k,
    ...(plusMinus && {plusMinus}),
    planTime: ToPaceFormat((Number(second1k) * metres) / 1000),
    rest,
  });
  if (left > 0 && remainder === 'NONE') return [row(laps, lapLength, 0), row(1, left, stretch.rest)];
  const oneMore = left > 0 && (remainder === 'CEIL' || (remainder === 'ROUND' && left >= lapLength / 2));
  const made = row(oneMore ? laps + 1 : laps, lapLength, 0);
  return stretch.rest ? [made, row(1, 0, stretch.rest)] : [made];
}

const restOf = (row: PlanItem) => parseWholeNumber(row.rest);
const isSameLap = (a: PlanItem, b: PlanItem) =>
  isSamePace(a, b) && a.distance === b.distance && restOf(a) === restOf(b);

function mergeEqual(rows: readonly PlanItem[]): PlanItem[] {
  const merged: PlanItem[] = [];
  for (const row of rows) {
    const before = merged.at(-1);
    if (before && !row.distance && !before.distance) {
      before.rest = restOf(before) + restOf(row);
    } else if (before && isSameLap(before, row)) {
      before.count = parseWholeNumber(before.count) + parseWholeNumber(row.count);
    } else {
      merged.push({...row, key: undefined});
    }
  }
  return merged;
}

/** What a row has for some groups goes when the row is another one than it was. */
function keepsOverrides(row: PlanItem, rows: readonly PlanItem[]): PlanItem {
  const before = rows[row.index ?? -1];
  const isSame = before && Number(before.count) === Number(row.count) && isSameLap(before, row);
  return isSame ? row : withoutOverrides(row);
}

/** How many rows belong to what a running workout has reached: also the rest of a repeat block, and the rests behind. */
function reachedRows(rows: readonly PlanItem[], reached: number): number {
  let end = reached;
  if (rows[reached - 1]?.isRepeat) while (end < rows.length && !rows[end++].repeatEnd);
  if (end > 0) while (end < rows.length && !rows[end].distance && !isMarker(rows[end])) end++;
  return end;
}

/**
 * Writes the workout out in laps, so that a runner on a track gets a time at every lap mark. The first `reached` rows
 * of a running workout stay as they are. Nothing is answered when there would be too many laps.
 */
export function splitIntoLaps(
  rows: readonly PlanItem[],
  settings: SplitSettings,
  reached = 0,
): PlanItem[] | undefined {
  if (lapCount(rows) > MOST_LAPS) return undefined;
  const start = reachedRows(rows, reached);
  const {lapLength, exceptDistance} = settings;
  const split = joinLaps(toLaps(rows.slice(start))).flatMap(stretch => {
    const distance = stretch.distance ?? 0;
    const isShort = lapLength <= 0 || distance <= lapLength || distance === exceptDistance;
    return isShort ? [stretch] : splitStretch(stretch, settings);
  });
  const merged = mergeEqual(split);
  if (merged.length > 0 && !merged.at(-1)?.distance) merged.pop();
  const result = [...rows.slice(0, start), ...merged.map(row => keepsOverrides(row, rows))];
  return lapCount(result) > MOST_LAPS ? undefined : result;
}
