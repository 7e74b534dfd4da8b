/*
 * The one owner of stored runs, of their list and of the shoes' totals. Every change is a function applied to the
 * newest stored state, one after the other, so live runs, imports, edits and rebuilds can go on at the same time.
 * Whoever changes something raises the event that makes lists and charts read again.
 */

export type {AnyRun} from '../storedForm/storedRun';
export {addRuns, listForgottenRuns} from './batch';
export * from './changes';
export {readList, readRun, readStored, runKeys} from './documents';
export {type RunLaps, readLaps} from './lapCopies';
export * from './rebuild';
export {activitiesOf, isFileOf} from './recording';
export {isCopyOf, isSameRun} from './sameRun';
export {lackingWords, takeWords} from './words';
