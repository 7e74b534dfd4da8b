import type {RunEffect} from './engine';

/** Milliseconds after which a runner isn't expected to go on. */
const LONGEST_GAP = 21_600_000;

/** The app comes back `at` to a run that it last heard of at `keptAt`: is the run over? */
export const isGivenUp = (keptAt: number, at: number) => at - keptAt > LONGEST_GAP;

export const GIVEN_UP: RunEffect = {kind: 'message', text: '\r\n上次的跑步，间隔太久，自动结束'};
