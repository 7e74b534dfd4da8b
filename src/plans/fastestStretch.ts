import {
  GetPace,
  GetSecondByTime,
  isEmpty,
  parseInt as parseWholeNumber,
  ToPaceFormat,
} from '@/shell/CommonUtil';
import type {HandmadeRow, Lap, RaceKmRow} from '@/types/run';
import {getVOT, type VdotResult} from './vdot';

/** What a run offers to the search: its laps, the kilometres of a race, or the rows of the older typed-in runs. */
export type SearchedRun = (
  | {kbn: 'ziz' | 'free' | 'time' | 'hand-time'; rows: readonly Lap[]}
  | {kbn: 'race'; rows: readonly RaceKmRow[]}
  | {kbn: 'handmade'; rows: readonly HandmadeRow[]}
) & {
  /** Only the search with a tolerance needs the run's totals. */
  totalSecond?: number;
  totalDistance?: string | number;
};

export type StretchOptions = {
  /** Laps of a workout are labelled "2-3/5" in place of "3/5". */
  groupLabels?: boolean;
  /** Rests within a stretch count in its time. */
  includeRest?: boolean;
  /** A stretch up to 1 % too long keeps its whole time. */
  tolerance?: boolean;
};

/** Without `time` when no stretch is long enough. `to` is empty when the stretch lies within one row. */
export type FastestStretch = {
  dist: number;
  sec?: number;
  time?: string;
  pace?: string;
  from?: string | number;
  to?: string | number;
};

type Row = {metres: number; seconds: number; rest: number; label: string | number};
type Stretch = {
  last: Row;
  metres: number;
  seconds: number;
  /** Seconds among these in which no metre was run. */
  standing: number;
};
type Found = {sec: number; first: Row; last: Row};
type LapRun = Exclude<SearchedRun, {kbn: 'race'}>;

function lapRows(run: LapRun, options: StretchOptions): Row[] {
  const byPlan = run.kbn === 'ziz' || run.kbn === 'free';
  return run.rows
    .map((lap: Partial<Lap & HandmadeRow>, index) => {
      const {realDistance = 0, realDistanceGPS = parseWholeNumber(lap.distance)} = lap;
      const group = options.groupLabels ? `${(lap.group ?? 0) + 1}-` : '';
      return {
        metres: Number(byPlan ? realDistance : realDistanceGPS),
        seconds: run.kbn === 'handmade' ? GetSecondByTime(lap.realTime) : Number(lap.realRunSecond ?? 0),
        rest: options.includeRest ? Math.max(0, lap.realRestSecond ?? 0) : 0,
        label: byPlan ? `${group}${lap.no ?? ''}` : index + 1,
      };
    })
    .filter(({metres, seconds, rest}) => {
      const isRest = metres === 0 && options.includeRest;
      return isRest ? seconds + rest > 0 : metres > 0 && seconds > 0;
    });
}

/** Metres behind the last whole kilometre sign. */
const FINISH: Record<string, number> = {半马: 98, 全马: 195};

/** A kilometre whose sign was missed has no time; the next one carries the time of both. */
function raceRows(kilometres: readonly RaceKmRow[]): Row[] {
  let lastSign = 0;
  return kilometres.map(({name = '', realSecond = 0, cur1kTime}, index) => {
    const seconds = realSecond > 0 ? realSecond - lastSign : GetSecondByTime(cur1kTime);
    if (realSecond > 0) lastSign = realSecond;
    return {metres: FINISH[name] ?? 1000, seconds, rest: 0, label: index + 1};
  });
}

/** Nobody has run so many km/h over a sprint, or over 800 m and more: the positions jumped, or it was a car. */
const [SPRINT, RUN] = [38, 30];
const isImpossible = (metres: number, seconds: number) =>
  3.6 * metres > (metres < 800 ? SPRINT : RUN) * seconds;

/** No stretch leads over a jump. Of a short row a second may be lost by rounding; one without seconds is a missed sign. */
const isJump = ({metres, seconds}: Row) => seconds > 0 && 3.6 * metres > SPRINT * (seconds + 1);

/** The stretch with the best score; of equal ones the last. */
function search(
  rows: readonly Row[],
  dist: number,
  score: (stretch: Stretch) => number,
  {backwards = false, canStart}: {backwards?: boolean; canStart?: (index: number) => boolean} = {},
): Found | undefined {
  let best: Found | undefined;
  for (let start = 0; start < rows.length; start++) {
    if (canStart && !canStart(start)) continue;
    let first = start;
    let metres = 0;
    let seconds = 0;
    let standing = 0;
    for (let index = start; index < rows.length; index++) {
      const row = rows[index];
      if (isJump(row)) {
        first = index + 1;
        metres = seconds = standing = 0;
        continue;
      }
      metres += row.metres;
      const reached = metres >= dist && row.seconds > 0;
      // Only rests between the rows of a stretch count, not the one behind its end.
      const rest = (backwards ? index > first : !reached) ? row.rest : 0;
      seconds += row.seconds + rest;
      standing += rest + (row.metres === 0 ? row.seconds : 0);
      if (!reached) continue;
      const time = score({last: row, metres, seconds, standing});
      const isBest = !best || best.sec >= time;
      if (isBest && !isImpossible(dist, time)) best = {sec: Math.trunc(time), first: rows[first], last: row};
      first = index + 1;
      metres = seconds = standing = 0;
    }
  }
  return best;
}

function searchRace(kilometres: readonly RaceKmRow[], dist: number): Found | undefined {
  const rows = raceRows(kilometres);
  return search(rows, dist, ({metres, seconds}) => (dist * seconds) / metres, {
    canStart: index => index < 2 || rows[index - 1].seconds !== 0,
  });
}

/** Forwards what is too long comes off the end of a stretch, backwards off its beginning: the faster one counts. */
function searchLaps(run: LapRun, dist: number, options: StretchOptions): Found | undefined {
  const rows = lapRows(run, options);
  const score = ({last, metres, seconds, standing}: Stretch) => {
    if (!options.tolerance || metres > 1.01 * dist) {
      return seconds - ((metres - dist) * last.seconds) / last.metres;
    }
    const isWholeRun = (metres / 1000).toFixed(1) === String(run.totalDistance);
    return isWholeRun ? (run.totalSecond ?? 0) + standing : seconds;
  };
  const forward = search(rows, dist, score);
  const backward = search([...rows].reverse(), dist, score, {backwards: true});
  if (!forward || !backward || forward.sec <= backward.sec) return forward;
  return {sec: backward.sec, first: backward.last, last: backward.first};
}

/** The fastest `dist` metres of a run, over consecutive rows. */
export function getFastTime(run: SearchedRun, dist: number, options: StretchOptions = {}): FastestStretch {
  const found = run.kbn === 'race' ? searchRace(run.rows, dist) : searchLaps(run, dist, options);
  if (!found) return {dist};
  return {
    dist,
    sec: found.sec,
    time: ToPaceFormat(found.sec),
    pace: GetPace(found.sec, dist),
    from: found.first.label,
    to: found.first === found.last ? '' : found.last.label,
  };
}

/** The race times that a workout promises, from the best VDOT of its planned stretches; rests don't count. */
export function getFullTimeByPlan(legs: readonly Lap[]): {
  maxVOT: number | null;
  timeList: VdotResult['timeList'];
} {
  let maxVOT: number | null = null;
  let timeList: VdotResult['timeList'] = [];
  for (const dist of [5000, 10_000, 15_000, 21_098, 42_195]) {
    const result = getVOT(dist, getFastTime({kbn: 'ziz', rows: legs}, dist).sec);
    if (!isEmpty(result.vot) && (maxVOT === null || result.vot > maxVOT)) {
      maxVOT = result.vot;
      timeList = result.timeList;
    }
  }
  return {maxVOT, timeList};
}
