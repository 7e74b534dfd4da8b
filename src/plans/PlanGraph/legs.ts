import {lapCount, MOST_LAPS, toLaps, writtenPace} from '@/records/workout';
import {GetSecondByPace, GetSecondByTime, GetSpeedBySecond} from '@/shell/CommonUtil';
import type {PaceZone, PlanItem} from '@/types/plan';

/** A stretch of a workout at one pace. */
export type Leg = {
  /** Metres. */
  distance: number;
  /** Seconds per km. */
  second1k: number;
  /** km/h */
  speed: number;
  /** Planned seconds. */
  run: number;
  /** Seconds behind it. */
  rest: number;
};

/** A workout as legs, of rows that know their paces. */
export function planLegs(planList: readonly PlanItem[]): Leg[] {
  if (lapCount(planList) > MOST_LAPS) return [];
  const legs = toLaps(planList).map(lap => {
    const second1k = Number(lap.second1k) || writtenPace(lap.pace);
    return {
      distance: lap.distance ?? 0,
      second1k,
      speed: Number(GetSpeedBySecond(second1k)),
      run: GetSecondByTime(lap.planTime),
      rest: Number(lap.rest),
    };
  });
  const last = legs.at(-1);
  if (last) last.rest = 0;
  return legs;
}

/** Legs at one pace that follow each other without a rest are one leg. */
export function joinLegs(legs: readonly Leg[]): Leg[] {
  const joined: Leg[] = [];
  for (const leg of legs) {
    const before = joined.at(-1);
    if (before && before.second1k === leg.second1k && before.rest === 0) {
      before.distance += leg.distance;
      before.run += leg.run;
      before.rest = leg.rest;
    } else {
      joined.push({...leg});
    }
  }
  return joined;
}

/** The place of the zone that holds a pace; the first and the last also hold what lies beyond them. */
export function zoneOf(second1k: number, zones: readonly Pick<PaceZone, 'from' | 'to'>[]): number {
  return zones.findIndex(
    ({from, to}, index) =>
      (index === 0 || second1k >= GetSecondByPace(from)) &&
      (index === zones.length - 1 || second1k <= GetSecondByPace(to)),
  );
}

type Bar = {x: number; width: number; height: number; second1k: number};

/** Each leg as a bar: as wide as it lasts, higher the faster it is. A workout of less than a minute has none. */
export function barsOf(legs: readonly Leg[], size: {width: number; height: number}): Bar[] {
  const total = legs.reduce((sum, leg) => sum + leg.run + leg.rest, 0);
  const speeds = legs.map(leg => leg.speed);
  const fastest = speeds.reduce((a, b) => Math.max(a, b), 0);
  if (total < 60 || fastest === 0) return [];

  const ground = Math.min(speeds.reduce((a, b) => Math.min(a, b)) - 2, 10);
  let seconds = 0;
  return joinLegs(legs).flatMap(leg => {
    const bar = {
      x: (seconds / total) * size.width,
      width: (leg.run / total) * size.width,
      height: ((leg.speed - ground) / (fastest + 2)) * size.height,
      second1k: leg.second1k,
    };
    seconds += leg.run + leg.rest;
    return leg.distance > 0 && leg.run > 0 ? [bar] : [];
  });
}
