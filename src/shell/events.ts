import type {TrackLine} from '@/types/track';

/** What each event hands to its listeners. A refresh carries its reason, which few listeners look at. */
export type AppEvents = {
  REFRESH_RUN_RESULT_LIST: [reason: string];
  REFRESH_CHART: [reason: string];
  REFRESH_RUN_COURSE: [reason: string];
  REFRESH_MY_PLAN_LIST: [reason: string];
  REFRESH_INFO_LIST: [reason: string];
  REFRESH_TRACK_RACE_RESULT_LIST: [reason: string];

  /** The disk is full, and the user wants to see what can go. */
  MAKE_ROOM: [];

  ADD_TRACK_TO_TIME_RUN: [route: TrackLine];

  /** A stored run is different now. `newKey` is another one when it has moved, and null when the run is gone. */
  RUN_CHANGED: [key: string, newKey: string | null];
};

export type AppEvent = keyof AppEvents;

const listeners: {[Name in AppEvent]: Set<(...args: AppEvents[Name]) => void>} = {
  REFRESH_RUN_RESULT_LIST: new Set(),
  REFRESH_CHART: new Set(),
  REFRESH_RUN_COURSE: new Set(),
  REFRESH_MY_PLAN_LIST: new Set(),
  REFRESH_INFO_LIST: new Set(),
  REFRESH_TRACK_RACE_RESULT_LIST: new Set(),
  MAKE_ROOM: new Set(),
  ADD_TRACK_TO_TIME_RUN: new Set(),
  RUN_CHANGED: new Set(),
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
