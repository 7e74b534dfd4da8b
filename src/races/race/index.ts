import {LiveRun} from '@/runs/liveRun';
import {saveRun} from '@/runs/saveRun';
import {raceEngine} from './engine';

export type {RacePress} from './engine';
export type {RaceState} from './state';

/** The race as its screens use it. One without a start line has no start, and is dropped. */
export const race = new LiveRun(raceEngine, async (run, source) =>
  run.detail.startTimeMilliSecond ? saveRun(run, source) : true,
);
