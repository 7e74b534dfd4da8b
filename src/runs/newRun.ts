import type {RunState} from './engine';

/** What every run begins with: nothing. */
export const newRun = (): RunState => ({
  startTimeMilliSecond: null,
  mode: '',
  started: false,
  stoped: false,
  isStored: false,
  totalSecond: 0,
  gpsMode: false,
  isLocationRefused: false,
  speedList: [],
  polylines: [],
  newPolylines: [],
  kmMarkers: [],
  heartRateData: [],
  splits: [],
  presses: [],
});
