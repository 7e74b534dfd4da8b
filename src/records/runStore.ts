import type {SaveCode} from '../shell/LocalStore';
import type {RunDetail, RunSummary, Shoe, StoredRunDetail} from '../types/run';

/*
 * The one owner of stored runs, of their list and of the shoes' totals. Every change is a function applied to the
 * newest stored state, one after the other, so live runs, imports, edits and rebuilds can go on at the same time.
 * Whoever changes something raises the event that makes lists and charts read again.
 */

/**
 * 0: stored, with its row in the list and its part in the shoe's totals. 1: left as it was, because the run is there
 * already, another run has its start time, or the change answered null. Below 0: nothing was stored and the user knows.
 */
export type RunAnswer = {
  code: SaveCode | 1;
  /** Where the run lies now; with code 1 the run that was there already. */
  key: string;
};

/** A track may come as points or packed as it lies in the store; one that a change hands back untouched stays as it is. */
export type AnyRun = RunDetail | StoredRunDetail;

/** Finds the stored run that a new one repeats. */
export type FindTwin = (list: RunSummary[], run: AnyRun) => RunSummary | undefined;

/** The results list, newest first. */
export declare function readList(): Promise<RunSummary[]>;

/** The stored run with its track as points; null when there is none. Rejects when it can't be read. */
export declare function readRun(key: string | number): Promise<RunDetail | null>;

/** Stores a new run. Without a start time it gets a key of its own. */
export declare function addRun(run: AnyRun, findTwin?: FindTwin): Promise<RunAnswer>;

/**
 * Changes a run: `change` gets it as it is stored now and answers what to store, or null to leave it alone. A new
 * `startTimeMilliSecond` moves the run to a new key. A new track comes without `gpsCompressed`.
 */
export declare function changeRun(
  key: string | number,
  change: (run: StoredRunDetail) => AnyRun | null,
): Promise<RunAnswer>;

/** Makes one run of several; it takes the place of the first, and the others go once it is stored. */
export declare function joinRuns(
  keys: string[],
  join: (runs: StoredRunDetail[]) => AnyRun | null,
): Promise<RunAnswer>;

/** Takes a run out of the list, the store and its shoe's totals. */
export declare function removeRun(key: string | number): Promise<RunAnswer>;

/** Makes the list anew from the stored runs. Damaged runs keep their old rows; their keys are the answer. */
export declare function rebuildList(): Promise<{code: SaveCode | 1; damaged: string[]}>;

/** Adds up every shoe anew from the stored runs. */
export declare function rebuildShoes(): Promise<{code: SaveCode | 1; damaged: string[]}>;

/** Changes the list of shoes; the totals of the runs in it are kept by this store. */
export declare function changeShoes(change: (shoes: Shoe[]) => Shoe[]): Promise<SaveCode>;
