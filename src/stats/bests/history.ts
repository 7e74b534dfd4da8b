import {ToPaceFormat, ToPaceFormat2} from '@/shell/CommonUtil';
import type {PBResult} from '@/types/tools';
import {FARTHEST, LONGEST} from './bests';

const DAY = 86_400_000;
const HOUR = 3_600_000;

/** What makes one result better than another: kilometres, or seconds. */
const measureOf = ({name}: PBResult) => (name === FARTHEST ? 'dist' : 'sec');

/** Whole days, whatever summer time does to a night. */
const daysBetween = (from: number, to: number) => Math.round((to - from) / DAY);

/** The days under the chart, and its ends. */
export function timeAxis(his: readonly PBResult[]) {
  const values = his.map(({value}) => value);
  const [first, last] = [values[0], values[values.length - 1]];
  const step = Math.floor(daysBetween(first, last) / 8) + 1;
  const ticks = [first];
  for (const value of values) if (daysBetween(ticks[ticks.length - 1], value) >= step) ticks.push(value);
  if (ticks.length > 1 && daysBetween(ticks[ticks.length - 1], last) < step) ticks.pop();
  if (last !== first) ticks.push(last);
  return {min: first - 8 * step * HOUR, max: last + 8 * step * HOUR, ticks};
}

const LEVELS = [0, 0.25, 0.5, 0.75, 1, 1.1];

/** Better results stand higher. */
export function resultAxis(his: readonly PBResult[]) {
  const [{name, dist}] = his;
  const heightOf = (result: PBResult) =>
    name === FARTHEST ? result.dist : name === LONGEST ? result.sec : (result.speed ?? 0);
  const heights = his.map(heightOf);
  const [low, high] = [Math.min(...heights), Math.max(...heights)];
  const around = low < high ? 0 : name === FARTHEST ? 5 : name === LONGEST ? 10 : 1;
  const [min, top] = [low - around, high + around];
  const ticks = LEVELS.map(level => min + level * (top - min));
  function text(value: number) {
    if (name === FARTHEST) return String(Math.trunc(value));
    return name === LONGEST ? ToPaceFormat2(value) : ToPaceFormat((dist * 3600) / value);
  }
  return {heightOf, min, max: ticks[ticks.length - 1], ticks, text};
}

/** Equal results share a place. After the third one a place is that of the first of them in the list. */
export function placesOf(results: readonly PBResult[]): number[] {
  const places: number[] = [];
  for (const [index, result] of results.entries()) {
    const before = results[index - 1];
    const last = places[index - 1] ?? 0;
    const isEqual = before && before[measureOf(result)] === result[measureOf(result)];
    places.push(isEqual ? last : last < 3 ? last + 1 : index + 1);
  }
  return places;
}

const MEDALS = ['gold', 'silver', '#B87333'];
export const medalOf = (place: number) => MEDALS[place - 1] ?? 'lightgray';
