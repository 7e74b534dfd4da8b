import {getFastTime, type SearchedRun, type StretchOptions} from '@/plans/fastestStretch';
import type {RunLaps} from '@/records/runStore';
import {getKey} from '@/records/storedForm/keys';
import {FULL_METRES, HALF_METRES} from '@/shell/marathon';
import type {RunSummary} from '@/types/run';
import type {PBEntry, PBResult} from '@/types/tools';
import {secondsOf} from '../sums';

const DISTANCES: [metres: number, name: string][] = [
  [400, '400m'],
  [800, '800m'],
  [1000, '1000m'],
  [1600, '1600m'],
  [3000, '3000m'],
  [5000, '5000m'],
  [10_000, '10km'],
  [15_000, '15km'],
  [20_000, '20km'],
  [HALF_METRES, '半马'],
  [25_000, '25km'],
  [30_000, '30km'],
  [35_000, '35km'],
  [FULL_METRES, '全马'],
];

export const FARTHEST = '最远距离';
export const LONGEST = '最长时间';
/** Rows about whole runs have kilometres where the others have metres. */
export const isOfWholeRuns = ({name}: Pick<PBEntry, 'name'>) => name === FARTHEST || name === LONGEST;
const MOST = 20;

const entry = (dist: number, name: string): PBEntry => ({
  dist,
  name,
  date: '',
  time: '',
  sec: 0,
  pace: '',
  key: '',
  his: [],
  best10: [],
  worst10: [],
});

/** The row of the distance that the runner chose; 0 is none. */
export const freeEntry = (metres: number): PBEntry => ({
  ...entry(metres, metres > 0 ? `${metres}m` : ''),
  isFreeDis: true,
});

/** The list with the results of that free distance and no other. */
export const withFreeDistance = (list: readonly PBEntry[], metres: number): PBEntry[] =>
  list.map(row => (row.isFreeDis && row.dist !== metres ? freeEntry(metres) : row));

export type Bests = {
  /** One row for each distance, the free one being the last. */
  distances: PBEntry[];
  farthest: PBEntry;
  longest: PBEntry;
};

export const noBests = (freeMetres: number): Bests => ({
  distances: [...DISTANCES.map(([metres, name]) => entry(metres, name)), freeEntry(freeMetres)],
  farthest: entry(0, FARTHEST),
  longest: entry(0, LONGEST),
});

/** Puts a result in front of the first one that it equals or beats. */
function rank(list: PBResult[], result: PBResult, isBeaten: (other: PBResult) => boolean) {
  const place = list.findIndex(isBeaten);
  if (place >= 0) list.splice(place, 0, result);
  else if (list.length < MOST) list.push(result);
  if (list.length > MOST) list.pop();
}

function setBest(row: PBEntry, result: PBResult) {
  const {sec, time, dist, pace, date, key} = result;
  Object.assign(row, {sec, time, dist, pace, date, key});
  row.his.push({...result, speed: (dist * 3600) / sec});
}

/** No stretch is longer than all laps together. */
const mostMetres = (laps: RunLaps) =>
  laps.kbn === 'race' || laps.kbn === 'handmade'
    ? Number.POSITIVE_INFINITY
    : laps.rows.reduce(
        (sum, {realDistance = 0, realDistanceGPS = 0}) => sum + Math.max(realDistance, realDistanceGPS),
        0,
      );

/** Adds what a run has reached. Runs come in their order, the oldest first: of equal results the newer one counts. */
export function addRun(
  {distances, farthest, longest}: Bests,
  run: RunSummary,
  laps: RunLaps | undefined,
  options: StretchOptions,
) {
  const key = getKey(run);
  const km = Number(run.totalDistance) || 0;
  const sec = secondsOf(run);
  const {date, name: title = '', totalTime: time = '', averagePace: pace = ''} = run;
  const value = new Date(`${date}T00:00`).getTime();
  const whole = {title, dist: km, sec, time, pace, date, value, key};

  const far = {...whole, name: FARTHEST};
  if (km > 0 && farthest.dist <= km) setBest(farthest, far);
  rank(farthest.best10, far, other => other.dist <= km);
  const long = {...whole, name: LONGEST};
  if (sec > 0 && longest.sec <= sec) setBest(longest, long);
  rank(longest.best10, long, other => other.sec <= sec);

  if (!laps) return;
  const searched: SearchedRun = {...laps, totalSecond: sec, totalDistance: run.totalDistance};
  const most = mostMetres(laps);
  for (const row of distances) {
    const {dist, name} = row;
    if (dist === 0 || dist > most) continue;
    const stretch = getFastTime(searched, dist, options);
    const {sec = 0, time = '', pace = ''} = stretch;
    if (sec <= 0) continue;
    const result = {title, dist, name, sec, time, pace, date, value, key};
    if (row.sec === 0 || row.sec >= sec) setBest(row, result);
    rank(row.best10, result, other => other.sec >= sec);
    rank(row.worst10, result, other => other.sec <= sec);
  }
}
