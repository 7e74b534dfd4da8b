import {LiveRun} from '../liveRun';
import {saveRun} from '../saveRun';
import {planRunEngine} from './engine';

export {workoutToEdit} from './edit';
export {canStart} from './presses';
export {openQuestion} from './questions';
export {isByHand, type PlanRunLaunch, type PlanRunPress, type PlanRunState, type Question} from './state';
export * from './view';

/** The interval workout as its screens use it. */
export const intervalRun = new LiveRun(planRunEngine('freeSpeed'), saveRun);
/** The same at the paces of a group. */
export const groupRun = new LiveRun(planRunEngine('zizSpeed'), saveRun);
