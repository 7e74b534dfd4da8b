import {getSpeed} from './steps';

/** A lap cut from an imported track, in whole metres once it has ended. */
export type CutLap = {realDistanceGPS: number; realRunSecond: number; realRestSecond: number};

/** A stretch between two points, or several of them. */
export type Step = {metres: number; seconds: number};
export const NOTHING: Step = {metres: 0, seconds: 0};

/** Nobody runs so many. A file whose points jump round the globe would give millions. */
const MOST_LAPS = 10_000;

export function newLap(run: Step = NOTHING): CutLap {
  return {realDistanceGPS: run.metres, realRunSecond: run.seconds, realRestSecond: 0};
}

export function addLap(laps: CutLap[], lap: CutLap) {
  if (laps.length >= MOST_LAPS) throw new Error('分段太多');
  laps.push(lap);
}

/**
 * Ends a lap at its distance, which lies within its last steps. Further laps that lie in them too are added at once; the
 * answer is the last one, and what of the steps lies beyond it.
 */
export function cutAtDistance(
  laps: CutLap[],
  lap: CutLap,
  distance: number,
  ...steps: Step[]
): [CutLap, Step] {
  for (let cut = lap; ; ) {
    const metres = cut.realDistanceGPS - distance;
    const seconds = getEnd(metres, steps);
    cut.realDistanceGPS = distance;
    cut.realRunSecond -= seconds;
    if (metres < distance) return [cut, {metres, seconds}];
    addLap(laps, cut);
    cut = newLap({metres, seconds});
  }
}

/** Whole seconds that some metres of a step took. */
export function getPart(metres: number, step: Step): number {
  return step.metres * step.seconds === 0 ? 0 : Math.trunc((metres * step.seconds) / step.metres);
}

/** Whole seconds of the last metres of some steps, each at its own pace. */
function getEnd(metres: number, steps: Step[]): number {
  let [left, seconds] = [metres, 0];
  for (const step of [...steps].reverse()) {
    if (left <= step.metres) return Math.trunc(seconds) + getPart(left, step);
    left -= step.metres;
    seconds += step.seconds;
  }
  return Math.trunc(seconds);
}

/** What was no lap of its own was a rest after the last one; before the first it is forgotten. */
export function restInstead(laps: CutLap[], {realRunSecond, realRestSecond}: CutLap) {
  const last = laps.at(-1);
  if (last) last.realRestSecond += realRunSecond + realRestSecond;
}

/** Turns laps that were walked into rests. The start of a run keeps them as a rest without a lap. */
export function restInSlowLaps(laps: CutLap[], slowSpeed: number): CutLap[] {
  const run: CutLap[] = [];
  for (const lap of laps) {
    if (getSpeed(lap.realDistanceGPS, lap.realRunSecond) >= slowSpeed) {
      run.push(lap);
      continue;
    }
    if (run.length === 0) run.push(newLap());
    restInstead(run, lap);
  }
  return run;
}

export function sumLaps(laps: CutLap[]): Step {
  return laps.reduce(
    (sum, lap) => ({metres: sum.metres + lap.realDistanceGPS, seconds: sum.seconds + lap.realRunSecond}),
    NOTHING,
  );
}
