import type {Texts} from '@/tools/page/calculator';
import {clock, figure, secondsOf} from '@/tools/page/figures';

/** How far and how long each runner has run when the second draws level. */
export type CatchUp = {d1: string; d2: string; t1: string; t2: string};
export const NEVER: CatchUp = {d1: '', d2: '', t1: '', t2: ''};

export const delayOf = (texts: Texts) => secondsOf(texts, 'delay');

/** Paces in seconds per km; the second runner is the faster one and starts `delay` seconds later. */
export function catchUp(pace1: number, pace2: number, delay: number): CatchUp {
  const second = (delay * pace2) / (pace1 - pace2);
  const first = delay + second;
  return {
    d1: figure((1000 * first) / pace1),
    d2: figure((1000 * second) / pace2),
    t1: clock(first),
    t2: clock(second),
  };
}
