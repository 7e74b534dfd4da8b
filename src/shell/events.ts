import type {HeartRateStats} from '../types/heartRate';
import type {HandmadeRow, Lap, RaceKmRow, RunDetail} from '../types/run';
import type {TrackLine} from '../types/track';

/** A stored run: its key, or its start time right after a run or an import. */
type RunKey = string | number;

/** What each event hands to its listeners. A refresh carries its reason, which few listeners look at. */
export type AppEvents = {
  REFRESH_RUN_RESULT_LIST: [reason: string];
  REFRESH_CHART: [reason: string];
  GOTO_SETTING_BY_CHART: [opener: string];
  REFRESH_RUN_COURSE: [reason: string];
  REFRESH_MY_PLAN_LIST: [reason: string];
  REFRESH_INFO_LIST: [reason: string];
  REFRESH_TRACK_RACE_RESULT_LIST: [reason: string];

  ADD_TRACK_TO_TIME_RUN: [route: TrackLine];

  RunResultList_modifyRun: [
    run: RunKey,
    name: string,
    comment: string,
    laps: Lap[],
    totalsChanged: boolean,
    totals: Partial<RunDetail>,
    startTime?: number | null,
  ];
  RunResultList_modifyRunName: [run: RunKey, name: string, comment: string];
  RunResultList_selectShoe: [run: RunKey, shoeId: number | string, shoeName: string];
  /** An empty series takes every trace of the heart rate out of the run. */
  RunResultList_resetHeartRate: [
    run: RunKey,
    startTime: number | null | undefined,
    laps: Lap[] | RaceKmRow[] | HandmadeRow[],
    running?: HeartRateStats,
    resting?: HeartRateStats | null,
    zonesRunning?: number[],
    zonesResting?: number[] | null,
    series?: number[],
    maxSecondRunning?: number,
    maxSecondResting?: number,
  ];
  RunResultList_uploadRun: [run: RunKey];
  RunResultList_deleteRun: [run: RunKey];
};

export type AppEvent = keyof AppEvents;

const listeners: {[Name in AppEvent]: Set<(...args: AppEvents[Name]) => void>} = {
  REFRESH_RUN_RESULT_LIST: new Set(),
  REFRESH_CHART: new Set(),
  GOTO_SETTING_BY_CHART: new Set(),
  REFRESH_RUN_COURSE: new Set(),
  REFRESH_MY_PLAN_LIST: new Set(),
  REFRESH_INFO_LIST: new Set(),
  REFRESH_TRACK_RACE_RESULT_LIST: new Set(),
  ADD_TRACK_TO_TIME_RUN: new Set(),
  RunResultList_modifyRun: new Set(),
  RunResultList_modifyRunName: new Set(),
  RunResultList_selectShoe: new Set(),
  RunResultList_resetHeartRate: new Set(),
  RunResultList_uploadRun: new Set(),
  RunResultList_deleteRun: new Set(),
};

/** Calls every listener before it returns; one that fails doesn't keep the others from hearing. */
export function raise<Name extends AppEvent>(name: Name, ...args: AppEvents[Name]) {
  for (const listener of [...listeners[name]]) {
    try {
      listener(...args);
    } catch (error) {
      console.error(name, error);
    }
  }
}

/** Answers the function that stops listening, which an effect can return as it is. */
export function listen<Name extends AppEvent>(name: Name, listener: (...args: AppEvents[Name]) => void) {
  listeners[name].add(listener);
  return () => {
    listeners[name].delete(listener);
  };
}
