import type {RunSummary} from '@/types/run';

/** Rows of runs that a batch under way has stored and will list at its end: whoever adds a run looks for twins here, too. */
export const unlisted: RunSummary[] = [];
