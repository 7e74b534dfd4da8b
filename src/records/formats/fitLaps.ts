import type {CutLap} from './cutLap';
import {clockOf, type Fit} from './fitDecoder';

export type FitLap = NonNullable<Fit['laps']>[number];

export const isLap = ({realDistanceGPS, realRunSecond}: CutLap) => realDistanceGPS > 0 && realRunSecond > 0;

/** The laps as the watch timed them, and when each began. A pause within a lap counts as the rest before it. */
export function readLaps(fitLaps: FitLap[]) {
  const resultList: CutLap[] = [];
  const lapStarts: number[] = [];
  let last = {run: 0, rest: 0, metres: 0};
  for (const lap of fitLaps) {
    const {run, rest} = secondsOf(lap) ?? last;
    const metres = metresOf(lap, run) ?? last.metres;
    last = {run, rest, metres};
    const before = resultList.at(-1);
    if (before && rest > 1) before.realRestSecond = rest;
    const next = {realDistanceGPS: metres, realRunSecond: run, realRestSecond: 0};
    if (!isLap(next)) continue;
    resultList.push(next);
    lapStarts.push(clockOf(lap.start_time));
  }
  return {resultList, lapStarts};
}

function secondsOf({total_elapsed_time: elapsed, total_timer_time, total_moving_time}: FitLap) {
  if (!elapsed) return null;
  const running = total_timer_time || total_moving_time || elapsed;
  return {run: Math.trunc(running), rest: Math.trunc(elapsed - running)};
}

function metresOf({total_distance, avg_speed, enhanced_avg_speed}: FitLap, seconds: number): number | null {
  const speed = avg_speed ?? enhanced_avg_speed;
  if (total_distance) return Math.trunc(total_distance);
  return speed && seconds > 0 ? Math.trunc(speed * seconds) : null;
}
