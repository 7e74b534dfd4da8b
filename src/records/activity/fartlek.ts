import type {Fartlek} from '../formats/lapRules';

/** How far a run has come in its fartlek, in seconds or in metres. */
export type Progress = Fartlek & {done: number; lap: number; coolDownFrom: number};

export function startFartlek(fartlek: Fartlek | undefined, inAll: number): Progress | undefined {
  if (!fartlek) return undefined;
  // Without a cool-down the loop goes on to the last step, wherever the watch's own total ends.
  const coolDownFrom = fartlek.coolDown > 0 ? inAll - fartlek.coolDown : Number.POSITIVE_INFINITY;
  return {...fartlek, done: 0, lap: 0, coolDownFrom};
}

/** A pause begins the loop anew. */
export function restartLoop(progress: Progress | undefined) {
  if (progress) progress.lap = 0;
}

/**
 * Goes on by a step. Answers by how much it passes the end of the lap, which holds `inLap` already; null while the lap
 * goes on.
 */
export function goOn(progress: Progress, inLap: number, step: number): number | null {
  const {done, warmUp, loop, coolDownFrom} = progress;
  const length = done < warmUp ? warmUp : loop[progress.lap];
  const isInLoop = done >= warmUp && done < coolDownFrom;
  progress.done += step;
  if ((done < warmUp || isInLoop) && inLap + step >= length) {
    if (isInLoop) progress.lap = (progress.lap + 1) % loop.length;
    return inLap + step - length;
  }
  return isInLoop && progress.done >= coolDownFrom ? 0 : null;
}
