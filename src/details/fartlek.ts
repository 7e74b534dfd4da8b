import {addHeartrate} from '@/records/heartRate/summaries';
import {parseInt as parseWholeNumber} from '@/shell/CommonUtil';
import type {Config} from '@/types/config';
import type {Lap} from '@/types/run';
import type {EditedLaps} from './lapEdits';
import {lapRules} from './lapTable/lapRules';

/** Laps in groups of `step`, all fast but the last one. `to` may lie past the last lap of the run. */
type Zone = {from: number; to: number; step: number};

export type Fartlek = {
  zones: Zone[];
  /** Each fast block with the slow lap behind it as its rest. */
  laps: Lap[];
  /** Running time without the slow laps. */
  totalSecond: number;
};

type FartlekSettings = Pick<Config, 'fartlet_min_group' | 'farlet_slow_seccond'>;

const NO_DISTANCE = 99999;
/** Slower laps outside the zones, in seconds per km, are rests. */
const WALK = 480;

type FreeLaps = Pick<EditedLaps, 'laps' | 'gpsMode'>;

function pacesOf({laps, gpsMode}: FreeLaps): number[] {
  return laps.map(lap => {
    const distance = lapRules.free.distanceOf(lap, gpsMode);
    return distance > 0 ? (parseWholeNumber(lap.realRunSecond) / distance) * 1000 : NO_DISTANCE;
  });
}

/** The stretches in which fast and slow laps take turns. The largest groups win. */
export function getFartletZone(run: FreeLaps, settings: FartlekSettings): Zone[] {
  for (const step of [7, 6, 5, 4, 3, 2]) {
    const zones = getFartletZone_ByStep(run, step, settings);
    if (zones.length > 0) return zones;
  }
  return [];
}

/** A rest ends a segment, and each segment has at most one zone. */
export function getFartletZone_ByStep(run: FreeLaps, step: number, settings: FartlekSettings): Zone[] {
  const paces = pacesOf(run);
  const zones: Zone[] = [];
  let start = 0;
  for (const [end, lap] of run.laps.entries()) {
    if (!(Number(lap.realRestSecond) > 0) && end < run.laps.length - 1) continue;
    const zone = findZone(paces, {start, end}, step, settings);
    if (zone) zones.push(zone);
    start = end + 1;
  }
  return zones;
}

function findZone(
  paces: number[],
  {start, end}: {start: number; end: number},
  step: number,
  settings: FartlekSettings,
): Zone | undefined {
  const groups = parseWholeNumber(settings.fartlet_min_group);
  const difference = parseWholeNumber(settings.farlet_slow_seccond);
  if (end <= start + groups) return undefined;
  for (let from = start; from + groups * step - 1 <= end; from++) {
    const to = followChain(paces, from, end, step, difference);
    if (to >= from + groups * step - 1) return {from, to, step};
  }
  return undefined;
}

/** How far the pattern goes on: up to the first lap behind the last full group, or to the end of the run. */
function followChain(paces: number[], from: number, end: number, step: number, difference: number): number {
  let to = 0;
  for (let first = from; first <= end && first < paces.length - 1; first = to) {
    const next = first + step;
    const slow = paces[next - 1] ?? Number.POSITIVE_INFINITY;
    const fast = paces.slice(first, Math.min(next - 1, end + 1));
    if (fast.some(pace => pace + difference >= slow)) break;
    if (next >= paces.length) return next - 1;
    if (paces[next] + difference >= slow && paces[next] !== NO_DISTANCE) break;
    to = next;
  }
  return to;
}

/** The run as a fartlek, or null when there is none in it. */
export function getFartlek(run: EditedLaps, settings: FartlekSettings): Fartlek | null {
  const zones = getFartletZone(run, settings);
  if (zones.length === 0) return null;
  const {laps, countsEmptyLaps} = run;
  const paces = pacesOf(run);
  const rows: Lap[] = [];
  let folded = 0;
  for (let index = 0; index < laps.length; index++) {
    const lap = laps[index];
    const zone = zones.find(({from, to}) => from <= index && index <= to);
    const fastLeft = zone ? zone.step - 1 - ((index - zone.from) % zone.step) : 0;
    if (fastLeft > 0) {
      // A block stays whole, even past the end of its zone.
      const block = laps.slice(index, index + fastLeft);
      rows.push(block.reduce(joinFast));
      index += block.length - 1;
    } else if (!zone && (paces[index] < WALK || paces[index] === NO_DISTANCE)) {
      rows.push(lap);
    } else {
      const row = rows.pop();
      if (row) rows.push(foldIntoRest(row, lap));
      if (paces[index] !== NO_DISTANCE || countsEmptyLaps) folded += parseWholeNumber(lap.realRunSecond);
    }
  }
  return {zones, laps: rows, totalSecond: run.totalSecond - folded};
}

const add = (
  field: 'realRunSecond' | 'realRestSecond' | 'realDistance' | 'realDistanceGPS',
  a: Lap,
  b: Lap,
) => parseWholeNumber(a[field]) + parseWholeNumber(b[field]);

const joinFast = (row: Lap, lap: Lap): Lap => ({
  ...row,
  realRunSecond: add('realRunSecond', row, lap),
  realRestSecond: add('realRestSecond', row, lap),
  realDistance: add('realDistance', row, lap),
  realDistanceGPS: add('realDistanceGPS', row, lap),
  heartRate_run: addHeartrate(row.heartRate_run, lap.heartRate_run) ?? undefined,
});

const foldIntoRest = (row: Lap, lap: Lap): Lap => ({
  ...row,
  realRestSecond: add('realRestSecond', row, lap) + parseWholeNumber(lap.realRunSecond),
  heartRate_rest: addHeartrate(row.heartRate_rest, lap.heartRate_run) ?? undefined,
});
