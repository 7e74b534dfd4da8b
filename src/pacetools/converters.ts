/** Small, and in part made of the same: they load together. */
export {Time2Pace, Time2SwimPace} from './converter';
export {Machine} from './Machine';
export {Track} from './Track';
export {TrackPace} from './TrackPace';
