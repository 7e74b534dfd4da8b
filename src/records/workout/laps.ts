import {parseInt as parseWholeNumber, ToPaceFormat} from '@/shell/CommonUtil';
import type {PlanItem} from '@/types/plan';
import {isSamePace} from './overrides';

type Rows = readonly PlanItem[];

/** More laps than any run has. What would have to make each of them leaves longer workouts alone. */
export const MOST_LAPS = 10_000;

export const isMarker = (row: PlanItem) => Boolean(row.repeatStart || row.repeatEnd);

/** A repeat block was begun and waits for its end. */
export const hasOpenBlock = (rows: Rows) => Boolean(rows.filter(isMarker).at(-1)?.repeatStart);

/** The ends of the repeat block in which a row stands. */
export function blockAround(rows: Rows, index: number): {start: number; end: number} | undefined {
  const start = rows.slice(0, index).findLastIndex(isMarker);
  if (!rows[start]?.repeatStart) return undefined;
  return {start, end: rows.findIndex((row, place) => place > index && row.repeatEnd)};
}

/** A row when its turn comes: its place, and that of its repeat block (-1 outside) with the pass through it, from 1. */
type Turn = {row: PlanItem; index: number; block: number; pass: number};

/** The rows in the order in which they are run: those of a block once for each pass, without its markers. */
export function* inRunningOrder(rows: Rows): Generator<Turn> {
  let passes = 1;
  let block = -1;
  let pass = 1;
  for (let index = 0; index < rows.length; index++) {
    const row = rows[index];
    if (row.repeatStart) {
      // An empty block has nothing to repeat, however often it says.
      passes = rows[index + 1]?.repeatEnd ? 1 : parseWholeNumber(row.count);
      block = index;
      pass = 1;
    } else if (!row.repeatEnd) {
      yield {row, index, block, pass};
    } else if (block >= 0 && pass < passes) {
      pass++;
      index = block;
    } else {
      block = -1;
      pass = 1;
    }
  }
}

/** How many laps the rows make, told without making them. */
export function lapCount(rows: Rows): number {
  let passes = 1;
  let laps = 0;
  for (const row of rows) {
    if (row.repeatStart) passes = Math.max(1, parseWholeNumber(row.count));
    else if (row.repeatEnd) passes = 1;
    else laps += passes * Math.max(1, parseWholeNumber(row.count));
  }
  return laps;
}

/** The workout lap by lap. A row without distance lengthens the rest before it. */
export function toLaps(rows: Rows): PlanItem[] {
  const laps: PlanItem[] = [];
  for (const {row} of inRunningOrder(rows)) {
    const rest = parseWholeNumber(row.rest);
    if (row.distance) {
      for (let lap = parseWholeNumber(row.count); lap > 0; lap--) laps.push({...row, count: 1, rest});
    } else {
      const before = laps.at(-1);
      if (before) before.rest = Number(before.rest) + rest;
    }
  }
  return laps;
}

/** Laps at one pace that follow each other without a rest are one longer lap. */
export function joinLaps(laps: Rows): PlanItem[] {
  const joined: PlanItem[] = [];
  for (const lap of laps) {
    const before = joined.at(-1);
    if (before && isSamePace(before, lap) && !before.rest) {
      before.distance = (before.distance ?? 0) + (lap.distance ?? 0);
      before.planTime = ToPaceFormat((Number(before.second1k) * before.distance) / 1000);
      before.rest = lap.rest;
    } else {
      joined.push({...lap});
    }
  }
  return joined;
}
