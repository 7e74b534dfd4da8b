import {LiveRun} from '@/runs/liveRun';
import {raise} from '@/shell/events';
import {trackRaceEngine} from './engine';
import {addRace} from './myRaces';

export type {TrackRaceState} from './engine';

/** The race on the track as its screens use it. */
export const trackRace = new LiveRun(trackRaceEngine, async ({detail}, source) => {
  const code = await addRace(detail);
  if (code === 0) raise('REFRESH_TRACK_RACE_RESULT_LIST', source);
  return code === 0;
});
