import {GetSecondByTime, ToPaceFormat} from '@/shell/CommonUtil';
import type {RaceKmRow} from '@/types/run';
import type {ChartPoint} from '@/ui/chart';
import {speedOf} from './paces';

/** Seconds ahead of the plan at each recorded sign, and at the start, which is late by the wait for the line. */
export function delayPoints(
  paceList: readonly RaceKmRow[],
  delaySecond: number,
  inFiveKm: boolean,
): ChartPoint[] {
  const signs = paceList
    .filter(({delay}) => delay)
    .map(({Nk, delay, delayFlag}) => {
      const seconds = GetSecondByTime(delay);
      return {x: Nk, y: delayFlag === '慢 ' ? -seconds : seconds, label: delay};
    });
  const points = [{x: 0, y: -Math.trunc(delaySecond), label: ToPaceFormat(delaySecond)}, ...signs];
  return inFiveKm ? points.filter(({x}, index) => x % 5 === 0 || index === points.length - 1) : points;
}

export const delayText = (seconds: number) =>
  `${seconds > 0 ? '快' : seconds < 0 ? '慢' : ''}${ToPaceFormat(seconds)}`;

const STEPS = [1, 5, 10, 30, 60, 120, 300, 600, 1800, 3600];

/** Round times of the clock, from the greatest delay to the greatest lead. */
export function delayTicks(points: readonly ChartPoint[]): number[] {
  const seconds = points.map(({y}) => y);
  const [low, high] = [Math.min(...seconds), Math.max(...seconds)];
  const step = STEPS.find(step => high - low <= 6 * step) ?? 3600;
  const first = Math.floor(low / step);
  return Array.from({length: Math.ceil(high / step) - first + 1}, (_, index) => (first + index) * step);
}

/** Kilometres that were run at one pace, in seconds. */
type Stretch = {from: number; to: number; pace: number};

const toPoint = (x: number, pace: number): ChartPoint => {
  const label = ToPaceFormat(pace);
  return {x, y: speedOf(pace, 1000), label: label === '0:00' ? '' : label};
};

/** From one recorded sign to the next. */
function stretches(paceList: readonly RaceKmRow[]): Stretch[] {
  let from = 0;
  return paceList
    .filter(({cur1kTime}) => cur1kTime)
    .map(({Nk: to, cur1kTime}) => {
      const stretch = {from, to, pace: GetSecondByTime(cur1kTime) / (to - from)};
      from = to;
      return stretch;
    });
}

/** The speed in km/h at each sign; level over the kilometres whose signs were missed. */
export function racePacePoints(paceList: readonly RaceKmRow[], inFiveKm: boolean): ChartPoint[] {
  const run = stretches(paceList);
  if (inFiveKm) {
    return inGroups(run).flatMap(({from, to, pace}) => {
      const end = toPoint(to, pace);
      return [
        {...end, x: Math.min(from + 1, to)},
        {x: to, y: end.y},
      ];
    });
  }
  return run.flatMap(({from, to, pace}) => {
    const firstMissed = from + 1;
    return firstMissed < to ? [toPoint(firstMissed, pace), toPoint(to, pace)] : [toPoint(to, pace)];
  });
}

/** Every five kilometres, and what is left, at their mean pace. */
function inGroups(run: readonly Stretch[]): Stretch[] {
  const end = run.at(-1)?.to ?? 0;
  return Array.from({length: Math.ceil(end / 5)}, (_, group) => {
    const [from, to] = [group * 5, Math.min(end, group * 5 + 5)];
    const seconds = run.reduce(
      (sum, stretch) =>
        sum + stretch.pace * Math.max(0, Math.min(to, stretch.to) - Math.max(from, stretch.from)),
      0,
    );
    return {from, to, pace: seconds / (to - from)};
  });
}

/** The same pace from the first kilometre to the last one run. */
export function planPoints(delayPaceSecond: number, end: number): ChartPoint[] {
  const label = ToPaceFormat(delayPaceSecond);
  return delayPaceSecond > 0 ? [1, end].map(x => ({x, y: speedOf(delayPaceSecond, 1000), label})) : [];
}
