import type {Lap, StoredRunDetail} from '@/types/run';
import {getElapsedSecond} from '../storedForm/storedRun';
import {factsOf, isFileOf, MINUTE} from './recording';

/* What a joined run was made of, as far as no activity tells it: what the phone recorded, or a track file brought. */

export const isJoined = ({yjxIds, canReloadYJX}: StoredRunDetail) => !!yjxIds || canReloadYJX === false;

/** Joined with what the phone recorded, a run may hold more than its activities tell. */
export const mayHoldMore = ({yjxIds, canReloadYJX}: StoredRunDetail) =>
  yjxIds?.length === 1 || canReloadYJX === false;

/** Whether this run stands in a joined one. The laps tell that were run in its time. */
export function holds(joined: StoredRunDetail, run: StoredRunDetail): boolean {
  if (!isJoined(joined)) return false;
  const start = Number(run.startTimeMilliSecond);
  const end = start + 1000 * getElapsedSecond(run);
  const laps = lapsWithStart(joined).filter(lap => lap.start > start - MINUTE && lap.start < end);
  return standsIn(laps, run.resultList, start) || isFileOfLaps(run, joined, laps);
}

/** Whether these laps stand there in a row. From the very second of their start on, their metres may have been corrected. */
const standsIn = (laps: StartedLap[], own: Lap[] = [], start: number) =>
  own.length > 0 &&
  laps.some((first, place) => {
    const isCorrected = Math.abs(first.start - start) < 1000;
    return own.every((lap, index) => isSameLap(lap, laps[place + index], isCorrected));
  });

type StartedLap = Lap & {start: number};

function lapsWithStart({startTimeMilliSecond, resultList = []}: StoredRunDetail): StartedLap[] {
  let next = Number(startTimeMilliSecond);
  return resultList.map(lap => {
    const start = next;
    next += 1000 * (figure(lap.realRunSecond) + figure(lap.realRestSecond));
    return {...lap, start};
  });
}

const figure = (value: number | undefined) => Number(value) || 0;
const metresOf = ({realDistanceGPS, realDistance}: Lap) => figure(realDistanceGPS ?? realDistance);

/** The rest may have grown by the pause between two parts. */
const isSameLap = (a: Lap, b: Lap | undefined, isCorrected: boolean) =>
  !!b && (isCorrected || metresOf(a) === metresOf(b)) && figure(a.realRunSecond) === figure(b.realRunSecond);

/** Whether a run came out of the track file of the activity to which these laps belong. */
function isFileOfLaps(run: StoredRunDetail, {yjxId, yjxIds}: StoredRunDetail, laps: StartedLap[]): boolean {
  const sum = (value: (lap: Lap) => number) => laps.reduce((total, lap) => total + value(lap), 0);
  return isFileOf(factsOf(run), {
    yjxId,
    yjxIds,
    startTimeMilliSecond: laps[0]?.start,
    totalDistance: sum(metresOf) / 1000,
    totalSecond: sum(lap => figure(lap.realRunSecond)),
  });
}
