import {LiveRun} from '../liveRun';
import {saveRun} from '../saveRun';
import {timeRunEngine} from './engine';

export type {TimeRunLap, TimeRunLaunch, TimeRunPress, TimeRunState} from './state';

/** The free run as its screens use it. */
export const timeRun = new LiveRun(timeRunEngine, saveRun);
